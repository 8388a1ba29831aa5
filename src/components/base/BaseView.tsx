import { Component } from 'react';

/** For members that a screen must define. */
export const notImplemented = (): never => {
  throw new Error('Not implemented.');
};

/** The root of all screens. */
export class BaseView<P = unknown, S = unknown> extends Component<P, S> {
  /** The name in the lines of the log. */
  get viewName(): string {
    return notImplemented();
  }

  override componentDidMount() {}
}
