import { type ListRenderItem, StyleSheet } from 'react-native';

import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { SearchBand } from '#/components/form/SearchBox';
import { actionSheet } from '#/components/ui/ActionSheet';
import { AppHeader } from '#/components/ui/AppHeader';
import { EmptyState } from '#/components/ui/EmptyState';
import { FlatList } from '#/components/ui/FlatList';
import { BackButton, HeaderButton, HeaderLeft, HeaderRight, HeaderTitle } from '#/components/ui/Header';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { TalkPicture } from '#/images/TalkPicture';
import { NavigationService } from '#/navigation/NavigationService';
import type { Person } from '#/navigation/params';
import { showAlert } from '#/platform/alert';
import { chat } from '../chat/reducer';
import { ListEnd } from '../common/ListEnd';
import { shownSubject } from '../common/members';
import { SignalrHelper } from '../common/SignalrHelper';
import { firstMessageOf } from '../common/types';
import { CreateConversationScreen } from '../createConversation/CreateConversationScreen';
import type { ConversationItem, ConversationPage } from './ConversationListApi';
import { ConversationRow } from './ConversationRow';
import { conversationList } from './reducer';

const { conversation } = NamespaceRegistry.screens;
const { loadViewModel, searchConversation, removeConversation } = conversationList.steps;

type Props = PropsOf<typeof conversationList> & { isConnected: boolean };
type State = { refreshing: boolean; searchText: string; showCreateConversationScreen: boolean };

const MORE = 10;
/** How many conversations are asked for at once. It grows with each further page, for all lists. */
let pageSize = 10;

const tell = ({ error: { message } }: { error: ApiError }) =>
  void ToastHelper.danger({ text: message, duration: 5000 });

/** All conversations, the latest first. As long as it is open, the service tells at once what is said. */
class ListScreenView extends BaseAuthorizedScreen<Props, State> {
  override keepsContent = true;
  override state: State = { refreshing: false, searchText: '', showCreateConversationScreen: false };

  override get loadScreenActionTypes() {
    return [loadViewModel.ASYNC];
  }

  override load() {
    if (this.isLoggedIn(this.props.userId)) this.props.loadViewModelAsync({ top: pageSize });
  }

  /** Further conversations are on their way. */
  private isPaging = false;

  override get actionHandlers() {
    const ends = {
      done: () => {
        this.isPaging = false;
      },
      error: (action: { error: ApiError }) => {
        // Of the first load the page itself tells.
        if (this.isLoaded) tell(action);
        if (this.isPaging) pageSize -= MORE;
        this.isPaging = false;
      },
    };
    return {
      ...on(loadViewModel, ends),
      ...on(searchConversation, ends),
      ...on(removeConversation, { error: tell }),
      // Who has written may have left the chat by now. The line to the others lives with this list.
      ...on(chat.steps.sendNewMessage, {
        done: ({ conversationId, data }) => SignalrHelper.notifyAdded(conversationId, firstMessageOf(data)),
      }),
      ...on(chat.steps.createNewConversation, {
        done: ({ data: { conversationId, messageVo } }) =>
          SignalrHelper.notifyAdded(conversationId, firstMessageOf(messageVo)),
      }),
      ...on(chat.steps.removeMessage, {
        done: ({ conversationId, messageId }) => SignalrHelper.notifyRemoved(conversationId, messageId),
      }),
    };
  }

  override componentDidMount() {
    super.componentDidMount();
    if (this.isLoggedIn(this.props.userId) && !SignalrHelper.isConnected) SignalrHelper.initialize();
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    const { localState, isConnected, userId } = this.props;
    const isBack =
      (isConnected && !previous.isConnected) || localState.awakenings > previous.localState.awakenings;
    if (this.isLoggedIn(userId)) {
      if (isBack) SignalrHelper.resume();
      else if (localState.notices > previous.localState.notices) SignalrHelper.tryAgain();
    }
    if (localState.gaps > previous.localState.gaps) this.loadAll();
    if (this.state.refreshing && !this.isActionExecuting(loadViewModel)) this.setState({ refreshing: false });
  }

  override componentWillUnmount() {
    if (!this.isGuest(this.props.userId)) SignalrHelper.attemptStop();
    super.componentWillUnmount();
  }

  private loadAll() {
    const { searchText: text } = this.state;
    if (text) this.props.searchConversationAsync({ text, top: pageSize });
    else this.load();
  }

  refresh = () => {
    this.setState({ refreshing: true });
    this.load();
  };

  _loadMore = () => {
    const { conversationsCount = 0, conversationsList = [] } = this.props.localState.viewModel ?? {};
    // Where rows have been deleted, fewer are here than were asked for.
    if (this.isPaging || conversationsCount <= Math.min(pageSize, conversationsList.length)) return;
    pageSize += MORE;
    this.isPaging = true;
    this.loadAll();
  };

