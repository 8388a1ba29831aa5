import type { ServerResponse } from 'node:http';

/** The kinds of notice that the app knows. */
export const NOTICE = { chat: 0, reply: 2, assignment: 3, newClass: 4, recall: 5, removal: 6 };

/** Brings notices to the browsers that listen at /sandbox/push, as a push service does to phones. */
export class Push {
  #ownerOf = new Map<string, { userId: string; signIn: string }>();
  #listening = new Map<string, ServerResponse>();
  #waiting = new Map<string, string[]>();
  #count = 0;

  /** A device belongs to the user who registered it last. */
  register(device: string, userId: string, signIn: string) {
    this.#ownerOf.set(device, { userId, signIn });
  }

  unregister(device: string) {
    this.#ownerOf.delete(device);
  }

  devicesOf(userId: string, isMeant: (signIn: string) => boolean = () => true) {
    return [...this.#ownerOf]
      .filter(([, owner]) => owner.userId === userId && isMeant(owner.signIn))
      .map(([device]) => device);
  }

  listen(device: string, response: ServerResponse) {
    response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
    response.write(': connected\n\n');
    this.#listening.set(device, response);
    response.on('close', () => {
      if (this.#listening.get(device) === response) this.#listening.delete(device);
    });
    for (const message of this.#waiting.get(device) ?? []) response.write(message);
    this.#waiting.delete(device);
  }

  /** Sends a notice to the user's devices, or to those that are meant; one that isn't listening gets it later. */
  notify(
    userId: string,
    type: number,
    extraData?: unknown,
    opened = false,
    isMeant?: (signIn: string) => boolean,
  ) {
    this.#count += 1;
    const notice = { notificationID: `notice-${this.#count}`, additionalData: { type, extraData }, opened };
    const message = `data: ${JSON.stringify(notice)}\n\n`;
    for (const device of this.devicesOf(userId, isMeant)) {
      const response = this.#listening.get(device);
      if (response) response.write(message);
      else this.#waiting.set(device, [...(this.#waiting.get(device) ?? []), message]);
    }
  }
}
