import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { late } from '#/common/late';
import { LateScreen } from './LateScreen';
import type { Navigation } from './NavigationService';

const { load } = vi.hoisted(() => ({ load: vi.fn() }));
vi.mock('./areas', () => {
  const area = late(load);
  return { areaOf: () => area };
});

test('a screen whose script fails to come can be asked for again', async () => {
  load.mockRejectedValueOnce(new Error('Loading module failed'));
  load.mockResolvedValueOnce({ screens: { 'screens.me.about': () => () => 'Version 2' } });
  const navigation = { state: { key: 'about', routeName: 'screens.me.about' } } as Navigation;
  const view = render(<LateScreen navigation={navigation} />);
  fireEvent.click(await screen.findByRole('button', { name: 'Reload' }));
  await screen.findByText('Version 2');

  view.unmount();
  render(<LateScreen navigation={navigation} />);
  screen.getByText('Version 2');
  expect(load).toHaveBeenCalledTimes(2);
});
