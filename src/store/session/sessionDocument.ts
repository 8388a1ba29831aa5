import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { StorageEngine } from '#/common/StorageEngine';
import { createKeepingTurns } from '#/common/utils/turns';
import { secrets } from '#/platform/secrets';
import type { Authorization, SessionState } from './types';

type StoredSession = Partial<SessionState>;
/** What opens the service to whoever reads it; it lies apart, in the device's secure store. */
type Tokens = { own?: Authorization | null; administrator?: Authorization | null };

const getKey = () => AppConfig.SESSION_STORAGE_KEY;

async function write({ authorization, superAdminBackupData: backup, ...session }: StoredSession) {
  const tokens: Tokens = { own: authorization, administrator: backup?.authorization };
  // The tokens first: without their document they are worthless, and the next start removes them.
  await secrets.write(getKey(), JSON.stringify(tokens));
  await StorageEngine(getKey()).save({
    ...session,
    // The network belongs to the moment.
    isConnected: undefined,
    superAdminBackupData: backup && { ...backup, authorization: undefined },
  });
}

async function read(): Promise<StoredSession> {
  const [stored, secret] = await Promise.all([
    StorageEngine(getKey()).load<StoredSession>(),
    secrets.read(getKey()),
  ]);
  const tokens: Tokens = JSON.parse(secret ?? '{}');
  const backup = stored.superAdminBackupData;
  const authorization = stored.authorization ?? tokens.own;
  const session = {
    ...stored,
    ...(authorization && { authorization }),
    ...(backup && {
      superAdminBackupData: {
        ...backup,
        authorization: backup.authorization ?? tokens.administrator ?? null,
      },
    }),
  };
  // Earlier versions of the app kept the tokens in the document. The session holds even if they can't be moved.
  if (stored.authorization || backup?.authorization) sessionDocument.save(session);
  return session;
}

/** A sign-out right after a save leaves nothing behind. */
const inTurn = createKeepingTurns();

/** The session as the device keeps it. Whoever saves or removes it needn't wait; failures are logged. */
export const sessionDocument = {
  save(session: StoredSession) {
    inTurn(() => write(session)).catch(Logger.log);
  },

  remove() {
    inTurn(async () => {
      await StorageEngine(getKey()).delete();
      await secrets.remove(getKey());
    }).catch(Logger.log);
  },

  /** Completes once the saves and removals so far have ended. */
  kept: () => inTurn(async () => {}),

  /**
   * An empty record when the device keeps none. A text that can't be read as a session is removed; the operation fails
   * when the device's store does.
   */
  load: (): Promise<StoredSession> =>
    inTurn(read).catch((error) => {
      if (!(error instanceof SyntaxError)) throw error;
      sessionDocument.remove();
      return {};
    }),
};
