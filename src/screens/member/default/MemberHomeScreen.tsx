import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { getFullName } from '#/common/utils/users';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import { RefreshableScreen } from '#/components/base/RefreshableScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { Avatar, type UserIcon } from '#/components/ui/Avatar';
import { Bar } from '#/components/ui/Bar';
import { Button } from '#/components/ui/Button';
import { Figures } from '#/components/ui/Figures';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { LoadingPage } from '#/components/ui/LoadingPage';
import { Page } from '#/components/ui/Page';
import { Text } from '#/components/ui/Text';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { BronzeBadge } from '#/images/BronzeBadge';
import { NavigationService } from '#/navigation/NavigationService';
import type { Destination } from '#/navigation/params';
import { Icon } from '#/platform/icons';
import { locale } from '#/platform/locale';
import { study } from '#/services/study/steps';
import { NO_STUDY_PLAN } from '#/services/study/types';
import { colors } from '../colors';
import { wayToTask } from '../wayToTask';
import type { Statistics } from './MemberHomeApi';
import { memberHome } from './reducer';

const { course, me, member, review } = NamespaceRegistry.screens;
const { loadScreenView } = memberHome.steps;
const { completeReview, saveStudyPlan } = study;

type Props = PropsOf<typeof memberHome> & { user: Person | null };
type Person = { firstName?: string; lastName?: string; photo?: string; icon?: UserIcon | null };
type Entry = [text: string, ...to: Destination];

/** Learning by oneself: how far the student is, and the way on. */
class MemberHomeScreenView extends RefreshableScreen<Props> {
  override load() {
    this.props.loadScreenViewAsync();
  }

  override _onRefresh() {
    this.load();
  }

  /** While a plan is on its way to the service it isn't missing. */
  override get loadScreenActionTypes() {
    return this.isActionExecuting(saveStudyPlan) ? [] : super.loadScreenActionTypes;
  }

  override get actionHandlers() {
    return {
      ...on(loadScreenView, {
        error: ({ error }) => {
          if (error.code !== NO_STUDY_PLAN) return;
          this.onceSeen(() => {
            this.takeWishAway = ToastHelper.success({
              text: this.props.t('pleaseAddStudyPlan'),
              position: 'top',
              duration: 5_000,
            });
            this.wantsPlan = true;
            NavigationService.navigateToPage(this, me.addStudyPlan, { wanted: true });
          });
        },
      }),
      // Who has left the review or the form for a plan by then wouldn't hear how that went.
      ...on(completeReview, {
        error: ({ error }) => this.props.navigation.isShown && this.displayError(error),
      }),
      ...on(saveStudyPlan, {
        error: ({ error }) => {
          if (!this.props.navigation.isShown) return;
          ToastHelper.danger({ text: error.message, duration: 15_000 });
          if (!this.props.localState.isOutdated) NavigationService.leave(this.props);
        },
      }),
    };
  }

  /** The form for a plan has been opened. */
  private wantsPlan = false;
  private takeWishAway = () => {};

  /** Who comes back from a study task gets the next one. Without a plan there is nothing here. */
  override componentDidUpdate(before: Props) {
    const { navigation, localState } = this.props;
    const isBack = this.wantsPlan && navigation.isShown && !before.navigation.isShown;
    super.componentDidUpdate(before);
    if (isBack) {
      this.wantsPlan = false;
      this.takeWishAway();
    }
    if (navigation.isShown && localState.isOutdated) this.load();
    else if (isBack && !this.isActionExecuting(saveStudyPlan)) NavigationService.leave(this.props);
  }

  override renderScreen() {
    const { user, localState } = this.props;
    if (!this.isActionDone(loadScreenView)) return <LoadingPage />;
    if (!user) return null;
    const statistics: Partial<Statistics> = localState.statisticsVo ?? {};
    return (
      <Page>
        <AppHeader title="Tovira" onBack={NavigationService.goBack} />
        <View style={styles.cards}>
          {this.renderPerson(user, statistics)}
          {this.renderFigures(statistics)}
          {this.renderWeek(statistics)}
          {this.renderEntries(statistics)}
        </View>
        {this.renderReview()}
      </Page>
    );
  }

