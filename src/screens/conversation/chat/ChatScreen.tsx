import { type ListRenderItem, StyleSheet, View } from 'react-native';

import type { ApiError } from '#/common/callbacks';
import { Logger } from '#/common/Logger';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import { LoadFailure } from '#/components/base/LoadFailure';
import type { PropsOf } from '#/components/base/screenProps';
import { actionSheet } from '#/components/ui/ActionSheet';
import { AppHeader } from '#/components/ui/AppHeader';
import { FlatList } from '#/components/ui/FlatList';
import { HeaderButton } from '#/components/ui/Header';
import { KeyboardAvoidingView } from '#/components/ui/KeyboardAvoidingView';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { Text } from '#/components/ui/Text';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import type { ParamsOf } from '#/navigation/params';
import { clipboard } from '#/platform/clipboard';
import { keyboard } from '#/platform/keyboard';
import { initialInsets, SafeAreaView } from '#/platform/safeArea';
import { willPass } from '#/services/apiClient/answers';
import { draftOf, drafts } from '../common/drafts';
import { withoutLastCharacter } from '../common/EmojiHelper';
import { ListEnd } from '../common/ListEnd';
import { isSame, NO_SUBJECT } from '../common/members';
import { textOf } from '../common/readMessage';
import { SignalrHelper } from '../common/SignalrHelper';
import { type Begun, EarlierChats } from './EarlierChats';
import { EmojiPicker } from './EmojiPicker';
import { InputBar } from './InputBar';
import { MessageRow } from './MessageRow';
import { type ChatItem, oldestOf, toItems } from './messages';
import { chat } from './reducer';

const { conversation } = NamespaceRegistry.screens;
const {
  loadScreenView,
  loadViewModel,
  loadHistoricalMessages,
  sendNewMessage,
  createNewConversation,
  removeMessage,
} = chat.steps;

type Props = PropsOf<typeof chat>;
type State = {
  showEmojiPicker: boolean;
  customText: string;
  /** Why the latest load has failed, until another one succeeds. */
  failure?: ApiError;
};

const EMPTY: State = { showEmojiPicker: false, customText: '', failure: undefined };
const TYPING = 3000;
/** So long a service that is out of reach is left alone. */
const REST = 10_000;
const MORE = 10;

/** How many messages are asked for at once. It grows with each older page, for all chats. */
let pageSize = 15;
let drafted = 0;

type Params = ParamsOf<typeof conversation.chat>;

const tell = ({ error: { message } }: { error: ApiError }) =>
  void ToastHelper.danger({ text: message, duration: 5000 });

/** One conversation: what has been said, and where to say more. */
class ChatScreenView extends BaseAuthorizedScreen<Props, State> {
  override state = EMPTY;
  /** The others know already that something is being typed. */
  private isTyping = false;
  private begun: Begun | undefined;
  private earlier = new EarlierChats();
  /** What has come back to the input, since it couldn't be sent. */
  private returned = '';
  /** An older page is on its way. */
  private isPaging = false;
  /** The top was reached meanwhile: the list won't tell again. */
  private wantsMore = false;
  private timers = new Set<ReturnType<typeof setTimeout>>();
  /** Runs until a load that has failed is tried again by itself. */
  private rest: ReturnType<typeof setTimeout> | undefined;

