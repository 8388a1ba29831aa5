import { BottomPopInputInstance } from '#/components/typing/BottomPopInputInstance';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { system } from '#/platform/system';
import { BaseStandardUnit } from './BaseStandardUnit';

/** How long the next field may take to open. In browsers the last one is left as soon as the mouse goes down. */
const OPENING = system.isBrowser ? 600 : 300;
/** A tap on what lies below the sheet only closes it. It takes another one to open the next field. */
const OPENING_FROM_SHEET = 1000;

const sheetStage = () => BottomPopInputInstance.BottomPopInputInstanceE?.state.stage ?? 'gone';

/** While the sheet rises, which takes long on slow phones, no field has the focus. */
const isWriting = () => PYIMEManager.currentFocusInput() !== null || sheetStage() === 'open';

/**
 * The answer is written into fields. Who leaves one for another may still have something to mend there, and only the first
 * result counts: it waits until nobody writes in any of them.
 */
export abstract class FieldsUnitBase<Data, Answer> extends BaseStandardUnit<Data, Answer> {
  private leaving: ReturnType<typeof setTimeout> | undefined;

  /** Hands in what stands in the fields, unless something is missing. */
  protected abstract handIn(): void;

  /** One of so many fields has been left. */
  protected leaveField(fields: number) {
    clearTimeout(this.leaving);
    if (fields === 1 || this.localVars.numOfTries > 0) return this.endLeaving();
    this.leaving = setTimeout(
      () => (isWriting() ? this.leaveField(fields) : this.endLeaving()),
      sheetStage() === 'gone' ? OPENING : OPENING_FROM_SHEET,
    );
  }

  /** What stands there counts now. */
  protected endLeaving() {
    clearTimeout(this.leaving);
    this.leaving = undefined;
    this.handIn();
  }

  /** Who leaves the exercise meanwhile has handed in all the same. */
  override componentWillUnmount() {
    if (this.leaving) this.endLeaving();
  }
}
