import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { getFullName } from '#/common/utils/users';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { dueNote } from '#/components/homework/dueNote';
import { Avatar } from '#/components/ui/Avatar';
import { Header } from '#/components/ui/Header';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { NameText } from '#/components/ui/NameText';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Touchable } from '#/components/ui/Touchable';
import { BookPicture, ReplyPicture, ReviewPicture } from '#/images/CardPictures';
import { NavigationService } from '#/navigation/NavigationService';
import { Icon } from '#/platform/icons';
import type { UserDetail } from '#/services/user/account';
import { colors } from '../colors';
import { justReceived } from '../common/homeworkLists';
import { DoneCard, WaitingCard } from './HomeCard';
import { homeTab } from './reducer';

const { homework, me } = NamespaceRegistry.screens;
const { loadScreenView, updateScreenInBackground } = homeTab.steps;

type Props = PropsOf<typeof homeTab> & { isConnected: boolean };

/** Without a network an update would fail. It waits. */
const wantsUpdate = ({ localState, isConnected }: Props) => localState.needUpdateInBackground && isConnected;
const silent = { error: () => {} };

/** The first tab: who is signed in, and what waits for the student. */
class HomeworkDefaultScreenView extends BaseAuthorizedScreen<Props> {
  override keepsContent = true;

  override get loadScreenActionTypes() {
    return [loadScreenView.ASYNC, updateScreenInBackground.ASYNC];
  }

  /** As long as there is nothing to show, the load-error page tells of a failure. Later nobody has to know. */
  override get actionHandlers() {
    return { ...on(loadScreenView, silent), ...on(updateScreenInBackground, silent) };
  }

  override load() {
    this.props.loadScreenViewAsync();
  }

  override componentDidMount() {
    super.componentDidMount();
    const { navigation, updateScreenInBackgroundAsync } = this.props;
    navigation.setParams({ reQuery: updateScreenInBackgroundAsync });
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    const { localState, updateScreenInBackgroundAsync, addHomeworkDownloadTaskAndStart } = this.props;
    if (wantsUpdate(this.props) && !wantsUpdate(previous)) updateScreenInBackgroundAsync();
    const packages = justReceived(localState, previous.localState);
    if (packages.length > 0) void addHomeworkDownloadTaskAndStart(packages);
  }

  /** With several to choose from, the list comes first. */
  private openHomework = () => {
    const [first, ...others] = this.props.localState.newHomeworks;
    if (!first) return;
    const { homeworkId, userHomeworkId, homeworkAssignmentId } = first;
    if (others.length > 0)
      NavigationService.navigateToPage(this, homework.newlist, { activeTab: 0, reload: true });
    else
      NavigationService.navigateToPage(this, homework.homeworkunit, {
        homeworkId,
        userHomeworkId,
        homeworkAssignmentId,
        type: 0,
      });
  };

  override renderScreen() {
    const { user } = this.props.localState;
    if (!user) return <LoadingIndicator />;
    return (
      <Page>
        <Header
          noShadow
          backgroundColor={AppColors.background}
          androidStatusBarColor={AppColors.background}
          style={styles.statusBar}
        />
        <ScrollView contentContainerStyle={styles.content}>
          {this.renderPerson(user)}
          {this.renderHomework()}
          {this.renderReplies()}
          {this.renderReview()}
        </ScrollView>
      </Page>
    );
  }

  private renderPerson(user: UserDetail) {
    const { t, localState } = this.props;
    return (
      <View style={styles.person}>
        <Avatar icon={user.icon} />
        <View style={styles.names}>
          <NameText look="large" accessibilityRole="header">
            {getFullName(user)}
          </NameText>
          <Touchable
            style={styles.class}
            hitSlop={{ top: 10, bottom: 14 }}
            onPress={() => NavigationService.navigateToPage(this, me.myClass)}
          >
            <NameText look="note" style={styles.className}>
              {localState.latestClass?.name ?? t('noClass')}
            </NameText>
            <Icon name="chevron-forward" size={14} color={AppColors.textQuiet} />
          </Touchable>
        </View>
      </View>
    );
  }

  private renderHomework() {
    const { t, localState } = this.props;
    const { length, 0: first } = localState.newHomeworks;
    if (!first) return <DoneCard color={colors.homework.done} title={t('congrats')} note={t('noNew')} />;
    const { name, dueTime, overdue, download } = first;
    return (
      <WaitingCard
        colors={colors.homework.waiting}
        picture={<BookPicture />}
        badges={[`${t('new')} ${length}`, ...(download ? [] : [t('downloading')])]}
        name={name}
        note={dueNote(t('duetime'), dueTime)}
        isLate={overdue}
        action={t('start')}
        isBusy={length === 1 && !download}
        onPress={this.openHomework}
      />
    );
  }

  private renderReplies() {
    const { t, localState } = this.props;
    const { replyCount: num } = localState;
    if (num <= 0) return <DoneCard color={colors.reply.done} title={t('goodjob')} note={t('noReply')} />;
    return (
      <WaitingCard
        colors={colors.reply.waiting}
        picture={<ReplyPicture />}
        title={t('replyTitle')}
        note={t('replyDesc', { num })}
        action={t('check')}
        onPress={() => NavigationService.navigateToPage(this, homework.homeworkhistory, { type: 1 })}
      />
    );
  }

  private renderReview() {
    const { t, localState } = this.props;
    const { reviewCount: num } = localState;
    if (num <= 0) return <DoneCard color={colors.review.done} title={t('wonderful')} note={t('noReview')} />;
    return (
      <WaitingCard
        colors={colors.review.waiting}
        picture={<ReviewPicture />}
        title={t('reviewTitle')}
        note={t('reviewDesc', { num })}
        action={t('review')}
        onPress={() => NavigationService.navigateToPage(this, homework.reviewunit)}
      />
    );
  }
}

export const HomeworkDefaultScreen = connectScreen(HomeworkDefaultScreenView, homeTab, ({ session }) => ({
  isConnected: session.isConnected,
}));

const styles = StyleSheet.create({
  statusBar: { minHeight: 0 },
  content: { gap: AppSizes.edge, padding: AppSizes.edge, paddingBottom: AppSizes.padding },
  person: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml, paddingVertical: 3 },
  names: { flex: 1, alignItems: 'flex-start' },
  class: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingXs, maxWidth: '100%' },
  className: { flexShrink: 1 },
});
