import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { convertToAbsoluteUrl } from '#/common/utils/urls';
import { getFullName } from '#/common/utils/users';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { Avatar } from '#/components/ui/Avatar';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { ShareBulletinBoard } from '#/components/ui/ShareBulletinBoard';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import type { Destination } from '#/navigation/params';
import type { IconName } from '#/platform/icons';
import { system } from '#/platform/system';
import type { UserDetail } from '#/services/user/account';
import type { SessionState } from '#/store/session/types';
import { MissingAccount } from '../common/MissingAccount';
import { meDefault } from './reducer';

const { me, course, conversation, plazzo, parlova, member, admin } = NamespaceRegistry.screens;

const { loadScreenView } = meDefault.steps;

type Row = { icon: IconName; text: string; note?: string; arrow?: boolean; onPress: () => void };

const open =
  (...to: Destination) =>
  () =>
    NavigationService.goTo(to);

const account: Row[] = [
  { icon: 'settings-outline', text: 'settings', onPress: open(me.profileSetting) },
  { icon: 'star-outline', text: 'recordConfig', onPress: open(course.recordsetting) },
  { icon: 'people-outline', text: 'myclasses', onPress: open(me.myClass) },
  { icon: 'document-text-outline', text: 'feedback', onPress: open(me.feedbackSuggestion) },
  { icon: 'options-outline', text: 'language', onPress: open(me.language) },
  { icon: 'information-circle-outline', text: 'about', onPress: open(me.about) },
];
const learning: Row[] = [
  {
    icon: 'chatbubbles-outline',
    text: 'screens.conversation.list:conversationList',
    onPress: open(conversation.list),
  },
  { icon: 'radio-outline', text: 'plazzo', note: 'plazzoNote', onPress: open(plazzo.default) },
  { icon: 'mic-outline', text: 'parlova', note: 'parlovaNote', onPress: open(parlova.default) },
  {
    icon: 'book-outline',
    text: 'screens.course.unitlayout:startLearning',
    onPress: open(member.default),
  },
  { icon: 'calendar-outline', text: 'screens.me.studyPlanList:studyPlan', onPress: open(me.studyPlanList) },
  { icon: 'gift-outline', text: 'screens.me.rewardPlanList:rewardPlan', onPress: open(me.rewardPlanList) },
  { icon: 'trophy-outline', text: 'screens.me.myRewards:myRewards', onPress: open(me.myRewards) },
  { icon: 'stats-chart-outline', text: 'stats', onPress: open(me.stats) },
];
const zendra: Row = { icon: 'settings-outline', text: 'zendraManage', onPress: open(admin.default) };

type Props = PropsOf<typeof meDefault> & { session: SessionState };

/** The third tab: who is signed in, and the way to all that isn't homework. */
class MeScreenView extends BaseAuthorizedScreen<Props> {
  private shareBoard = createRef<ShareBulletinBoard>();

  /** A failed load takes name and photo only. */
  override get loadScreenActionTypes() {
    return [];
  }

  override load() {
    this.props.loadScreenViewAsync();
  }

  override componentDidMount() {
    super.componentDidMount();
    const { navigation, refreshScreenAsync } = this.props;
    navigation.setParams({ reQuery: refreshScreenAsync });
  }

  override get actionHandlers() {
    // Without a user the page itself tells of it.
    return on(loadScreenView, {
      error: ({ error }) => this.props.localState.user && this.displayError(error),
    });
  }

  private share: Row = {
    icon: 'share-social-outline',
    text: 'share',
    arrow: false,
    onPress: () => this.shareBoard.current?.show(),
  };

  private backToZendra: Row = {
    icon: 'settings-outline',
    text: 'goBackToZendra',
    onPress: () => {
      const { session, switchBackToSuperAdmin } = this.props;
      if (session.superAdminBackupData) switchBackToSuperAdmin(session.superAdminBackupData);
    },
  };

  override renderScreen() {
    const { t, localState, session } = this.props;
    const { user } = localState;
    const failure = this.getExecutedAction(loadScreenView)?.error;
    if (!user && !failure) return <LoadingIndicator />;
    const shareLink = AppConfig[system.os === 'ios' ? 'IOS_APP_DOWNLOAD_LINK' : 'ANDROID_APP_DOWNLOAD_LINK'];
    return (
      <Page>
        <AppHeader
          focusAware
          forceFocused={this.props.navigation.isShown}
          androidStatusBarColor={AppColors.accent}
          backgroundColor={AppColors.accent}
          bottomColor="transparent"
          title={t('navigation.navigators.norvik.mainNavigator:me')}
        >
          {user && this.renderPerson(user)}
        </AppHeader>
        <ScrollView contentContainerStyle={styles.content}>
          {!user && failure && <MissingAccount error={failure} onReload={() => this.load()} />}
          <ListGroup first={!!user}>{account.map(this.renderRow)}</ListGroup>
          <ListGroup>{(shareLink ? [...learning, this.share] : learning).map(this.renderRow)}</ListGroup>
          {session.superAdmin && <ListGroup>{[zendra].map(this.renderRow)}</ListGroup>}
          {session.isLoginFromSuperAdmin && <ListGroup>{[this.backToZendra].map(this.renderRow)}</ListGroup>}
        </ScrollView>
        <ShareBulletinBoard
          ref={this.shareBoard}
          shareLinkTitle={t('shareLinkTitle')}
          shareLinkMessage={t('shareLinkMessage')}
          shareLink={shareLink}
          shareLinkLogo={user?.icon?.photo ? convertToAbsoluteUrl(user.icon.photo) : ''}
        />
      </Page>
    );
  }

  private renderPerson(user: UserDetail) {
    return (
      <View style={styles.person}>
        <Avatar icon={user.icon} />
        <View style={styles.names}>
          <Text look="strong" accessibilityRole="header" numberOfLines={1}>
            {getFullName(user)}
          </Text>
          {user.email ? (
            <Text look="note" numberOfLines={1} style={styles.email}>
              {user.email}
            </Text>
          ) : null}
        </View>
      </View>
    );
  }

  private renderRow = ({ icon, text, note, ...row }: Row, index: number, rows: Row[]) => {
    const { t } = this.props;
    return (
      <ListRow
        key={text}
        left={icon}
        title={t(text)}
        note={note && t(note)}
        last={index === rows.length - 1}
        {...row}
      />
    );
  };
}

export const MeScreen = connectScreen(MeScreenView, meDefault, ({ session }) => ({ session }));

const styles = StyleSheet.create({
  content: { paddingBottom: AppSizes.padding },
  person: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    paddingVertical: AppSizes.edge,
    paddingHorizontal: AppSizes.edge - 4,
  },
  names: { flex: 1 },
  email: { color: AppColors.textPrimary },
});
