type Listener = (message: unknown) => void;
let tell: Listener = () => {};

/** Where the app reports what it does. In the product nobody listens; never hand it a secret all the same. */
export const Logger = {
  /** For tests and development. An error comes as it was thrown. */
  listen(listener: Listener) {
    tell = listener;
  },
  log(message: unknown) {
    tell(message);
  },
  groupMessage(title: string, _value?: unknown) {
    tell(title);
  },
  /** Reports a broken expectation. The caller goes on. */
  throw(message: string) {
    tell(new Error(message));
  },
};
