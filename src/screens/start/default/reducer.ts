import { AppConfig } from '#/common/AppConfig';
import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { StorageEngine } from '#/common/StorageEngine';
import { defineScreen } from '#/store/defineScreen';

/** What the device keeps for the app, whoever is signed in. */
export type AppRecord = { isAppIntroductionViewed?: boolean };

const storage = () => StorageEngine(AppConfig.STORAGE_KEY);

async function markIntroductionViewed() {
  const record = await storage()
    .load<AppRecord>()
    .catch((error): AppRecord => {
      // A text that nobody can read would otherwise bring the introduction back for ever.
      if (error instanceof SyntaxError) return {};
      throw error;
    });
  await storage().save({ ...record, isAppIntroductionViewed: true });
  return { isAppIntroductionViewed: true };
}

/** A step that asks the device instead of the service. */
const onDevice =
  <Data>(work: () => Promise<Data>) =>
  (_: undefined, onSuccess: (data: Data) => void, onFailure: (error: ApiError) => void) =>
    void work().then(onSuccess, onFailure);

const readRecord = onDevice(() => storage().load<AppRecord>());
const endIntroduction = onDevice(markIntroductionViewed);

export const start = defineScreen(
  NamespaceRegistry.screens.default,
  { isAppIntroductionViewed: false },
  {
    steps: {
      loadAppStorage: { call: readRecord },
      viewAppIntroduction: {
        call: endIntroduction,
        success: (_, record) => record,
        // Where nothing can be noted, the app begins all the same.
        failure: () => ({ isAppIntroductionViewed: true }),
      },
    },
  },
);
