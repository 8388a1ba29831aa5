import '#/assemble';

import { act, fireEvent, render, screen } from '@testing-library/react';
import { type ComponentProps, createRef } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { sound } from '#/components/media/sound';
import { soundTurn } from '#/components/media/soundTurn';
import { NavigationService } from '#/navigation/NavigationService';
import { alerts } from '#/platform/alert/alerts';
import { permissions } from '#/platform/permissions';
import type { RecognitionResult } from '#/services/speech/types';
import { allowMicrophone, speak } from '../../../test/allowMicrophone';
import { leaveApp, returnToApp } from '../../../test/appLife';
import { hearSounds } from '../../../test/hearSounds';
import { SpeechTestBox } from './SpeechTestBox';

const settle = () => act(() => new Promise<void>((done) => void setTimeout(done, 5)));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const isOff = (name: string) => screen.getByRole('button', { name }).ariaDisabled === 'true';

let recorded: string[];
let sounds: ReturnType<typeof hearSounds>;
beforeEach(() => {
  sound.stop();
  recorded = allowMicrophone();
  sounds = hearSounds();
});

async function open(props: ComponentProps<typeof SpeechTestBox> = {}) {
  const told: string[] = [];
  const box = createRef<SpeechTestBox>();
  const tell = (name: string) => () => void told.push(name);
  const view = render(
    <SpeechTestBox
      ref={box}
      onStartRecord={tell('start')}
      onRecordTimeout={tell('timeout')}
      onEndRecord={() => {
        told.push('end');
        box.current?.getLastWavFilePath((path) => told.push(`${recorded.includes(path) && 'complete'}`));
      }}
      onRawTestResultCallBack={tell('result')}
      onError={(error) => told.push(error.message)}
      {...props}
    />,
  );
  await settle();
  return { ...view, told };
}

test('records, and lets the student compare with the model', async () => {
  const { told } = await open({ audioPath: '~/fs/model.mp3' });
  expect(isOff('My recording')).toBe(true);
  await speak();
  expect(told).toEqual(['start', 'end', 'complete']);

  press('My recording');
  expect(sounds.started).toHaveLength(1);
  // What loads may never come.
  await vi.waitFor(() => expect([isOff('Record'), isOff('Play')]).toEqual([false, true]));
  sounds.load();
  expect([isOff('Record'), isOff('Play')]).toEqual([true, true]);
  press('Stop');
  press('Play');
  expect(sounds.playing).toEqual(['model.mp3']);
});

test('a model that has to be heard to its end can’t be cut off by speaking, though it is late', async () => {
  await open({ audioPath: '~/fs/model.mp3', onAudioEnd: vi.fn() });
  expect(isOff('Record')).toBe(false);
  press('Play');
  await act(() => new Promise<void>((done) => void setTimeout(done, 300)));
  expect(isOff('Record')).toBe(true);
});

test('what sounds, such as an article, is not recorded', async () => {
  await open();
  const silenced = vi.fn();
  soundTurn.take(silenced);
  press('Record');
  expect(silenced).toHaveBeenCalled();
});

test('a recording ends at its limit', async () => {
  const { told } = await open({ maxRecordLimit: 20 });
  press('Record');
  await vi.waitFor(() => expect(told).toEqual(['start', 'timeout', 'end', 'complete']));
});

test('a recording ends with its screen, which hears no more of it', async () => {
  const { told, unmount } = await open();
  press('Record');
  await settle();
  unmount();
  await vi.waitFor(() => expect(recorded).toHaveLength(1));
  expect(told).toEqual(['start']);
});

test.each([
  ['right', { passed: true, accuracyScore: 99.6 }, '100'],
  ['nearly right', { passed: false, accuracyScore: 60 }, '60'],
  ['wrong', { passed: false, accuracyScore: 59.9 }, ''],
])('what was said was %s', async (_, response, shown) => {
  const judged = vi.fn().mockResolvedValue(response as RecognitionResult);
  const { told } = await open({ enableSpeechRecognize: true, customRecognizeFileFunction: judged });
  await speak();
  expect(told).toEqual(['start', 'end', 'complete', 'result']);
  expect(judged).toHaveBeenCalledWith(recorded[0]);
  const own = screen.getByRole('button', { name: 'My recording' });
  expect(own.textContent?.replace(/\p{Co}/gu, '')).toBe(shown);
});

test('only the latest recording counts', async () => {
  let fail = (_: Error) => {};
  const judged = vi
    .fn<(file: string) => Promise<RecognitionResult>>()
    .mockReturnValueOnce(new Promise((_, reject) => (fail = reject)))
    .mockRejectedValueOnce(new Error('Nothing was heard.'));
  const { told } = await open({ enableSpeechRecognize: true, customRecognizeFileFunction: judged });
  await speak();
  await speak();
  fail(new Error('Too late.'));
  await settle();
  expect(told.slice(-1)).toEqual(['Nothing was heard.']);
  expect(told).not.toContain('Too late.');
});

test('tells when the app leaves the foreground while the student speaks, and only then', async () => {
  const stopped = vi.fn((stop: () => void) => stop());
  const { told } = await open({ backgroundStopRecordCallback: stopped });
  leaveApp();
  returnToApp();
  expect(stopped).not.toHaveBeenCalled();
  press('Record');
  await settle();
  leaveApp();
  await settle();
  expect(told).toEqual(['start', 'end', 'complete']);
});

test('what is heard beneath another screen doesn’t count', async () => {
  const dropped = vi.fn();
  const { told } = await open({ onDropRecord: dropped });
  press('Record');
  await settle();
  act(() => NavigationService.goTo([NamespaceRegistry.screens.conversation.list]));
  await settle();
  expect([recorded.length, dropped.mock.calls.length, told]).toEqual([1, 1, ['start']]);
  expect([isOff('Record'), isOff('My recording')]).toEqual([false, true]);
});

test('who stays without the microphone is asked for it again when he wants to record', async () => {
  vi.mocked(permissions.request).mockResolvedValueOnce({ camera: true, microphone: false });
  const ask = vi.spyOn(alerts, 'show');
  const { told } = await open();
  // In a browser "OK" leaves him on the page.
  act(() => alerts.answer(ask.mock.lastCall?.[0].buttons.at(-1)));
  press('Record');
  // A second tap doesn't ask a second time.
  press('Record');
  await speak();
  expect(permissions.request).toHaveBeenCalledTimes(2);
  expect(told).toEqual(['start', 'end', 'complete']);
});

test('what is only to be read can still be heard', async () => {
  await open({ readonly: true, initUserWavPath: '~/fs/mine.wav' });
  expect(isOff('Record')).toBe(true);
  press('My recording');
  expect(sounds.playing).toEqual(['mine.wav']);
});
