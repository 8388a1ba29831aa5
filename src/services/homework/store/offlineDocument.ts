import type { UnknownAction } from 'redux';

import { OFFLINE_STORAGE_KEY } from '#/common/Constants';
import { DocumentSaver, jsonText, loadDocument } from '#/common/DocumentSaver';
import { Logger } from '#/common/Logger';
import { StorageEngine } from '#/common/StorageEngine';
import { keyValueStore } from '#/platform/keyValueStore';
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

/**
 * The store's document on the device. It belongs to one user; when somebody else signs in, it is set aside and
 * that user's own takes its place.
 */
class OfflineDocumentKeeper {
  private userId: string | null = null;
  private setAside: string[] = [];
  /** The newest state that may be written. */
  private state: OfflineStorageState = INITIAL_STATE;
  private isRead = false;
  private reading: Promise<OfflineDocument> | null = null;
  /** What happened before the document was read. */
  private early: UnknownAction[] = [];
  private readonly saver = new DocumentSaver(OFFLINE_STORAGE_KEY, async () => {
    await this.makeTexts();
    return this.text();
  });

  /** Saves the state after an action; while the document isn't read yet, keeps the action for it. */
  save(action: UnknownAction, state: OfflineStorageState) {
    if (!this.isRead) {
      if (action.type !== Types.CHANGE_USER) this.early.push(action);
      return;
    }
    this.state = state;
    void this.saver.save();
  }

  /** Whether the document has been read, so that what happens now is written. */
  get isOpen() {
    return this.isRead;
  }

  /** Whose homework the store holds: the user who is signed in, or was last. */
  get owner() {
    return this.userId;
  }

  /** Writes all that has happened so far. */
  write(): Promise<void> {
    return this.saver.save();
  }

  /** Reads the document of the user who is signed in, or the latest one while nobody is. */
  read(getState: () => RootState): Promise<OfflineDocument> {
    this.reading ??= this.saver
      .inTurn(() => this.readFor(getState().session.userId))
      .finally(() => {
        this.reading = null;
      });
    return this.reading;
  }

  /** What the store holds from now on: the document just read, with what has happened meanwhile. */
  take(stored: OfflineDocument, getState: () => RootState): OfflineDocument {
    const { userHomeworks, recordSetting } = this.isRead
      ? getState().offlineStorage
      : this.early.reduce(reducer, { ...INITIAL_STATE, ...stored });
    this.isRead = true;
    this.early = [];
    return { userHomeworks, recordSetting };
  }

  /** Opens another user's document, if another user has signed in. */
  async changeUser(dispatch: AppDispatch, getState: () => RootState) {
    const { userId } = getState().session;
    if (!this.isRead || !userId || userId === this.userId) return;
    if (!this.userId) {
      this.userId = userId;
      void this.saver.save();
      return;
    }
    this.isRead = false;
    dispatch({ type: Types.CHANGE_USER });
    try {
      const stored = await this.saver.inTurn(() => this.exchange(this.userId ?? '', this.text(), userId));
      dispatch({ type: Types.CHANGE_USER, data: this.take(stored, getState) });
    } catch (error) {
      // The last user's homework found no other place. Until the next start nothing is written over it.
      Logger.log(error);
    }
  }

  /** Removes what other users left on the device. */
  clear() {
    const gone = this.setAside;
    this.setAside = [];
    void this.saver
      .inTurn(() => Promise.all(gone.map((userId) => StorageEngine(OFFLINE_STORAGE_KEY + userId).delete())))
      .catch(Logger.log);
  }

  private async readFor(userId: string | null): Promise<OfflineDocument> {
    const {
      userId: owner,
      setAside = [],
      ...stored
    } = await loadDocument<StoredDocument>(OFFLINE_STORAGE_KEY);
    this.setAside = setAside;
    this.userId = owner ?? userId;
    if (!owner || !userId || owner === userId) return stored;

    return this.exchange(owner, JSON.stringify(stored), userId);
  }

  /** Sets the last user's document aside and gives the next one's. */
  private async exchange(owner: string, text: string, userId: string): Promise<OfflineDocument> {
    await keyValueStore.setItem(OFFLINE_STORAGE_KEY + owner, text);
    this.setAside = [...new Set([...this.setAside, owner])];
    this.userId = userId;
    return loadDocument<OfflineDocument>(OFFLINE_STORAGE_KEY + userId).catch((error) => {
      Logger.log(error);
      return {};
    });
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