  /** Nothing that is shown depends on the screen's own load. */
  override get loadScreenActionTypes() {
    return [];
  }

  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    const isHere = ({ conversationId }: { conversationId?: string }) =>
      isSame(conversationId, this.conversationId);
    return {
      ...on(loadScreenView, {}),
      ...on(loadViewModel, {
        done: () => {
          clearTimeout(this.rest);
          this.setState({ failure: undefined });
        },
        error: (action) => {
          const { error } = action;
          if (!isHere(action)) return;
          // Who waits for the service needn't hear it again and again.
          if (!this.state.failure) tell(action);
          this.setState({ failure: error });
          clearTimeout(this.rest);
          if (willPass(error)) this.rest = setTimeout(this.loadMessages, REST);
        },
      }),
      ...on(loadHistoricalMessages, {
        done: ({ top, ...action }) => {
          if (!isHere(action)) return;
          pageSize = Math.max(pageSize, top ?? 0);
          this.isPaging = false;
          if (this.wantsMore) this.onTopReached();
        },
        error: (action) => {
          tell(action);
          if (isHere(action)) this.isPaging = false;
        },
      }),
      ...on(sendNewMessage, {
        done: (action) => {
          // Without a hub only notices tell what others say, and they may be switched off.
          if (isHere(action) && !SignalrHelper.isConnected) this.loadMessages();
        },
        error: (action) => {
          if (isHere(action)) this.takeBack(action);
        },
      }),
      ...on(createNewConversation, {
        done: ({ draft, data: { conversationId } }) => {
          this.earlier.endDraft(draft, conversationId);
          if (draft !== this.begun?.draft) return;
          this.begun = undefined;
          this.loadMessages();
        },
        error: (action) => {
          this.earlier.endDraft(action.draft);
          if (action.draft !== this.begun?.draft) return;
          this.begun = undefined;
          this.takeBack(action);
        },
      }),
      ...on(removeMessage, { error: tell }),
    };
  }

  private get conversationId() {
    return this.props.localState.conversationId;
  }

  /** The members have named it, or it goes by what the opener knows. */
  private get subject() {
    const { t, localState } = this.props;
    const { subject, memberName } = this.params;
    const names = [localState.viewModel?.subject, subject, memberName];
    return names.find((name) => name && name !== NO_SUBJECT && name !== t('subject')) ?? t('subject');
  }

  override componentDidMount() {
    super.componentDidMount();
    this.begin();
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    if (previous === this.props) return;
    const { localState, navigation } = this.props;
    const { params } = navigation.state;
    if (params?.navParams !== previous.navigation.state.params?.navParams)
      this.takeParams(NavigationService.getNavParams(previous));
    if (localState.gaps > previous.localState.gaps) this.loadMessages();
    if (localState.typingName && !previous.localState.typingName)
      this.later(() => this.props.updateReceiveTypingIndicatorSuccess({ data: '' }));
    if (this.isTyping)
      this.later(() => {
        this.isTyping = false;
      });
  }

  override componentWillUnmount() {
    for (const timer of this.timers) clearTimeout(timer);
    clearTimeout(this.rest);
    drafts.keep(draftOf(this.placeOf(this.params)), this.state.customText);
    super.componentWillUnmount();
  }

  private later(work: () => void) {
    this.timers.add(setTimeout(work, TYPING));
  }

  private begin(begun?: Begun) {
    const { conversationId } = this.params;
    this.begun = begun;
    this.isPaging = false;
    clearTimeout(this.rest);
    this.props.open({ conversationId, draft: begun?.draft });
    this.setState({ ...EMPTY, customText: drafts.take(draftOf(this.params)) });
    if (conversationId) this.props.loadViewModelAsync({ conversationId, top: pageSize });
  }

  /** What leads back to the conversation that is open: one that was begun here has an id by now. */
  private placeOf(params: Params): Params {
    const { conversationId, viewModel } = this.props.localState;
    return conversationId ? { conversationId, subject: viewModel?.subject ?? params.subject } : params;
  }

  /** A tapped notice leads here while a chat is open: to another conversation, or to what is new in this one. */
  private takeParams(previous: Params) {
    const { params } = this;
    const { conversationId } = params;
    if (conversationId && isSame(conversationId, this.conversationId)) return this.loadMessages();
    const left = this.placeOf(previous);
    drafts.keep(draftOf(left), this.state.customText);
    const begun = this.earlier.go({ params: left, begun: this.begun }, params);
    this.props.navigation.setParams({ onBack: this.earlier.last && this.leadBack });
    this.begin(begun);
  }

  private leadBack = () => {
    const { last } = this.earlier;
    if (last) this.props.navigation.setParams({ navParams: last });
    else NavigationService.goBack();
  };

  private loadMessages = () => {
    const { conversationId } = this;
    if (conversationId) this.props.loadViewModelAsync({ conversationId, top: pageSize });
  };

  private reload = () => {
    this.setState({ failure: undefined });
    this.loadMessages();
  };

  onTopReached = () => {
    const { viewModel } = this.props.localState;
    const { conversationId } = this;
    const oldest = viewModel && oldestOf(viewModel);
    this.wantsMore = this.isPaging;
    if (this.isPaging || !conversationId || !oldest || viewModel.totalMessagesCount <= pageSize) return;
    const { messageId: lastMessageId } = oldest;
    this.isPaging = true;
    this.props.loadHistoricalMessagesAsync({ conversationId, top: pageSize + MORE, lastMessageId });
  };

  onSend = () => {
    const { t, sendNewMessageAsync, createNewConversationAsync } = this.props;
    const { customText: text } = this.state;
    const { conversationId } = this;
    if (!text.trim()) {
      ToastHelper.danger({ text: t('noMessageBodyAlert'), duration: 5000, untilTyping: true });
      return;
    }
    this.setState({ customText: '' });
    if (conversationId) sendNewMessageAsync({ conversationId, text });
    else if (this.begun) this.begun.waiting.push(text);
    else {
      const { subject = NO_SUBJECT, members = [] } = this.params;
      drafted += 1;
      this.begun = { draft: drafted, waiting: [] };
      createNewConversationAsync({ ...this.begun, subject, text, members });
    }
  };

  /** What could not be sent comes back to the input, before what is being written there. */
  private takeBack(failed: { error: ApiError }) {
    tell(failed);
    const { customText } = this.state;
    const unsent = drafts.take(draftOf(this.placeOf(this.params)));
    const texts = customText === this.returned ? [customText, unsent] : [unsent, customText];
    this.returned = texts.filter(Boolean).join('\n');
    this.setState({ customText: this.returned });
  }

  setCustomText = (customText: string) => {
    this.setState({ customText });
    if (!customText || this.isTyping) return;
    this.isTyping = true;
    SignalrHelper.notifyTyping(this.conversationId);
  };

  private hideEmojiPicker = () => this.setState({ showEmojiPicker: false });

  private toggleEmojiPicker = () => {
    keyboard.dismiss();
    this.setState(({ showEmojiPicker }) => ({ showEmojiPicker: !showEmojiPicker }));
  };

  onLongPress = ({ _id: messageId, text, user }: ChatItem) => {
    const { t, userId, removeMessageAsync } = this.props;
    const { conversationId } = this;
    const copy = { text: t('copy'), onPress: () => clipboard.setText(textOf(text)).catch(Logger.log) };
    const remove = {
      text: t('delete'),
      destructive: true,
      onPress: () => conversationId && removeMessageAsync({ conversationId, messageId }),
    };
    actionSheet.show({
      title: t('option'),
      options: user._id === userId ? [copy, remove] : [copy],
      cancelText: t('cancel'),
    });
  };

  override renderScreen() {
    const { customText, showEmojiPicker } = this.state;
    return (
      <Page>
        {this.renderHeader()}
        <KeyboardAvoidingView style={styles.fill} keyboardVerticalOffset={-initialInsets.bottom}>
          <View style={styles.fill}>{this.renderMessages()}</View>
          <SafeAreaView edges={['bottom', 'left', 'right']} style={styles.foot}>
            <InputBar
              value={customText}
              onChangeText={this.setCustomText}
              onFocus={this.hideEmojiPicker}
              onEmoji={this.toggleEmojiPicker}
              onSend={this.onSend}
            />
            <EmojiPicker
              show={showEmojiPicker}
              onEmoticonPress={this.addEmoji}
              onBackspacePress={this.takeLastAway}
              onClose={this.hideEmojiPicker}
            />
          </SafeAreaView>
        </KeyboardAvoidingView>
      </Page>
    );
  }

  private addEmoji = (characters: string) =>
    this.setState(({ customText }) => ({ customText: customText + characters }));

  private takeLastAway = () =>
    this.setState(({ customText }) => ({ customText: withoutLastCharacter(customText) }));

  private renderHeader() {
    const { t, localState } = this.props;
    const { viewModel } = localState;
    const { conversationId } = this;
    return (
      <AppHeader
        onBack={this.leadBack}
        title={
          <View accessibilityRole="header" style={styles.title}>
            <Text look="header" numberOfLines={1} style={styles.subject}>
              {this.subject}
            </Text>
            {viewModel && (
              <Text look="header" style={styles.count}>{` (${viewModel.participantsCount})`}</Text>
            )}
          </View>
        }
        right={
          viewModel && conversationId ? (
            <HeaderButton
              icon="ellipsis-horizontal"
              accessibilityLabel={t('screens.conversation.groupUserList:conversationInfo')}
              onPress={() =>
                NavigationService.navigateToPage(this, conversation.groupUserList, { conversationId })
              }
            />
          ) : undefined
        }
      />
    );
  }

  private renderMessages() {
    const { t, localState } = this.props;
    const { viewModel, typingName } = localState;
    if (!viewModel) {
      const { failure } = this.state;
      if (failure) return <LoadFailure error={failure} onReload={this.reload} />;
      const isOnItsWay =
        this.isActionExecuting(createNewConversation) || this.isActionExecuting(loadViewModel);
      return isOnItsWay && <LoadingIndicator />;
    }
    const isLoading = this.isActionExecuting(loadHistoricalMessages) || this.isActionExecuting(loadViewModel);
    const items = this.toItems(viewModel);
    return (
      <FlatList
        inverted
        data={items}
        keyExtractor={({ _id }) => _id}
        renderItem={this.renderItem}
        onEndReachedThreshold={10}
        onEndReached={this.onTopReached}
        ListHeaderComponent={
          <Text look="caption" numberOfLines={1} style={styles.typing}>
            {typingName && `${typingName} ${t('isTyping')}`}
          </Text>
        }
        ListFooterComponent={
          viewModel.totalMessagesCount > Math.max(pageSize, items.length) ? (
            <ListEnd isLoading={isLoading} onReload={this.onTopReached} />
          ) : null
        }
      />
    );
  }

  private items: { of?: unknown; all: ChatItem[] } = { all: [] };

  /** They are made anew only when something has been said. */
  private toItems(viewModel: NonNullable<Props['localState']['viewModel']>) {
    if (this.items.of !== viewModel) this.items = { of: viewModel, all: toItems(viewModel) };
    return this.items.all;
  }

  private renderItem: ListRenderItem<ChatItem> = ({ item, index }) => {
    const { userId, localState } = this.props;
    const { icon } = localState.viewModel?.participantsList?.find(({ id }) => id === item.user._id) ?? {};
    return (
      <MessageRow
        item={item}
        previous={this.items.all[index + 1]}
        isOwn={item.user._id === userId}
        icon={icon}
        onPress={this.hideEmojiPicker}
        onLongPress={this.onLongPress}
      />
    );
  };
}

export const ChatScreen = connectScreen(ChatScreenView, chat);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  foot: { backgroundColor: AppColors.cardBackground },
  // Without the limit, a long name would lie over the way back in a browser.
  title: { flexDirection: 'row', maxWidth: '100%' },
  subject: { flexShrink: 1 },
  count: { flexShrink: 0 },
  typing: { minHeight: AppSizes.padding, paddingHorizontal: AppSizes.edge, paddingTop: 2 },
});
