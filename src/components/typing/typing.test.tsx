import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';

import { Layer, ScreenIsShown } from '#/components/ui/Layer';
import { RootHost } from '#/components/ui/RootHost';
import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import { keyboard } from '#/platform/keyboard';
import { keyboardRoom } from './keyboardRoom';
import { PYIMEManager } from './PYIMEManager';
import { useInputMethod } from './useInputMethod';

beforeEach(() => {
  PYIMEManager.enableIME(true);
  PYIMEManager.enableRadical(true);
});

function openField(props: TextInputProps) {
  render(<TextInput aria-label="field" {...props} />, { wrapper: RootHost });
  const field = screen.getByRole<HTMLInputElement>('textbox');
  act(() => field.focus());
  return field;
}

const type = (field: HTMLInputElement, text: string) => fireEvent.change(field, { target: { value: text } });

test.each([
  ['held by its owner', { value: 'nihao' }],
  ['without a value', { defaultValue: 'ni' }],
])('a picked word stands in a field %s', async (_, props) => {
  const onChangeText = vi.fn();
  const field = openField({ ...props, onChangeText });
  if (!('value' in props)) type(field, 'nihao');
  const word = await screen.findByText('你好');
  // Else the browser would take the focus from the field, and an exercise would hand in "nihao".
  expect(fireEvent.mouseDown(word)).toBe(false);
  fireEvent.click(word);
  expect(onChangeText).toHaveBeenLastCalledWith('你好');
  if (!('value' in props)) expect(field.value).toBe('你好');
});

test('what another input method is at work on gets no words, unless it composes all that is typed', async () => {
  const field = openField({ defaultValue: '' });
  const compose = (data: string) =>
    fireEvent.input(field, { data, isComposing: true, target: { value: data } });
  compose('wo');
  const agent = vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (Linux; Android 14)');
  compose('ni');
  await screen.findByText('你');
  expect(screen.queryByText('我')).toBeNull();
  agent.mockRestore();
  compose('wo');
  await waitFor(() => expect(screen.queryByText('你')).toBeNull());
  expect(screen.queryByText('我')).toBeNull();
});

function CodeInLayer() {
  const [code, setCode] = useState('1256');
  return (
    <Layer visible label="code" onBack={() => {}}>
      <TextInput value={code} onChangeText={(text) => setCode(text.slice(0, 6))} />
    </Layer>
  );
}

test('in a layer, too, the caret stays where one types, and the owner has the last word', () => {
  render(<CodeInLayer />, { wrapper: RootHost });
  const field = screen.getByRole<HTMLInputElement>('textbox');
  const typeAt = (caret: number, text: string) => {
    field.setRangeText(text, caret, caret, 'end');
    fireEvent.input(field);
  };
  typeAt(2, '34');
  expect([field.value, field.selectionStart]).toEqual(['123456', 4]);
  typeAt(6, '7');
  expect(field.value).toBe('123456');
});

test('letters that a word doesn’t stand for stay, and lead on', async () => {
  const field = openField({ defaultValue: '我' });
  type(field, '我nihao');
  fireEvent.click(await screen.findByText('你'));
  expect(field.value).toBe('我你hao');
  fireEvent.click(await screen.findByText('好'));
  expect(field.value).toBe('我你好');
  fireEvent.click(screen.getByText('Radical'));
  fireEvent.click(screen.getByText('丨'));
  expect(field.value).toBe('我你好丨');
  fireEvent.click(screen.getByText('Radical'));
  expect(screen.queryByText('丨')).toBeNull();
});

test('the blanks between and behind typed words go with the choice, the one before them stays', async () => {
  const field = openField({ defaultValue: '' });
  for (const [picked, text] of [
    ['茶', '我 xihuan he 茶'],
    ['喜欢喝茶', '我 喜欢喝茶'],
  ] as const) {
    type(field, '我 xihuan he cha ');
    fireEvent.click(await screen.findByText(picked));
    expect(field.value).toBe(text);
  }
});