  _handleSearchConversation = (typed: string) => {
    // Keyboards put a blank behind a word that they have completed.
    const text = typed.trim();
    if (!text) return;
    this.setState({ searchText: text });
    this.props.searchConversationAsync({ text, top: pageSize });
  };

  _handleCancelSearchConversation = () => {
    if (!this.state.searchText) return;
    this.setState({ searchText: '' });
    this.load();
  };

  _handleRemoveConversation = (conversationId: string) => {
    const { t, removeConversationAsync } = this.props;
    showAlert('', t('areYouSureToDeleteConversation'), [
      { text: t('cancel'), style: 'cancel' },
      { text: t('ok'), style: 'destructive', onPress: () => removeConversationAsync({ conversationId }) },
    ]);
  };

  private offerRemoval = ({ conversationId }: ConversationItem) => {
    const { t } = this.props;
    const remove = () => this._handleRemoveConversation(conversationId);
    actionSheet.show({
      options: [{ text: t('delete'), destructive: true, onPress: remove }],
      cancelText: t('cancel'),
    });
  };

  _handleOpenCreateConversation = () => this.setState({ showCreateConversationScreen: true });

  _handleCloseCreateConversation = () => this.setState({ showCreateConversationScreen: false });

  /** The first message will begin the conversation. */
  _onGoToChatPress = (members: Person[]) =>
    NavigationService.navigateToPage(this, conversation.chat, {
      members,
      memberName: members.map(({ fullName }) => fullName).join(', '),
    });

  override renderScreen() {
    const { t, localState, navigation } = this.props;
    const { viewModel } = localState;
    const { showCreateConversationScreen } = this.state;
    return (
      <Page style={styles.page}>
        <AppHeader bottomColor="transparent">
          <HeaderLeft>
            <BackButton onPress={() => NavigationService.goBack()} />
            <HeaderTitle>{t('conversationList')}</HeaderTitle>
          </HeaderLeft>
          <HeaderRight style={styles.right}>
            <HeaderButton
              icon="add"
              accessibilityLabel={t('createConversation')}
              onPress={this._handleOpenCreateConversation}
            />
          </HeaderRight>
        </AppHeader>
        {viewModel ? this.renderList(viewModel) : <LoadingIndicator />}
        <CreateConversationScreen
          navigation={navigation}
          isVisible={showCreateConversationScreen}
          isNew
          onGoBackPress={this._onGoToChatPress}
          onRequestClose={this._handleCloseCreateConversation}
        />
      </Page>
    );
  }

  private renderList({ conversationsList: conversations, conversationsCount }: ConversationPage) {
    const { t } = this.props;
    const { searchText, refreshing } = this.state;
    const isEmpty = conversations.length === 0;
    const isLoading = this.isActionExecuting(loadViewModel) || this.isActionExecuting(searchConversation);
    return (
      <>
        {(searchText !== '' || !isEmpty) && (
          <SearchBand
            placeholder={t('searchConversation')}
            isSearching={this.isActionExecuting(searchConversation)}
            onSearch={this._handleSearchConversation}
            onClear={this._handleCancelSearchConversation}
          />
        )}
        {isEmpty ? (
          <EmptyState
            picture={searchText ? undefined : <TalkPicture />}
            text={t(searchText ? 'screens.conversation.createConversation:noResult' : 'noConversation')}
          />
        ) : (
          <FlatList
            data={conversations}
            keyExtractor={({ conversationId }) => conversationId}
            renderItem={this.renderItem}
            onEndReachedThreshold={10}
            onEndReached={this._loadMore}
            ListFooterComponent={
              conversationsCount > conversations.length ? (
                <ListEnd isLoading={isLoading} onReload={this._loadMore} />
              ) : null
            }
            refreshing={refreshing}
            onRefresh={this.refresh}
          />
        )}
      </>
    );
  }

  private open = ({ conversationId, subject }: ConversationItem) =>
    NavigationService.navigateToPage(this, conversation.chat, { conversationId, subject });

  private renderItem: ListRenderItem<ConversationItem> = ({ item, index }) => (
    <ConversationRow
      item={item}
      subject={shownSubject(item.subject)}
      last={index + 1 === this.props.localState.viewModel?.conversationsList.length}
      onPress={this.open}
      onLongPress={this.offerRemoval}
    />
  );
}

export const ListScreen = connectScreen(ListScreenView, conversationList, ({ session }) => ({
  isConnected: session.isConnected,
}));

const styles = StyleSheet.create({
  page: { backgroundColor: AppColors.cardBackground },
  right: { flex: 0 },
});
