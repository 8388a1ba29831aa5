import { setImmediate } from 'node:timers';

/** What the app did that a phone refuses, or that ends the app there. It fails the test, also when the app caught it. */
export const faults: unknown[] = [];

export function refuse(reason: string): never {
  const error = new Error(reason);
  faults.push(error);
  throw error;
}

/** Native code answers on a thread of its own: whatever the app calls in the same moment comes first. */
export const later = () => new Promise<void>((done) => void setImmediate(done));

type Listener = (detail: object) => void;
export const held = new Set<SharedObject>();

/** A native object that the app holds until it releases it. */
export class SharedObject {
  private readonly listeners = new Map<string, Set<Listener>>();

  constructor() {
    held.add(this);
  }

  addListener(event: string, listener: Listener) {
    const listeners = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, listeners.add(listener));
    return { remove: () => void listeners.delete(listener) };
  }

  protected get isReleased() {
    return !held.has(this);
  }

  protected tell(event: string, detail: object = {}) {
    if (this.isReleased) return;
    for (const listener of [...(this.listeners.get(event) ?? [])])
      try {
        listener(detail);
      } catch (error) {
        faults.push(error);
      }
  }

  /** Ends what goes on by itself. */
  end() {}

  /** Whatever is asked of it afterwards throws. */
  release() {
    if (!held.delete(this)) return;
    this.end();
    const refuseAll = () => refuse('Cannot use shared object that was already released');
    let type = Object.getPrototypeOf(this);
    for (; type !== SharedObject.prototype; type = Object.getPrototypeOf(type))
      for (const name of Object.getOwnPropertyNames(type))
        Object.defineProperty(this, name, { get: refuseAll, set: refuseAll });
  }
}

/** What a test leaves behind is silent in the next one. */
export function endAll() {
  for (const object of held) object.end();
  held.clear();
}
