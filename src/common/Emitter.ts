// biome-ignore lint/suspicious/noExplicitAny: each event brings values of its own
type Events<Map> = { [Name in keyof Map]: any[] };

/** Tells whoever listens, in the order in which they began to. */
export class Emitter<Map extends Events<Map>> {
  private listeners: { [Name in keyof Map]?: ((...values: Map[Name]) => void)[] } = {};

  /** Gives the operation that ends the listening. */
  on<Name extends keyof Map>(name: Name, listener: (...values: Map[Name]) => void) {
    this.listeners[name] = [...(this.listeners[name] ?? []), listener];
    return () => {
      this.listeners[name] = this.listeners[name]?.filter((each) => each !== listener);
    };
  }

  emit<Name extends keyof Map>(name: Name, ...values: Map[Name]) {
    for (const listener of this.listeners[name] ?? []) listener(...values);
  }
}
