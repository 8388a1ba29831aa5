import { act, fireEvent, render } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { CodeField, newCountdown } from './CodeField';

afterEach(() => vi.useRealTimers());

test('the countdown runs from 60 to 1, whatever else is drawn, and goes on where a left screen stopped', () => {
  vi.useFakeTimers();
  const countdown = newCountdown();
  const closeCountDown = vi.fn();
  const field = (countDownStarted: boolean, value = '') => (
    <CodeField
      t={(key) => key}
      value={value}
      onChangeText={() => {}}
      countdown={countdown}
      localState={{ countDownStarted, showSuccessfulMsg: false }}
      isSending={false}
      onSend={() => {}}
      closeCountDown={() => closeCountDown()}
    />
  );
  const pass = (seconds: number) => {
    for (let i = 0; i < seconds; i++) act(() => vi.advanceTimersByTime(1000));
  };

  const first = render(field(true));
  first.getByText('60 s');
  act(() => vi.advanceTimersByTime(600));
  first.rerender(field(true, '12'));
  act(() => vi.advanceTimersByTime(400));
  first.getByText('59 s');
  pass(19);
  first.unmount();
  pass(10);

  const second = render(field(true));
  second.getByText('40 s');
  pass(39);
  second.getByText('1 s');
  expect(closeCountDown).not.toHaveBeenCalled();
  pass(1);
  expect(closeCountDown).toHaveBeenCalledTimes(1);

  // The next code has a minute of its own.
  second.rerender(field(false));
  fireEvent.click(second.getByText('getCode'));
  second.rerender(field(true));
  second.getByText('60 s');
  // While another app is open, the clock goes on alone.
  vi.setSystemTime(Date.now() + 20_000);
  pass(1);
  second.getByText('39 s');
  vi.setSystemTime(Date.now() + 60_000);
  pass(1);
  expect(closeCountDown).toHaveBeenCalledTimes(2);
});
