import { Component } from 'react';

import type { UnitProps } from '../types';
import { hasMessage } from './BaseUnit';

/** An exercise that judges nothing. It is done each time the learner has done what it asks. */
export abstract class PlainUnitBase<Data, State = object> extends Component<UnitProps<Data>, State> {
  protected readonly data = this.props.data;
  readonly localVars = { result: {} };

  protected processUnitDone() {
    const { reportResultDone, onReportResult, onCompleted } = this.props;
    if (!reportResultDone) onReportResult?.(this.localVars.result);
    onCompleted?.();
  }

  protected displayError(error?: { message?: string }) {
    if (hasMessage(error)) this.props.onError?.(error);
  }
}
