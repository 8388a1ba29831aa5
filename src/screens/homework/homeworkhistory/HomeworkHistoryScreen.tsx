import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Footer } from '#/components/ui/Page';
import { NavigationService } from '#/navigation/NavigationService';
import { SafeAreaProvider } from '#/platform/safeArea';
import { aidsOf, switchAid } from '#/screens/course/units/runner/aids';
import { RunnerPage } from '#/screens/course/units/runner/RunnerPage';
import { UnitView } from '#/screens/course/units/UnitView';
import { type ResultView, resultViewOf } from '../runner/resultViews';
import type { AnsweredUnit } from './answeredUnit';
import { CommentBar } from './CommentBar';
import { DrawnOver } from './DrawnOver';
import { homeworkHistory } from './reducer';

const { homework } = NamespaceRegistry.screens;
const { loadScreenView, replyUnit } = homeworkHistory.steps;

/** The purpose for which the screen opens: the teachers' new replies. Else it shows one finished homework. */
const REPLIES = 1;

type Props = PropsOf<typeof homeworkHistory>;

const passedTo = (props: Props) => NavigationService.getRefreshParams(props)?.navParams;

/** Answers as the student gave them, one after the other, with what the teacher sent back. */
class HomeworkHistoryScreenView extends BaseAuthorizedScreen<Props> {
  override load() {
    const { userHomeworkId, type } = this.params;
    this.props.loadScreenViewAsync({ userHomeworkId, type });
  }

  override onBack() {
    this.close();
  }

  override get actionHandlers() {
    return {
      ...on(loadScreenView, { done: () => this.noteSeen(this.unit) }),
      ...on(replyUnit, { error: ({ error }) => this.displayAsyncActionError(error, 'replyUnitFailure') }),
    };
  }

  override componentDidUpdate(before: Props) {
    super.componentDidUpdate(before);
    // A notice may open it once more, perhaps for something else.
    if (passedTo(this.props) !== passedTo(before)) return this.load();
    const isDue = ({ navigation, localState }: Props) =>
      navigation.isShown && this.showsReplies && localState.units?.length === 0;
    if (isDue(this.props) && !isDue(before)) NavigationService.goBack();
  }

  private get showsReplies() {
    return this.params.type === REPLIES;
  }

  private get unit(): AnsweredUnit | undefined {
    const { units, pageIndex } = this.props.localState;
    return units?.[pageIndex];
  }

  /** The teacher's word to this exercise isn't new any more. */
  private noteSeen(unit: AnsweredUnit | undefined) {
    const { localState, replyUnitAsync } = this.props;
    if (unit && this.showsReplies && !localState.replied.includes(unit.userHomeworkUnitId))
      replyUnitAsync({ unit });
  }

  private goTo(pageIndex: number) {
    this.props.setPageIndex({ pageIndex });
  }

  private goOn = () => {
    const { units, pageIndex } = this.props.localState;
    this.goTo(pageIndex + 1);
    this.noteSeen(units?.[pageIndex + 1]);
  };

  /** An exercise that was opened is closed first. */
  private close = () => {
    const { localState, toggleTopicVisibility } = this.props;
    if (localState.topicVisibility) toggleTopicVisibility({ val: false });
    else if (this.showsReplies) NavigationService.goBack();
    else NavigationService.navigateToPage(this, homework.newlist, { activeTab: 1 });
  };

  override renderScreen() {
    const { t, localState, updateSettings } = this.props;
    const { units, pageIndex, settings, topicVisibility } = localState;
    const { unit } = this;
    if (!unit)
      return (
        <RunnerPage onClose={this.close}>
          {units && !this.showsReplies ? <EmptyState text={t('noContent')} /> : <LoadingIndicator />}
        </RunnerPage>
      );
    const { userHomeworkUnitId, unitType, score, isSubjective, comments } = unit;
    const Result = topicVisibility ? undefined : resultViewOf(unitType);
    const isGraded = isSubjective && score !== null && score !== undefined;
    const hasRemark = Boolean(comments?.comments || comments?.audioPath);
    const answer = Result ? this.renderResult(unit, Result) : this.renderExercise(unit);
    return (
      <RunnerPage
        title={`${t('headertitle')}${pageIndex + 1}/${units?.length}`}
        aids={Result ? {} : aidsOf(unit, settings, false)}
        onSwitch={(aid) => updateSettings({ settings: switchAid(settings, aid) })}
        onClose={this.close}
        footer={
          <>
            {(isGraded || hasRemark) && !topicVisibility && (
              <CommentBar
                key={userHomeworkUnitId}
                score={isGraded ? Number(score) : undefined}
                comments={comments}
              />
            )}
            {this.renderSteps()}
          </>
        }
      >
        {/* What is shown here has pages of its own, which would keep clear of the phone's edges once more. */}
        <SafeAreaProvider>
          {comments?.unitScreenShot?.handwriteExistence ? (
            <DrawnOver key={userHomeworkUnitId} shot={comments.unitScreenShot}>
              {answer}
            </DrawnOver>
          ) : (
            answer
          )}
        </SafeAreaProvider>
      </RunnerPage>
    );
  }

  private renderResult({ userHomeworkUnitId, score, answer, files }: AnsweredUnit, Result: ResultView) {
    return (
      <Result
        key={userHomeworkUnitId}
        navigation={this.props.navigation}
        userHomeworkUnitId={userHomeworkUnitId}
        result={{ score, answer, files }}
        readonly
        showTopic={() => this.props.toggleTopicVisibility({ val: true })}
      />
    );
  }

  private renderExercise({ userHomeworkUnitId, score, answer, files, ...unit }: AnsweredUnit) {
    const { localState, toggleTopicVisibility } = this.props;
    return (
      <UnitView
        id={userHomeworkUnitId}
        unitType={unit.unitType}
        data={unit.data}
        childIndex={unit.childUnitIndex}
        cover={unit.cover}
        comments={unit.comments ?? undefined}
        mode={2}
        settings={localState.settings}
        result={{ score, answer, files }}
        showResult={() => toggleTopicVisibility({ val: false })}
      />
    );
  }

  private renderSteps() {
    const { t, localState } = this.props;
    const { units, pageIndex, topicVisibility } = localState;
    return (
      <Footer>
        <Button
          kind="light"
          title={t('previous')}
          disabled={pageIndex === 0}
          style={styles.step}
          onPress={() => this.goTo(pageIndex - 1)}
        />
        <Button
          // The exercise that is shown instead has a main button of its own.
          kind={topicVisibility ? 'light' : 'primary'}
          title={t('next')}
          disabled={pageIndex + 1 === units?.length}
          style={styles.step}
          onPress={this.goOn}
        />
      </Footer>
    );
  }
}

export const HomeworkHistoryScreen = connectScreen(HomeworkHistoryScreenView, homeworkHistory);

const styles = StyleSheet.create({ step: { flex: 1, maxWidth: 200 } });
