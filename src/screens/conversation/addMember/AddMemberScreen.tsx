import { StyleSheet, View } from 'react-native';

import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { ListGroup } from '#/components/ui/ListRow';
import { Footer, Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { SettingRow } from '#/components/ui/SettingRow';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { Touchable } from '#/components/ui/Touchable';
import { liveRoom } from '#/navigation/liveRoom';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import type { Person } from '#/navigation/params';
import { showAlert } from '#/platform/alert';
import { Icon } from '#/platform/icons';
import { GroupAvatar } from '../common/GroupAvatar';
import { MemberCell, memberCell, memberGrid } from '../common/MemberCell';
import { NO_SUBJECT, shownSubject } from '../common/members';
import { CreateConversationScreen } from '../createConversation/CreateConversationScreen';
import { addMember } from './reducer';
import { SubjectEditor } from './SubjectEditor';

const { screens, navigators } = NamespaceRegistry;
const { chat, groupUserList, list } = screens.conversation;

type Props = PropsOf<typeof addMember>;
type State = {
  isUpdateSubjectModalVisible: boolean;
  isShowAddMemberModal: boolean;
  /** A new name, as long as it is being written or couldn't be saved. */
  typedSubject?: string;
};

const tell = ({ error: { message: text } }: { error: ApiError }) =>
  void ToastHelper.danger({ text, duration: 5000 });

/** What a conversation is called and who is in it, and the way out of it. */
class AddMemberScreenView extends BaseAuthorizedScreen<Props, State> {
  override state: State = { isUpdateSubjectModalVisible: false, isShowAddMemberModal: false };

  /** Nothing that is shown depends on the screen's own load. */
  override get loadScreenActionTypes() {
    return [];
  }

  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    const { loadScreenView, addMember: add, removeMember, updateSubject } = addMember.steps;
    return {
      ...on(loadScreenView, {}),
      ...on(add, { error: tell }),
      ...on(updateSubject, { done: () => this.setState({ typedSubject: undefined }), error: tell }),
      ...on(removeMember, {
        done: ({ conversationId, isCurUser }) => {
          if (!conversationId || !isCurUser) return;
          // A notice has opened the conversation over a room: that goes on.
          if (liveRoom())
            return NavigationService.close([chat, groupUserList, screens.conversation.addMember]);
          NavigationService.navigateByAction(this, NavigationActionKind.RESET, navigators.main);
          NavigationService.navigateToPage(this, list);
        },
        error: tell,
      }),
    };
  }

  override componentDidMount() {
    super.componentDidMount();
    const { participantsList } = this.params;
    if (participantsList) this.props.updateParticipantsSuccess({ data: participantsList });
  }

  /** The last name that was accepted. */
  private get subject() {
    return this.props.localState.subject ?? this.params.subject ?? '';
  }

  private closeEditor = () => this.setState({ isUpdateSubjectModalVisible: false, typedSubject: undefined });

  private get typedSubject() {
    return this.state.typedSubject ?? (this.subject === NO_SUBJECT ? '' : this.subject);
  }

  private saveSubject = () => {
    const { t, updateSubjectAsync } = this.props;
    const { conversationId } = this.params;
    const { typedSubject: newSubject } = this;
    if (!conversationId) return;
    if (!newSubject.trim()) {
      ToastHelper.danger({ text: t('blankSubjectAlert'), duration: 5000, untilTyping: true });
      return;
    }
    this.setState({ isUpdateSubjectModalVisible: false });
    updateSubjectAsync({ conversationId, newSubject });
  };

  addUsers = (userList: Person[]) => {
    const { userId, addMemberAsync } = this.props;
    const { conversationId } = this.params;
    if (conversationId) addMemberAsync({ conversationId, userList, curUserId: userId });
  };

  /** Who takes himself out leaves. */
  private askToRemove(userId: string | null) {
    const { t, removeMemberAsync } = this.props;
    const { conversationId } = this.params;
    const isCurUser = userId === this.props.userId;
    const remove = () => {
      if (conversationId && userId) removeMemberAsync({ conversationId, userId, isCurUser });
    };
    showAlert('', t(isCurUser ? 'areYouSureToLeaveConversation' : 'areYouSureToDeleteMember'), [
      { text: t('cancel'), style: 'cancel' },
      { text: t('ok'), style: 'destructive', onPress: remove },
    ]);
  }

  override renderScreen() {
    const { t, localState, userId, navigation } = this.props;
    const { participants } = localState;
    const { conversationId, creatorId, groupImage, type } = this.params;
    const { isUpdateSubjectModalVisible, isShowAddMemberModal } = this.state;
    const isGroup = type !== undefined && type.toLowerCase() !== 'classgroup';
    const canLeave = isGroup && participants.length >= 2;
    const canRemove = canLeave && creatorId === userId;
    return (
      <Page>
        <AppHeader title={t('conversationInfo')} onBack={NavigationService.goBack} />
        <ScrollView contentContainerStyle={styles.content}>
          <ListGroup>
            <SettingRow label={t('groupIcon')} value={<GroupAvatar images={groupImage} />} />
            <SettingRow
              label={t('conversationSubject')}
              value={shownSubject(this.subject)}
              last
              onPress={() => this.setState({ isUpdateSubjectModalVisible: true })}
            />
          </ListGroup>
          <View style={[memberGrid, styles.members]}>
            {participants.map((person) => (
              <MemberCell
                key={person.id}
                person={person}
                onRemove={canRemove ? () => this.askToRemove(person.id) : undefined}
              />
            ))}
            <Touchable
              accessibilityLabel={t('screens.conversation.createConversation:addUser')}
              style={memberCell}
              onPress={() => this.setState({ isShowAddMemberModal: true })}
            >
              <View style={styles.plus}>
                <Icon name="add" size={28} color={AppColors.link} />
              </View>
            </Touchable>
          </View>
        </ScrollView>
        {canLeave && (
          <Footer>
            <Button
              kind="danger"
              title={t('leaveConversation')}
              style={styles.leave}
              onPress={() => conversationId && this.askToRemove(userId)}
            />
          </Footer>
        )}
        <SubjectEditor
          visible={isUpdateSubjectModalVisible}
          value={this.typedSubject}
          placeholder={shownSubject(this.subject)}
          onChangeText={(typedSubject) => this.setState({ typedSubject })}
          onSave={this.saveSubject}
          onCancel={this.closeEditor}
        />
        <CreateConversationScreen
          navigation={navigation}
          isVisible={isShowAddMemberModal}
          isNew={false}
          onGoBackPress={this.addUsers}
          onRequestClose={() => this.setState({ isShowAddMemberModal: false })}
        />
      </Page>
    );
  }
}

export const AddMemberScreen = connectScreen(AddMemberScreenView, addMember);

const styles = StyleSheet.create({
  content: { paddingBottom: AppSizes.padding },
  members: { marginTop: AppSizes.padding },
  plus: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: AppColors.border,
    borderRadius: 4.8,
  },
  leave: { flex: 1, maxWidth: AppSizes.column },
});
