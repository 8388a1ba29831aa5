import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';

import { BottomInputRoot } from '#/components/ui/BottomInputRoot';
import { RootHost } from '#/components/ui/RootHost';
import { BottomPopInput } from './BottomPopInput';
import { BottomPopInputInstance } from './BottomPopInputInstance';
import { PYIMEManager } from './PYIMEManager';

type Props = Parameters<typeof BottomPopInput>[0];

/** A field that notes what it tells, in the order of telling. */
function openScreen(props: Props = {}) {
  vi.useFakeTimers();
  const told: string[] = [];
  const note = (name: string) => (text?: string) => told.push([name, text].filter(Boolean).join(' '));
  const field = createRef<BottomPopInput>();
  const draw = (changed: Props) => (
    <RootHost>
      <BottomInputRoot>
        <BottomPopInput
          ref={field}
          onOpen={note('open')}
          onChangeText={note('change')}
          submitCallback={note('submit')}
          closeCallback={note('close')}
          onBlur={note('blur')}
          inputProps={{ onSubmitEditing: note('return') }}
          {...props}
          {...changed}
        />
      </BottomInputRoot>
    </RootHost>
  );
  const { rerender } = render(draw({}));
  return { told, field, change: (changed: Props) => rerender(draw(changed)) };
}

const pass = (time: number) => act(() => vi.advanceTimersByTime(time));
const type = (text: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value: text } });

test.each([
  ['sent', () => fireEvent.click(screen.getByRole('button', { name: 'Send' })), ['submit nǐ']],
  ['left by the back key', () => fireEvent.keyUp(window, { key: 'Escape' }), []],
])('what was typed comes back when it is %s, with its tones', (_, end, first) => {
  const { told } = openScreen({ inputPinyinMode: true });
  fireEvent.click(screen.getByText('Please Input'));
  pass(500);
  expect(document.activeElement).toBe(screen.getByRole('textbox'));
  type('ni3');
  end();
  expect(told).toEqual(['open', 'change nǐ', ...first, 'close nǐ', 'blur']);
  pass(500);
  expect(screen.queryByRole('textbox')).toBeNull();
  screen.getByText('nǐ');
});

test.each([
  [1, 'nǐ', ['return nǐ', 'change nǐ', 'submit nǐ', 'close nǐ', 'blur']],
  [2, 'ni3', []],
])('with %i as its rows, the return key sends the text or not', (initialRowCount, text, sent) => {
  const { told } = openScreen({ initialRowCount, inputPinyinMode: true });
  fireEvent.click(screen.getByText('Please Input'));
  pass(500);
  type('ni3');
  const field = screen.getByRole<HTMLTextAreaElement>('textbox');
  // The browser adds the line break unless it is told not to.
  expect(fireEvent.keyDown(field, { key: 'Enter' })).toBe(sent.length === 0);
  expect(told).toEqual(['open', ...sent]);
  pass(100);
  expect(field.value).toBe(text);
});

test('a return key that is held a little longer neither sends what it has opened nor opens again what it has sent', () => {
  const { told } = openScreen({ defaultValue: '你好' });
  const shown = screen.getByText('你好');
  fireEvent.keyDown(shown, { key: 'Enter' });
  fireEvent.click(shown);
  pass(500);
  const field = screen.getByRole('textbox');
  fireEvent.keyDown(field, { key: 'Enter', repeat: true });
  expect(told).toEqual(['open']);
  fireEvent.keyDown(field, { key: 'Enter' });
  expect(told).toContain('submit 你好');
  // The browser presses a button anew with each repeated key, unless it is told not to.
  expect(fireEvent.keyDown(shown, { key: 'Enter', repeat: true })).toBe(false);
});

test('the field shows what its owner gives, until somebody writes', () => {
  const { told, change } = openScreen({ defaultValue: 'ni3', inputPinyinMode: true });
  fireEvent.click(screen.getByText('nǐ'));
  type('wo3');
  act(BottomPopInputInstance.hide);
  change({ placeholder: 'new' });
  screen.getByText('wǒ');
  change({ defaultValue: 'ta1', value: 'hao3' });
  screen.getByText('hǎo');
  change({ defaultValue: 'ta1', value: '' });
  screen.getByText('hǎo');
  change({ defaultValue: 'ta1', value: '', disabled: true });
  told.length = 0;
  fireEvent.click(screen.getByText('hǎo'));
  pass(500);
  expect(told).toEqual([]);
});

test('who opens the sheet while another one waits for it ends that one first', () => {
  const { told, field } = openScreen();
  act(() => field.current?._openRB());
  pass(500);
  type('one');
  const openCallback = vi.fn();
  act(() => BottomPopInputInstance.show({ value: 'two', openCallback }));
  expect(told).toEqual(['open', 'change one', 'close one', 'blur']);
  expect(openCallback).toHaveBeenCalledOnce();
  expect(screen.getByRole<HTMLTextAreaElement>('textbox').value).toBe('two');
});

test('fields are kept in view by others again once the sheet has stayed closed', () => {
  const manager = vi.spyOn(PYIMEManager, 'setIQKeyboardManagerEnabled');
  const { field } = openScreen();
  act(() => field.current?._openRB());
  act(BottomPopInputInstance.hide);
  pass(99);
  act(() => field.current?._openRB());
  pass(1000);
  expect(manager.mock.calls).toEqual([[false], [false]]);
  act(BottomPopInputInstance.hide);
  pass(100);
  expect(manager).toHaveBeenLastCalledWith(true);
});
