import { fireEvent } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { SessionHelper } from '#/store/session/SessionHelper';
import { i18n } from '#/translations';
import { openScreen } from '../../../../test/openScreen';
import { HomeworkUnitScreen } from './HomeworkUnitScreen';

test('the store of the device follows a report and a restart', async () => {
  await i18n.changeLanguage('en');
  vi.spyOn(SessionHelper, 'isNetworkConnected').mockReturnValue(true);
  vi.spyOn(OfflineDataLoader, 'loadData').mockImplementation((_, onSuccess) => onSuccess({}));
  vi.spyOn(OfflineDataLoader, 'getData').mockImplementation((_, __, onSuccess) => onSuccess({}));
  const ids = { userHomeworkId: 'u', homeworkId: 'h' };
  const unit = (id: string) => ({ ...ids, userHomeworkUnitId: id, homeworkUnitId: id, unitType: 'A4' });
  const opened = await openScreen(HomeworkUnitScreen, {
    navParams: { ...ids, homeworkAssignmentId: 'a', type: 0 },
    answers: {
      '/mobile/homework/unit/loadscreenview': {
        userHomeworkDetails: { ...ids, status: 0, units: [unit('1'), unit('2')] },
      },
      '/mobile/homework/unit/updateunitresult': ({ unitResult, ...unitIds }: { unitResult: object }) => ({
        ...unitIds,
        ...unitResult,
        endOn: 'today',
      }),
      '/mobile/homework/unit/restart': {},
    },
  });
  await opened.settle();
  opened.getByText('Progress:1/2');
  const press = async (name: string) => {
    fireEvent.click(opened.getByText(name));
    await opened.settle();
  };
  const stored = () => {
    const { screens, offlineStorage } = opened.store.getState();
    const { endedUnitCount } = screens['screens.homework.homeworkunit'] as { endedUnitCount: number };
    return [endedUnitCount, offlineStorage.userHomeworks.u?.units[0]?.endOn];
  };
  await press('report');
  expect(stored()).toEqual([1, 'today']);
  await press('restart');
  expect(stored()).toEqual([0, null]);
  await press('report');
  await press('Continue');
  opened.getByText('Progress:2/2');
});
