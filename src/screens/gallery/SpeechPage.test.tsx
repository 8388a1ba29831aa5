import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { SpeechPage } from './SpeechPage';

test('shows what a marked text says and how a heard sentence is judged', async () => {
  render(<SpeechPage />);
  await screen.findByLabelText('Mark-up');
  const type = (label: string, value: string) =>
    fireEvent.change(screen.getByLabelText(label), { target: { value } });

  type('Mark-up', String.raw`\h{银行}有\n{2|两}个\i{门@窗}`);
  expect(screen.getByText('háng')).toBeTruthy();
  expect(screen.getByText('银行有两个门')).toBeTruthy();
  expect(screen.getByText('accepts 门 or 窗')).toBeTruthy();

  type('Reference', '你好。');
  type('Heard', '你');
  expect(screen.getByText('50')).toBeTruthy();
  expect(screen.getByText('Not passed')).toBeTruthy();
  type('Heard', '你好');
  expect(screen.getByText('Passed')).toBeTruthy();
});