test('a radical stands in the place of the words that are selected', () => {
  const field = openField({ defaultValue: '我很好' });
  field.setSelectionRange(1, 2);
  fireEvent.mouseUp(field);
  fireEvent.click(screen.getByText('Radical'));
  fireEvent.click(screen.getByText('丨'));
  fireEvent.click(screen.getByText('丿'));
  expect(field.value).toBe('我丨丿好');
  fireEvent.click(screen.getByText('Radical'));
});

test.each([
  ['a small', 315, 80],
  ['a larger', 407, 160],
])('on %s phone the radicals leave the field its room', (_, top, height) => {
  keyboardRoom.keyboardShown({ top, height: 253 });
  expect(PYIMEManager.radicalViewHeight()).toBe(height);
  keyboardRoom.keyboardHidden();
});

test('who comes to a text of several lines writes on at its end', async () => {
  const field = openField({ multiline: true, defaultValue: '我hao' });
  expect(field.selectionStart).toBe(4);
  fireEvent.select(field);
  fireEvent.click(await screen.findByText('好'));
  expect(field.value).toBe('我好');
});

test.each<[string, TextInputProps, boolean]>([
  ['a plain field', {}, true],
  ['a number', { keyboardType: 'number-pad' }, false],
  ['an address', { inputMode: 'email' }, false],
  ['a field with its own candidates', { customIMECandidates: true }, false],
])('%s has the bar or not, and never while the method is off', (_, props, shows) => {
  openField(props);
  expect(screen.queryByText('Radical') !== null).toBe(shows);
  act(() => PYIMEManager.enableIME(false));
  expect(screen.queryByText('Radical')).toBeNull();
});

test('who changes to another keyboard types on above its bar, and who closes it leaves the field', () => {
  vi.useFakeTimers();
  const show = vi.spyOn(keyboard, 'onShow').mockReturnValue(() => {});
  const hide = vi.spyOn(keyboard, 'onHide').mockReturnValue(() => {});
  openField({});
  const comes = () => show.mock.lastCall?.[0]({ top: 400, height: 300 });
  const goes = () => hide.mock.lastCall?.[0]();
  const place = [comes, goes, comes, goes].map((change, i) => {
    act(change);
    act(() => vi.advanceTimersByTime(i === 1 ? 300 : 1000));
    return [PYIMEManager.currentFocusInput() !== null, keyboardRoom.bar.get()];
  });
  const bar = PYIMEManager.editBarHeight();
  expect(place).toEqual([
    [true, bar],
    [true, 0],
    [true, bar],
    [false, 0],
  ]);
});

function ExercisePage() {
  useInputMethod();
  return null;
}

test('the method is on for a page of exercises as long as that is seen', () => {
  PYIMEManager.enableIME(false);
  const draw = (isShown: boolean) => (
    <ScreenIsShown value={isShown}>
      <ExercisePage />
    </ScreenIsShown>
  );
  const { rerender, unmount } = render(draw(true));
  const seen = [true, false, true].map((isShown) => {
    rerender(draw(isShown));
    return PYIMEManager.isIMEEnabled();
  });
  unmount();
  expect([...seen, PYIMEManager.isIMEEnabled()]).toEqual([true, false, true, false]);
});

test('a page that doesn’t scroll goes up as a whole for a field at its lower edge, until that is left', () => {
  vi.useFakeTimers();
  PYIMEManager.setIQKeyboardManagerEnabled(true);
  const frame = { top: window.innerHeight - 40, height: 40 } as DOMRect;
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockReturnValue(frame);
  const field = openField({});
  const pass = (time: number) => act(() => vi.advanceTimersByTime(time));
  const shift = () => field.closest<HTMLElement>('[style*=translateY]')?.style.transform;
  expect(shift()).toBe('translateY(0px)');
  pass(500);
  expect(shift()).toBe('translateY(-44px)');
  act(() => field.blur());
  // A button that is being pressed stays under the finger.
  pass(200);
  expect(shift()).toBe('translateY(-44px)');
  pass(200);
  expect(shift()).toBe('translateY(0px)');
});