  private renderPerson({ firstName, lastName, photo, icon }: Person, statistics: Partial<Statistics>) {
    const { courseTitle, completeUnitCountOfCourse = 0, totalUnitCountOfCourse = 0 } = statistics;
    return (
      <View style={[styles.card, styles.person]}>
        <Avatar size={48} icon={icon ?? { photo }} />
        <View style={styles.book}>
          <Text look="title" numberOfLines={1}>
            {getFullName({ firstName, lastName })}
          </Text>
          {courseTitle ? (
            <>
              <Text look="note" ref={locale.inChinese}>
                {`${courseTitle} (${completeUnitCountOfCourse}/${totalUnitCountOfCourse})`}
              </Text>
              <Bar filled={totalUnitCountOfCourse && completeUnitCountOfCourse / totalUnitCountOfCourse} />
            </>
          ) : null}
        </View>
      </View>
    );
  }

  private renderFigures({
    completePlanCount = 0,
    totalStudyHours = 0,
    completePercent = 0,
    rewardCount = 0,
  }: Partial<Statistics>) {
    const { t } = this.props;
    return (
      <View ref={locale.inChinese}>
        <Figures
          figures={[
            { value: completePlanCount, unit: t('time'), name: `${t('complete')}${t('studyPlan')}` },
            { value: totalStudyHours, unit: t('hour'), name: t('totalStudyHours') },
            { value: `${completePercent}%`, unit: t('completePercent'), name: t('studyPlan') },
            { value: rewardCount, unit: t('count'), name: t('totalReward') },
          ]}
        />
      </View>
    );
  }

  private renderWeek({ planTaskCountOfWeek = 0, completeTaskCountOfWeek = 0 }: Partial<Statistics>) {
    const { t } = this.props;
    const done = Math.min(completeTaskCountOfWeek, planTaskCountOfWeek);
    return (
      <View ref={locale.inChinese} style={[styles.card, styles.level]}>
        <View style={styles.badge}>
          <BronzeBadge />
          <Text look="note">{`${t('bronze')} I`}</Text>
        </View>
        <View style={styles.week}>
          <View accessible role="img" aria-label={`${done} / ${planTaskCountOfWeek}`} style={styles.stars}>
            {Array.from({ length: planTaskCountOfWeek }, (_, i) => i).map((star) => (
              <Icon
                key={star}
                name={star < done ? 'star' : 'star-outline'}
                size={28}
                color={star < done ? colors.star.lit : colors.star.unlit}
              />
            ))}
          </View>
          <Text look="note">{`${t('thisWeek')}${t('studyPlan')}`}</Text>
        </View>
      </View>
    );
  }

  private renderEntries({ studyTask, courseId = '' }: Partial<Statistics>) {
    const { t } = this.props;
    const [main, ...others]: Entry[] = studyTask
      ? [
          [t('continueStudy'), ...wayToTask(courseId, studyTask)],
          [t('testChineseRepeatly'), member.chineseTest],
          [t('chooseBookRepeatly'), member.bookList],
          [t('testingOnly'), course.list],
        ]
      : [
          ['Chinese Level Test', member.chineseTest],
          ['I Choose Book First', member.bookList],
          ['Let Me Consider', course.list],
        ];
    const press = ([title, ...to]: Entry) => ({ title, onPress: () => NavigationService.goTo(to) });
    return (
      <View ref={locale.inChinese} style={styles.entries}>
        {main && <Button kind="success" style={styles.main} {...press(main)} />}
        {others.map((entry) => (
          <Button key={entry[1]} kind="plain" textStyle={styles.link} {...press(entry)} />
        ))}
      </View>
    );
  }

  private renderReview() {
    const { t } = this.props;
    return (
      <ListGroup first>
        <ListRow
          left="reload-outline"
          title={t('screens.review.default:review')}
          note={t('screens.review.default:reviewWrongQuestions')}
          last
          onPress={() => NavigationService.navigateToPage(this, review.default)}
        />
      </ListGroup>
    );
  }
}

export const MemberHomeScreen = connectScreen(MemberHomeScreenView, memberHome, ({ session }) => ({
  user: session.user as Person | null,
}));

const styles = StyleSheet.create({
  cards: { gap: AppSizes.paddingSml, padding: AppSizes.edge },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: AppSizes.edge,
    padding: AppSizes.edge,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  person: { minHeight: 78 },
  book: { flex: 1, gap: AppSizes.paddingXs },
  level: { gap: AppSizes.padding },
  badge: { alignItems: 'center' },
  week: { flex: 1, gap: AppSizes.paddingXs },
  stars: { flexDirection: 'row', flexWrap: 'wrap', gap: AppSizes.paddingXs },
  entries: { alignItems: 'center', paddingTop: AppSizes.paddingSml },
  main: { alignSelf: 'stretch', minHeight: 50, marginBottom: AppSizes.paddingXs },
  link: { textDecorationLine: 'underline' },
});
