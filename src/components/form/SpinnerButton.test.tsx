import { fireEvent, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { SpinnerButton } from './SpinnerButton';

const red = { backgroundColor: 'rgb(255, 0, 0)' };

test.each([
  ['keeps its colour at rest', red, false, true],
  ['loses one that stands alone while it waits', red, true, false],
  ['keeps one from a list', [{ margin: 1 }, red], true, true],
])('a button %s', (_, style, isLoading, isRed) => {
  const onPress = vi.fn();
  const { getByRole } = render(
    <SpinnerButton title="Send" style={style} isLoading={isLoading} onPress={onPress} />,
  );
  const button = getByRole('button');
  expect(getComputedStyle(button).backgroundColor === red.backgroundColor).toBe(isRed);
  fireEvent.click(button);
  expect(onPress).toHaveBeenCalledTimes(isLoading ? 0 : 1);
});
