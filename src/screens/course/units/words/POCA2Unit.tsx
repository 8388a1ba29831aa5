import { RecordedAnswer } from '../shared/RecordedAnswer';
import { WordBankClozeUnit } from './WordBankClozeUnit';

/** The text is read aloud as well. The answer is complete with words and recording, whichever comes last. */
export class POCA2Unit extends WordBankClozeUnit {
  override _handleUserResult() {
    if (this._answerIsEnd() && this.userResult.files?.length) super._handleUserResult();
  }

  _handleEndRecord = (files: string[]) => {
    this.keep({ files });
    this._handleUserResult();
  };

  override _renderFooter() {
    return (
      <RecordedAnswer
        earlier={this.props.result?.files}
        isClosed={this.props.mode === 2}
        onRecorded={this._handleEndRecord}
      />
    );
  }
}
