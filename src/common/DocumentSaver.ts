import { appLife } from '#/platform/appLife';
import { isFull } from '#/platform/fullDevice';
import { keyValueStore } from '#/platform/keyValueStore';
import { Logger } from './Logger';
import { StorageEngine } from './StorageEngine';
import { createKeepingTurns } from './utils/turns';
import { insist, untilIdle } from './utils/waiting';

const texts = new WeakMap<object, string>();

/** The JSON text of a record that is replaced when it changes, never written into: made once per record. */
export function jsonText(record: object): string {
  let text = texts.get(record);
  if (text === undefined) {
    text = JSON.stringify(record);
    texts.set(record, text);
  }
  return text;
}

/** The documents that have failed at the front, with room on the device. */
const unread = new Set<string>();

/**
 * Reads a document; one that isn't JSON counts as empty. When the device's store itself fails, it is asked once more.
 * A document that couldn't be read must not be written over. Whoever asks again and again gets an answer: after a second
 * failure the app goes without it.
 */
export async function loadDocument<T extends object>(key: string): Promise<Partial<T>> {
  const load = () => StorageEngine(key).load<Partial<T>>();
  try {
    return await load().catch((error) => {
      if (error instanceof SyntaxError) throw error;
      return load();
    });
  } catch (error) {
    if (error instanceof SyntaxError) {
      Logger.log(error);
      return {};
    }
    // A full device may soon have room, and an iPhone that nobody has unlocked since its start reads nothing yet.
    if (!isFull(error) && appLife.state() !== 'background') {
      // What is done in the app has to reach the school.
      if (unread.has(key)) keyValueStore.goWithout();
      unread.add(key);
    }
    throw error;
  }
}

/** The documents for which the device has no room. */
const homeless = new Set<DocumentSaver>();

/**
 * Keeps one large document of the device's store up to date. Writes go one after another and each takes the
 * newest state, so the last state always ends up on the device, however many saves are asked for in a row.
 */
export class DocumentSaver {
  /** Is called when the device is full, and again only after all documents could be written. */
  static tellFull = () => {};

  /** Does other work on the device's store between two writes. */
  readonly inTurn = createKeepingTurns();
  private waiting: Promise<void> | null = null;

  constructor(
    private readonly key: string,
    private readonly text: () => string | Promise<string>,
  ) {}

  /**
   * Completes when this state or a newer one is written, which a full disk may put off for long. What a touch has
   * changed on the screen is drawn first.
   */
  save(): Promise<void> {
    if (this.waiting) return this.waiting;
    const turn = this.inTurn(() =>
      insist(async () => {
        await untilIdle();
        // What changes from now on may miss this write.
        if (this.waiting === turn) this.waiting = null;
        await this.write(await this.text());
      }),
    );
    this.waiting = turn;
    return turn;
  }

  /** Writes at once, if need be under another key. For work in turn only. */
  async write(text: string, key = this.key) {
    try {
      await keyValueStore.setItem(key, text);
      homeless.delete(this);
    } catch (error) {
      if (isFull(error)) {
        if (homeless.size === 0) DocumentSaver.tellFull();
        homeless.add(this);
      }
      throw error;
    }
  }
}
