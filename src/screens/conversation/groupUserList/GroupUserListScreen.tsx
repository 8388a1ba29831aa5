import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { FlatList } from '#/components/ui/FlatList';
import { Layer } from '#/components/ui/Layer';
import { ListGroup } from '#/components/ui/ListRow';
import { LoadingPage } from '#/components/ui/LoadingPage';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { SettingRow } from '#/components/ui/SettingRow';
import { Switch } from '#/components/ui/Switch';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { NavigationService } from '#/navigation/NavigationService';
import { Icon } from '#/platform/icons';
import { phoneColumn } from '#/platform/phoneColumn';
import { MemberCell, memberCell, memberGrid } from '../common/MemberCell';
import { isSame, shownSubject } from '../common/members';
import type { Participant } from '../common/types';
import type { ConversationItem } from '../list/ConversationListApi';
import type { conversationList } from '../list/reducer';
import { groupUserList } from './reducer';

const { conversation } = NamespaceRegistry.screens;
const { loadScreenView, getMoreStudents, updateDisableNotification } = groupUserList.steps;

/** So many members are shown at first. */
const FIRST = 12;

type Props = PropsOf<typeof groupUserList> & {
  /** The rows of the list of conversations, while it lies below. */
  rows?: ConversationItem[];
};

/** Who is in a conversation, and whether the user hears of it. */
class GroupUserListScreenView extends BaseAuthorizedScreen<Props, { isShowAllUserModalVisible: boolean }> {
  override keepsContent = true;
  override state = { isShowAllUserModalVisible: false };

  override load() {
    this.props.loadScreenViewAsync({ conversationId: this.params.conversationId, top: FIRST });
  }

  override get actionHandlers() {
    return {
      ...on(getMoreStudents, {
        done: () => this.setState({ isShowAllUserModalVisible: true }),
        error: ({ error }) => this.displayError(error),
      }),
      ...on(updateDisableNotification, { error: ({ error }) => this.displayError(error) }),
    };
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    if (this.props.localState.changes > previous.localState.changes) this.load();
  }

  private closeAll = () => this.setState({ isShowAllUserModalVisible: false });

  /** What the list knows of the conversation, the members' page itself doesn't. */
  private openInfo = () => {
    const { rows, localState } = this.props;
    const { conversationId } = this.params;
    const { subject, avatars, participantsList: first = [], participantsCount } = localState.viewModel ?? {};
    const row = rows?.find((item) => isSame(item.conversationId, conversationId));
    // Only the list knows all members of a large group, and at once whom the user has just taken out himself.
    const areAll = first.length === participantsCount && this.isActionDone(loadScreenView);
    NavigationService.navigateToPage(this, conversation.addMember, {
      conversationId,
      subject,
      groupImage: avatars,
      creatorId: row?.createdBy,
      type: row?.type,
      participantsList: areAll ? first : (row?.participantsList ?? first),
    });
  };

  override renderScreen() {
    const { t, localState, getMoreStudentsAsync, updateDisableNotificationAsync } = this.props;
    const { viewModel, allUsers } = localState;
    const { conversationId } = this.params;
    if (!viewModel) return <LoadingPage title={t('classUserList')} />;
    const { participantsCount, participantsList, disabledPushNotification: isMuted } = viewModel;
    const subject = shownSubject(viewModel.subject);
    return (
      <Page>
        <AppHeader title={subject} onBack={NavigationService.goBack} />
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.head}>
            <Text look="note">{t('classUserList')}</Text>
            {participantsCount > FIRST && (
              <Touchable style={styles.more} onPress={() => getMoreStudentsAsync({ conversationId })}>
                <Text look="note" style={styles.link}>
                  {t('showMore')}
                </Text>
                <Icon name="chevron-forward" size={16} color={AppColors.link} />
              </Touchable>
            )}
          </View>
          <Members people={participantsList} />
          <ListGroup>
            <SettingRow label={t('conversationSubject')} value={subject} onPress={this.openInfo} />
            <SettingRow
              label={t('disablePushNotification')}
              last
              value={
                <Switch
                  accessibilityLabel={t('disablePushNotification')}
                  value={isMuted}
                  onValueChange={() => updateDisableNotificationAsync({ conversationId })}
                />
              }
            />
          </ListGroup>
        </ScrollView>
        <Layer
          visible={this.state.isShowAllUserModalVisible}
          label={subject}
          animationType="slide"
          onBack={() => {}}
        >
          <Page>
            <AppHeader title={subject} onBack={this.closeAll} />
            <AllMembers people={allUsers ?? []} />
          </Page>
        </Layer>
      </Page>
    );
  }
}

const Members = ({ people }: { people: Participant[] }) => (
  <View style={memberGrid}>
    {people.map((person) => (
      <MemberCell key={person.id} person={person} />
    ))}
  </View>
);

/** Hundreds may belong to a conversation. */
function AllMembers({ people }: { people: Participant[] }) {
  const room = phoneColumn.size().width - 2 * memberGrid.paddingHorizontal;
  const columns = Math.max(1, Math.floor(room / memberCell.width));
  return (
    <FlatList
      key={columns}
      numColumns={columns}
      data={people}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <MemberCell person={item} />}
      contentContainerStyle={styles.all}
    />
  );
}

export const GroupUserListScreen = connectScreen(GroupUserListScreenView, groupUserList, ({ screens }) => ({
  rows: (screens[conversation.list] as typeof conversationList.INITIAL_STATE | undefined)?.viewModel
    ?.conversationsList,
}));

const styles = StyleSheet.create({
  content: { paddingBottom: AppSizes.padding },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: AppSizes.touch,
    paddingHorizontal: AppSizes.edge,
  },
  more: { flexDirection: 'row', alignItems: 'center', minHeight: AppSizes.touch },
  link: { color: AppColors.link },
  all: {
    paddingHorizontal: memberGrid.paddingHorizontal,
    paddingBottom: memberGrid.paddingBottom,
    backgroundColor: memberGrid.backgroundColor,
  },
});
