import { expect, test, vi } from 'vitest';

import { appLife } from '#/platform/appLife';
import type { AppState } from '#/platform/appLife/types';
import { openFilm, openSound } from '#/platform/player';
import { system } from '#/platform/system';
import { hearSounds } from '../../../test/hearSounds';
import type { Phone } from '../../../test/phone/phone';

const URL = 'https://school.test/tea.mp3';

test.each([
  ['sound', openSound],
  ['film', openFilm],
])('a %s that is closed ignores whatever is asked of it', (_, open) => {
  const sounds = hearSounds();
  const player = open(URL, {});
  player.play();
  player.close();
  player.pause();
  player.seek(1);
  player.setRate(2);
  player.setMuted(true);
  player.setVolume(0.5);
  player.play();
  player.close();
  expect(sounds.playing).toEqual([]);
});

// Safari lets no other begin without a touch.
test.runIf(system.isBrowser)(
  'a sound that follows another has its player, which that no longer reaches',
  () => {
    const sounds = hearSounds();
    const before = openSound(URL);
    before.close();
    const made = vi.spyOn(globalThis, 'Audio');
    const next = openSound('https://school.test/fish.mp3');
    next.play();
    before.pause();
    expect([made.mock.calls.length, sounds.playing]).toEqual([0, ['fish.mp3']]);
    next.close();
  },
);

test.runIf(system.os === 'ios')(
  'during a call an iPhone plays nothing, says so, and doesn’t begin later',
  () => {
    vi.useFakeTimers();
    let turn = (_: AppState) => {};
    vi.spyOn(appLife, 'onChange').mockImplementation((listener) => {
      turn = listener;
      return () => {};
    });
    const sounds = hearSounds();
    const onSilenced = vi.fn();
    const player = openSound(URL, { onSilenced });
    const { call } = globalThis.phone as Phone;
    call.isOn = true;
    player.play();
    expect(onSilenced).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(onSilenced).toHaveBeenCalledOnce();
    call.isOn = false;
    turn('active');
    expect(sounds.playing).toEqual([]);
    player.play();
    expect(sounds.playing).toEqual(['tea.mp3']);
  },
);
