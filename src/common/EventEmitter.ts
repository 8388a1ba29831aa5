type Listener<Values extends unknown[]> = (...values: Values) => void;

/**
 * Tells listeners of named events: `new EventEmitter<{ progress: [written: number] }>()`. They run at once, in the
 * order in which they were added.
 */
export class EventEmitter<Events extends Record<keyof Events, unknown[]>> {
  private subscriptions: { [Name in keyof Events]?: { listener: Listener<Events[Name]> }[] } = {};

  /** Gives the function that removes the listener again. */
  on<Name extends keyof Events>(name: Name, listener: Listener<Events[Name]>): () => void {
    const subscription = { listener };
    this.subscriptions[name] = [...(this.subscriptions[name] ?? []), subscription];
    return () => {
      this.subscriptions[name] = this.subscriptions[name]?.filter((other) => other !== subscription);
    };
  }

  emit<Name extends keyof Events>(name: Name, ...values: Events[Name]): void {
    for (const subscription of this.subscriptions[name] ?? []) {
      // An earlier listener may have removed this one.
      if (this.subscriptions[name]?.includes(subscription)) subscription.listener(...values);
    }
  }
}
