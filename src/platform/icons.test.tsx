import { render, screen } from '@testing-library/react';
import { Component } from 'react';
import { test, vi } from 'vitest';

import { Icon } from './icons';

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
