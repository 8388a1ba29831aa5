import { StyleSheet, View } from 'react-native';

import { AUTO_SEARCH } from '#/common/Constants';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { SearchBand } from '#/components/form/SearchBox';
import { AppHeader } from '#/components/ui/AppHeader';
import { Avatar } from '#/components/ui/Avatar';
import { CheckBox } from '#/components/ui/CheckBox';
import { FlatList } from '#/components/ui/FlatList';
import { HeaderButton } from '#/components/ui/Header';
import { Layer } from '#/components/ui/Layer';
import { NameText } from '#/components/ui/NameText';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import type { Person } from '#/navigation/params';
import { showAlert } from '#/platform/alert';
import { MemberCell } from '../common/MemberCell';
import { createConversation, type SearchedUser } from './reducer';

type Props = PropsOf<typeof createConversation> & {
  isVisible: boolean;
  /** They begin a conversation, or join one that is there. */
  isNew: boolean;
  /** Gets whoever was picked, in that order. */
  onGoBackPress: (participants: Person[]) => void;
  onRequestClose: () => void;
};

/** Finds people by their names and picks some of them. It slides up over the screen that it belongs to. */
class CreateConversationScreenView extends BaseAuthorizedScreen<Props> {
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** "No Result" says enough. */
  override get actionHandlers() {
    return on(createConversation.steps.member, {});
  }

  override componentWillUnmount() {
    clearTimeout(this.timer);
    super.componentWillUnmount();
  }

  private type = (typed: string) => {
    const text = typed.trim();
    clearTimeout(this.timer);
    // Written in Chinese, two characters may be a whole name.
    if (text.length >= AUTO_SEARCH.LENGTH_MIN || /\p{Script=Han}/u.test(text))
      this.timer = setTimeout(() => this.search(text), AUTO_SEARCH.TIMEOUT_MIN);
  };

  private search = (typed: string) => {
    const text = typed.trim();
    clearTimeout(this.timer);
    if (text) this.props.memberAsync({ text });
    else this.props.clearResult();
  };

  private close = () => {
    clearTimeout(this.timer);
    this.props.clearResult();
    this.props.clearParticipants();
    this.props.onRequestClose();
  };

  private confirm = () => {
    const { t, localState, onGoBackPress } = this.props;
    const picked = localState.participants.map(({ id, fullName, photo }) => ({ id, fullName, photo }));
    if (picked.length === 0) {
      showAlert('', t('noParticipantSelectedMessage'), [{ text: t('ok') }]);
      return;
    }
    this.close();
    onGoBackPress(picked);
  };

  private isPicked = (user: SearchedUser) =>
    this.props.localState.participants.some(({ id }) => String(id) === String(user.id));

  private toggle = (data: SearchedUser) => {
    const { addToParticipantsList, removeFromParticipantsList } = this.props;
    if (this.isPicked(data)) removeFromParticipantsList({ data });
    else addToParticipantsList({ data });
  };

  override renderScreen() {
    const { t, isVisible, isNew, localState } = this.props;
    const title = t(isNew ? 'newConversation' : 'addUser');
    return (
      <Layer visible={isVisible} label={title} animationType="slide" onBack={this.close}>
        <Page style={styles.page}>
          <AppHeader
            title={title}
            onBack={this.close}
            right={<HeaderButton title={t('done')} onPress={this.confirm} />}
          />
          <SearchBand
            placeholder={t('search')}
            isSearching={localState.searchStatus === 'searching'}
            onChangeText={this.type}
            onSearch={this.search}
            onClear={this.props.clearResult}
          />
          {this.renderPicked()}
          <Text look="note" style={styles.divider}>
            {t('searchResult')}
          </Text>
          {this.renderFound()}
        </Page>
      </Layer>
    );
  }

  private renderPicked() {
    const { t, localState, removeFromParticipantsList } = this.props;
    const { participants } = localState;
    return (
      <View style={styles.picked}>
        {participants.length === 0 ? (
          <Text look="note" style={styles.note}>
            {t('noParticipantSelectedMessage')}
          </Text>
        ) : (
          <ScrollView horizontal contentContainerStyle={styles.row}>
            {participants.map((data) => (
              <MemberCell key={data.id} person={data} onRemove={() => removeFromParticipantsList({ data })} />
            ))}
          </ScrollView>
        )}
      </View>
    );
  }

  private renderFound() {
    const { t, localState } = this.props;
    const { members, searchStatus, participants } = localState;
    if (members.length === 0)
      return (
        <Text look="body" style={styles.note}>
          {searchStatus !== 'searching' && t('noResult')}
        </Text>
      );
    return (
      <FlatList
        data={members}
        extraData={participants}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <CheckBox
            checked={this.isPicked(item)}
            style={styles.user}
            onPress={() => this.toggle(item)}
            label={
              <>
                <Avatar icon={item} size={48} />
                <View style={styles.names}>
                  <NameText look="body">{item.fullName}</NameText>
                  <Text look="note" allowFontScaling numberOfLines={1}>
                    {item.role}
                  </Text>
                </View>
              </>
            }
          />
        )}
      />
    );
  }
}

export const CreateConversationScreen = connectScreen(CreateConversationScreenView, createConversation);

const styles = StyleSheet.create({
  page: { backgroundColor: AppColors.cardBackground },
  picked: { minHeight: 100, justifyContent: 'center' },
  row: { paddingHorizontal: AppSizes.paddingXs },
  note: { padding: AppSizes.padding, textAlign: 'center', color: AppColors.textQuiet },
  divider: {
    paddingHorizontal: AppSizes.edge,
    paddingVertical: AppSizes.paddingXs,
    backgroundColor: AppColors.background,
  },
  user: {
    minHeight: 72,
    gap: AppSizes.edge,
    paddingVertical: AppSizes.paddingSml,
    paddingHorizontal: AppSizes.edge,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: AppColors.border,
    backgroundColor: AppColors.listItemBackground,
  },
  names: { flex: 1 },
});
