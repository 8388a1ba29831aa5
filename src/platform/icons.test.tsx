import { render, screen } from '@testing-library/react';
import { Component } from 'react';
import { expect, test, vi } from 'vitest';

import { system } from '#/platform/system';
import { fetchIcons, Icon } from './icons';

const { loadAsync } = vi.hoisted(() => ({ loadAsync: vi.fn() }));
vi.mock('expo-font', () => ({ loadAsync }));
vi.mock('expo-asset', () => ({ Asset: { fromModule: () => ({ uri: '/font.ttf' }) } }));

vi.mock('@expo/vector-icons/Ionicons', () => ({
  default: class extends Component {
    override state = { fontIsLoaded: false };
    override async componentDidMount() {
      throw new Error('12000ms timeout exceeded');
    }
    override render() {
      return this.state.fontIsLoaded ? 'glyph' : null;
    }
  },
}));

test('an icon is drawn though its font takes longer than the library waits', async () => {
  render(<Icon name="add" />);
  await screen.findByText('glyph');
});

test.runIf(system.isBrowser)('a browser fetches font after font, then adds all at once', async () => {
  const steps: string[] = [];
  vi.stubGlobal('fetch', async () => {
    steps.push('asks');
    return { blob: async () => void steps.push('has come') };
  });
  loadAsync.mockImplementation(async () => void steps.push('added'));
  await fetchIcons();
  expect(steps.join()).toMatch(/^(asks,has come,){2,}added$/);
});
