import { fireEvent, render } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';

import type { Day } from '#/common/utils/days';
import { DateField } from './DateField';

const onPick = vi.fn();

function Form() {
  const [day, setDay] = useState<Day>();
  const pick = (next: Day) => {
    onPick(next);
    setDay(next);
  };
  return <DateField label="Deadline" first="2026-03-10" last="2030-12-31" day={day} onPick={pick} />;
}

test('takes no day that is half typed or beyond the limits, and keeps the one before', () => {
  const { getByLabelText, getByText } = render(<Form />);
  const field = getByLabelText('Deadline') as HTMLInputElement;
  // As Chromium sends them while somebody types.
  for (const value of ['0002-01-01', '0203-01-01', '2030-01-01', '', '2026-03-09', '2031-01-01'])
    fireEvent.change(field, { target: { value } });
  expect(onPick.mock.calls).toEqual([['2030-01-01']]);
  getByText('2030/1/1');
  fireEvent.blur(field);
  expect(field.value).toBe('2030-01-01');
});
