/** Where the app reports what it does. It has no output; never hand it a secret all the same. */
export const Logger = {
  log(_message: unknown) {},
  groupMessage(_title: string, _value?: unknown) {},
  /** Reports a broken expectation. The caller goes on. */
  throw(_message: string) {},
};
