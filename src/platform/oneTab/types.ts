/** A browser may show the app in several tabs. The newest one works; a phone has only one. */
export type OneTab = {
  /**
   * Asked by whoever reaches for what the device keeps, or spends it. Completes while this is the tab that works:
   * before its time it waits, and afterwards for ever.
   */
  turn(): Promise<void>;
  /** Completes when the app has been opened in another tab, which waits until this one leaves. */
  asked: Promise<void>;
  /** Lets the other tab go on. */
  leave(): void;
  /** Takes the work back into this tab. */
  takeBack(): void;
};
