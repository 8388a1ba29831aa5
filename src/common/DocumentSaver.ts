import { keyValueStore } from '#/platform/keyValueStore';
import { Logger } from './Logger';
import { StorageEngine } from './StorageEngine';
import { createKeepingTurns } from './utils/turns';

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

/**
 * Reads a document. When the device's store itself fails, it is asked once more: what follows a failed read is
 * a new document in place of the old one.
 */
export async function loadDocument<T>(key: string): Promise<T> {
  try {
    return await StorageEngine(key).load<T>();
  } catch (error) {
    if (error instanceof SyntaxError) throw error;
    return StorageEngine(key).load<T>();
  }
}

/**
 * Keeps one large document of the device's store up to date. Writes go one after another and each takes the
 * newest state, so the last state always ends up on the device, however many saves are asked for in a row.
 */
export class DocumentSaver {
  /** Does other work on the device's store between two writes. */
  readonly inTurn = createKeepingTurns();
  private waiting: Promise<void> | null = null;

  constructor(
    private readonly key: string,
    private readonly text: () => string | Promise<string>,
  ) {}

  /** Completes when this state or a newer one is written. A write that fails is logged; the next one repairs it. */
  save(): Promise<void> {
    this.waiting ??= this.inTurn(async () => {
      this.waiting = null;
      await keyValueStore.setItem(this.key, await this.text());
    }).catch(Logger.log);
    return this.waiting;
  }
}
