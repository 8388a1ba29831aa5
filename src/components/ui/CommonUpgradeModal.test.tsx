import { render, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';

import { NOTIFIED_VERSION_STORAGE_KEY } from '#/common/Constants';
import { keyValueStore } from '#/platform/keyValueStore';
import { system } from '#/platform/system';
import { CommonUpgradeModal } from './CommonUpgradeModal';
import { RootHost } from './RootHost';
import { upgradeCheck } from './upgradeCheck';

const later = (milliseconds: number) => new Promise((done) => void setTimeout(done, milliseconds));
const getAnnounced = () => keyValueStore.getItem(NOTIFIED_VERSION_STORAGE_KEY);
const link = 'https://school.test/app';

test('offers each newer version once, however it is announced', async () => {
  const inAnswer = (latestVersion: string) => ({
    [`${system.os}App`]: { latestVersion, downloadLink: link },
  });
  const inSettings = (LATEST_VERSION: string) => ({
    [`${system.os.toUpperCase()}_APP`]: { LATEST_VERSION, DOWNLOAD_LINK: link },
  });
  upgradeCheck(inAnswer('2.0.5'));
  await later(220);
  // Nobody could have seen it.
  expect(await getAnnounced()).toBeNull();

  const { findByText, getByText, queryByText } = render(<CommonUpgradeModal />, { wrapper: RootHost });
  upgradeCheck(inAnswer('2.0.4'));
  upgradeCheck({
    [system.os === 'ios' ? 'androidApp' : 'iosApp']: { latestVersion: '9.0.0', downloadLink: link },
  });
  await later(250);
  expect(await getAnnounced()).toBeNull();

  upgradeCheck(inAnswer('2.0.5'));
  await findByText('There is update available:2.0.5');
  expect(await getAnnounced()).toBe('"2.0.5"');
  getByText('Cancel').click();
  await waitFor(() => expect(queryByText('Upgrade')).toBeNull());

  upgradeCheck(inSettings('2.0.5'));
  await later(250);
  expect(queryByText('Upgrade')).toBeNull();
  upgradeCheck(inSettings('2.0.10'));
  await findByText('There is update available:2.0.10');
});
