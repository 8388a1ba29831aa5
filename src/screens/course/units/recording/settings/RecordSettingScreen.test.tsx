import { fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { SessionActions } from '#/store/session/actions';
import { type Answers, openScreen, Refusal } from '../../../../../../test/openScreen';
import { levelOfRecordSetting } from './aids';
import { RecordSettingScreen } from './RecordSettingScreen';

const LOAD = '/mobile/me/usersetting/getrecordconfig';
const SAVE = '/mobile/me/usersetting/setrecordconfig';
const refuse = () => {
  throw new Refusal(5, 'Not today.');
};

const goBack = vi.fn();
const onClose = vi.fn();
beforeEach(() => {
  goBack.mockReset();
  onClose.mockReset();
  vi.spyOn(NavigationService, 'goBack').mockImplementation(goBack);
});

const isOn = () => screen.getAllByRole('switch').map((each) => each.getAttribute('aria-checked') === 'true');

async function open(answers: Answers, isOverlay = false) {
  const opened = await openScreen(
    ({ navigation }) => (
      <RecordSettingScreen navigation={navigation} onClose={isOverlay ? onClose : undefined} />
    ),
    { answers: { [SAVE]: null, ...answers } },
  );
  const press = async (...names: string[]) => {
    for (const name of names)
      fireEvent.click(screen.queryByRole('switch', { name }) ?? screen.getByText(name));
    await opened.settle();
  };
  const saved = () => opened.calls.filter(({ path }) => path === SAVE).map(({ fields }) => fields);
  return { ...opened, press, saved };
}

test.each([
  [0, undefined],
  [1, { showPinYin: 1, showTranslate: 1, playExample: 1 }],
  [2, { showPinYin: 1, showTranslate: 1 }],
  [3, { playExample: 1 }],
  [4, {}],
  [5, { showPinYin: 1, showTranslate: 1, continuousPlay: 1 }],
  [6, { playExample: 1, continuousPlay: 1 }],
])('level %i is that of %o', (level, setting) => {
  expect(levelOfRecordSetting(setting)).toBe(level);
});

test('speaking without a pause and the aids that need one switch each other off', async () => {
  const { press, saved } = await open({ [LOAD]: { showPinYin: true, showTranslate: 1, playExample: 1 } });
  screen.getByText('1');
  await press('Continuous Play');
  expect(isOn()).toEqual([true, false, false, true]);
  screen.getByText('5');
  await press('Show Translate');
  expect(isOn()).toEqual([true, true, false, false]);
  expect(saved()).toEqual([]);

  await press('Save');
  expect(saved()).toEqual([{ showPinYin: true, showTranslate: 1, playExample: 0, continuousPlay: 0 }]);
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('a service that tells nothing leaves what is usual, and what is switched back isn’t saved', async () => {
  const { press, saved } = await open({ [LOAD]: refuse });
  expect(isOn()).toEqual([true, false, false, false]);
  await press('Show PinYin', 'Show PinYin', 'Save');
  expect([saved(), goBack.mock.calls.length]).toEqual([[], 1]);
});

test('a run that shows the settings hears of a change only once it holds', async () => {
  let answer: () => unknown = refuse;
  const { press } = await open({ [LOAD]: {}, [SAVE]: () => answer() }, true);
  await press('Save');
  expect(onClose.mock.lastCall).toEqual([false]);
  await press('Show Translate', 'Save');
  screen.getByText('Not today.');
  expect(onClose.mock.lastCall).toEqual([false]);
  answer = () => null;
  await press('Save');
  expect(onClose.mock.lastCall).toEqual([true, 'Difficulty Changed']);
  expect(goBack).not.toHaveBeenCalled();
});

test('without a network the device keeps the setting, and owes it to the service', async () => {
  const append = vi.spyOn(BackgroundService, 'appendTask').mockReturnValue();
  const { press, saved, store } = await open({ [LOAD]: {} });
  store.dispatch(SessionActions.connectionChanged(false));
  await press('Continuous Play', 'Save');
  const setting = { showPinYin: 1, showTranslate: 0, playExample: 0, continuousPlay: 1 };
  expect(store.getState().offlineStorage.recordSetting).toEqual(setting);
  expect(append).toHaveBeenCalledWith(expect.objectContaining({ apiUrl: SAVE, jsonData: setting }));
  expect([saved(), goBack.mock.calls.length]).toEqual([[], 1]);
});
