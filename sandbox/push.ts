import type { ServerResponse } from 'node:http';

/** The kinds of notice that the app knows. */
export const NOTICE = { chat: 0, reply: 2, assignment: 3, newClass: 4, recall: 5, removal: 6 };

/** Brings notices to the browsers that listen at /sandbox/push, as a push service does to phones. */
export class Push {
  #userOf = new Map<string, string>();
  #listening = new Map<string, ServerResponse>();
  #waiting = new Map<string, string[]>();
  #count = 0;

  /** A device belongs to the user who registered it last. */
  register(device: string, userId: string) {
    this.#userOf.set(device, userId);
  }

  unregister(device: string) {
    this.#userOf.delete(device);
  }

  devicesOf(userId: string) {
    return [...this.#userOf].filter(([, user]) => user === userId).map(([device]) => device);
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

  /** Sends a notice to the user's devices; one that isn't listening gets it later. */
  notify(userId: string, type: number, extraData?: unknown, opened = false) {
    this.#count += 1;
    const notice = { notificationID: `notice-${this.#count}`, additionalData: { type, extraData }, opened };
    const message = `data: ${JSON.stringify(notice)}\n\n`;
    for (const device of this.devicesOf(userId)) {
      const response = this.#listening.get(device);
      if (response) response.write(message);
      else this.#waiting.set(device, [...(this.#waiting.get(device) ?? []), message]);
    }
  }
}
