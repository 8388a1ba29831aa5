import { ToastHelper } from '#/components/ui/ToastHelper';
import { textsOf } from '#/translations/textsOf';
import { recordedAnswer } from '../shared/RecordedAnswer';
import { WordBankClozeUnit } from './WordBankClozeUnit';

const t = textsOf('screens.course.unit');

/** The text is read aloud as well. The answer is complete with words and recording, whichever comes last. */
export class POCA2Unit extends WordBankClozeUnit {
  protected override get isWhole() {
    return this._answerIsEnd() && Boolean(this.userResult.files?.length);
  }

  override get takesGaps() {
    return false;
  }

  override beforeSubmit() {
    if (this.isWhole) super.beforeSubmit();
  }

  override submitResult() {
    if (this.isWhole) super.submitResult();
    else ToastHelper.warning({ text: t('fillAndRead'), duration: 5000 });
  }

  _handleEndRecord = (files: string[]) => {
    this.keep({ files });
    if (this.isWhole) this._handleUserResult();
  };

  override _renderFooter() {
    return recordedAnswer({
      earlier: this.props.result?.files,
      isClosed: this.props.mode === 2,
      onRecorded: this._handleEndRecord,
      onRecording: this.noteRecording,
    });
  }
}
