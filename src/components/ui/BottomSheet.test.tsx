import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { BottomSheet } from './BottomSheet';
import { RootHost } from './RootHost';

test('a sheet whose handle was touched rests where it was', async () => {
  const nothing = () => {};
  render(
    <RootHost>
      <BottomSheet stage="open" height={300} tallHeight={500} hasHandle onBack={nothing} onGone={nothing}>
        <p>tea</p>
      </BottomSheet>
    </RootHost>,
  );
  const handle = screen.getByText('tea').previousElementSibling as Element;
  // Without motion it gets paler the lower it is.
  const look = () => {
    const { height, opacity } = handle.parentElement?.parentElement?.style ?? {};
    return { height, opacity };
  };
  await expect.poll(look).toEqual({ height: '300px', opacity: '1' });
  const touches = [{ target: handle, identifier: 0, pageX: 5, pageY: 5 }];
  fireEvent.touchStart(handle, { touches, changedTouches: touches });
  expect(look()).toEqual({ height: '500px', opacity: '1' });
  // After a touch that has moved, the next test's mouse is none that a browser makes of a finger.
  fireEvent.touchMove(handle, { touches, changedTouches: touches });
  fireEvent.touchEnd(handle, { touches: [], changedTouches: touches });
  await expect.poll(look).toEqual({ height: '300px', opacity: '1' });
});
