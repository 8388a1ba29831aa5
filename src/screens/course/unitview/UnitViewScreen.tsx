import { useEffect, useEffectEvent } from 'react';

import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { useIsWriting } from '#/components/typing/useIsWriting';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import { allAids } from '../units/runner/aids';
import { RunnerPage } from '../units/runner/RunnerPage';
import type { UnitResult } from '../units/types';
import { UnitView } from '../units/UnitView';
import { unitView } from './reducer';

type Verdict = { text: string };

/** Who is on the way to another field is told when he writes no more. */
function Telling({ of: verdict, tell }: { of?: Verdict; tell: (verdict: Verdict) => void }) {
  const isWriting = useIsWriting();
  const say = useEffectEvent(tell);
  useEffect(() => {
    if (verdict && !isWriting) say(verdict);
  }, [verdict, isWriting]);
  return null;
}

/** One exercise to try as often as one likes. Nothing of it is kept. */
class UnitViewScreenView extends BaseAuthorizedScreen<PropsOf<typeof unitView>, { verdict?: Verdict }> {
  override state: { verdict?: Verdict } = {};

  override load() {
    this.props.loadScreenViewAsync(this.params);
  }

  /**
   * Whoever only looked at a card hasn't answered anything, and what a teacher judges is neither right nor wrong. What was
   * spoken may be judged while the student is in a chat.
   */
  private judge = ({ score, answer }: UnitResult) => {
    const { t } = this.props;
    if (score === undefined || score === null) return;
    const text = Number(score) > 0 ? t('answerRight') : t('answerError', { answer: JSON.stringify(answer) });
    this.setState({ verdict: { text } });
  };

  private tell = ({ text }: Verdict) => {
    this.setState({ verdict: undefined });
    this.onceSeen(() => showAlert('', text));
  };

  override renderScreen() {
    const { unit } = this.props.localState;
    const { id = '', unitType = '', data } = unit ?? {};
    const { header, exercise } = allAids(unitType, this.props);
    return (
      <RunnerPage {...(unit && header)} closesAtRight unitType={unitType} onClose={NavigationService.goBack}>
        <UnitView
          {...exercise}
          id={id}
          unitType={unitType}
          data={data}
          takesAtOnce
          onDraftChange={(draft) => draft || this.setState({ verdict: undefined })}
          onReportResult={this.judge}
          onError={(error) => this.displayError(error)}
        />
        <Telling of={this.state.verdict} tell={this.tell} />
      </RunnerPage>
    );
  }
}

export const UnitViewScreen = connectScreen(UnitViewScreenView, unitView);
