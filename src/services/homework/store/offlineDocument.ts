import type { UnknownAction } from 'redux';

import { OFFLINE_STORAGE_KEY } from '#/common/Constants';
import { DocumentSaver, jsonText, loadDocument } from '#/common/DocumentSaver';
import { Logger } from '#/common/Logger';
import { StorageEngine } from '#/common/StorageEngine';
import { insist } from '#/common/utils/waiting';
import type { AppDispatch, RootState } from '#/store/types';
import { OfflineStorageActionTypes as Types } from './actionTypes';
import { INITIAL_STATE, reducer } from './reducer';
import type { OfflineDocument, OfflineStorageState } from './types';

type StoredDocument = OfflineDocument & {
  /** Whose homework it is. */
  userId?: string | null;
  /** The users whose documents lie beside this one, each under the key followed by the user's id. */
  setAside?: string[];
};

/** In milliseconds: less than a frame. */
const LONGEST_STEP = 8;

/** What the state that is read can't take over: it is from before. */
const PASSED: string[] = [Types.CHANGE_USER, Types.LOAD_STORAGE_FAILURE];

/**
 * The store's document on the device. It belongs to one user; when somebody else signs in, it is set aside and
 * that user's own takes its place.
 */
class OfflineDocumentKeeper {
  private userId: string | null = null;
  /** Who has signed in while no homework, or another user's, was read. */
  private next: string | null = null;
  private setAside: string[] = [];
  /** The newest state that may be written. */
  private state: OfflineStorageState = INITIAL_STATE;
  /** What the document on the device holds, or will once it can be written. Unknown when its user has changed. */
  private kept: OfflineDocument = {};
  private isRead = false;
  private reading: Promise<OfflineDocument> | null = null;
  /** What has happened since the store was emptied and before the document was read. */
  private early: UnknownAction[] = [];
  private readonly saver = new DocumentSaver(OFFLINE_STORAGE_KEY, async () => {
    await this.makeTexts();
    return this.text();
  });

  /** Saves the state after an action; while the document isn't read yet, keeps the action for it. */
  save(action: UnknownAction, state: OfflineStorageState) {
    if (!this.isRead) {
      if (!PASSED.includes(action.type)) this.early.push(action);
      return;
    }
    this.state = state;
    const { userHomeworks, recordSetting } = state;
    if (userHomeworks === this.kept.userHomeworks && recordSetting === this.kept.recordSetting) return;
    this.kept = { userHomeworks, recordSetting };
    void this.saver.save();
  }

  /** Whether the document has been read, so that what happens now is written. */
  get isOpen() {
    return this.isRead;
  }

  /** Whose homework the store holds: the user who is signed in, or was last. */
  get owner() {
    return this.next ?? this.userId;
  }

  /** Completes when all that has happened so far is on the device. Only while the document is open. */
  write(): Promise<void> {
    return this.saver.save();
  }

  /** Reads the document of the user who is signed in, or the latest one while nobody is. */
  read(): Promise<OfflineDocument> {
    return this.isRead ? Promise.resolve({}) : this.share(() => this.saver.inTurn(() => this.readFirst()));
  }

  /** What the store holds from now on: the document just read, with what has happened meanwhile. */
  take(stored: OfflineDocument, getState: () => RootState): OfflineDocument {
    // What the service didn't know was once kept all the same, as a homework without an id.
    delete stored.userHomeworks?.undefined;
    const { userHomeworks, recordSetting } = this.isRead
      ? getState().offlineStorage
      : this.early.reduce(reducer, { ...INITIAL_STATE, ...stored });
    this.isRead = true;
    this.next = null;
    this.early = [];
    return { userHomeworks, recordSetting };
  }

  /** Opens another user's document, if another user has signed in. Until then the store is empty. */
  async changeUser(dispatch: AppDispatch, getState: () => RootState) {
    const { userId } = getState().session;
    const { owner, isRead } = this;
    if (!userId || userId === owner) return;
    if (!owner) {
      if (!isRead) this.next = userId;
      else {
        this.userId = userId;
        void this.saver.save();
      }
      return;
    }
    this.next = userId;
    this.isRead = false;
    this.early = [];
    dispatch({ type: Types.CHANGE_USER });
    // Otherwise whoever is reading brings the newest user's homework.
    if (!isRead) return;
    const stored = await this.share(() => insist(() => this.saver.inTurn(() => this.exchange(this.text()))));
    dispatch({ type: Types.CHANGE_USER, data: this.take(stored, getState) });
  }

  /** Removes what other users left on the device. The user's own goes with `CLEAR_DATA`, which has to follow. */
  clearOthers() {
    this.kept = {};
    const gone = this.setAside;
    this.setAside = [];
    void this.saver
      .inTurn(() => Promise.all(gone.map((userId) => StorageEngine(OFFLINE_STORAGE_KEY + userId).delete())))
      .catch(Logger.log);
  }

  private share(read: () => Promise<OfflineDocument>): Promise<OfflineDocument> {
    this.reading ??= read().finally(() => {
      this.reading = null;
    });
    return this.reading;
  }

  private async readFirst(): Promise<OfflineDocument> {
    const {
      userId = null,
      setAside = [],
      ...stored
    } = await loadDocument<StoredDocument>(OFFLINE_STORAGE_KEY);
    this.setAside = setAside;
    this.userId = userId ?? this.next;
    if (userId && this.next && userId !== this.next) return this.exchange(JSON.stringify(stored));
    const read = { ...INITIAL_STATE, ...stored };
    // An owner whom it doesn't name yet has to be written.
    if (userId === this.userId) this.kept = read;
    return read;
  }

  /** Sets the last user's document aside and gives the next one's. */
  private async exchange(text: string): Promise<OfflineDocument> {
    this.kept = {};
    await this.saver.write(text, OFFLINE_STORAGE_KEY + this.userId);
    this.setAside = [...new Set([...this.setAside, this.userId ?? ''])];
    for (;;) {
      const { next } = this;
      const stored = await loadDocument<OfflineDocument>(OFFLINE_STORAGE_KEY + next);
      if (next !== this.next) continue;
      this.userId = next;
      return stored;
    }
  }

  /** Makes the texts of all homework that has changed, a few at a time: touches are answered in between. */
  private async makeTexts() {
    let start = Date.now();
    for (const homework of Object.values(this.state.userHomeworks)) {
      jsonText(homework);
      if (Date.now() - start < LONGEST_STEP) continue;
      await new Promise((done) => setTimeout(done));
      start = Date.now();
    }
  }

  private text(): string {
    const { userHomeworks, recordSetting } = this.state;
    const homeworks = Object.entries(userHomeworks).map(
      ([id, homework]) => `${JSON.stringify(id)}:${jsonText(homework)}`,
    );
    const rest = JSON.stringify({ userId: this.userId, setAside: this.setAside, recordSetting });
    return `{"userHomeworks":{${homeworks.join()}},${rest.slice(1)}`;
  }
}

export const offlineDocument = new OfflineDocumentKeeper();
