import { act, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, test } from 'vitest';

import { FlatList } from './FlatList';
import { Text } from './Text';

const data = Array.from({ length: 200 }, (_, i) => `Row ${i}`);
let choose: (row: string) => void;

function Rows() {
  const [chosen, setChosen] = useState('Row 0');
  choose = setChosen;
  return (
    <FlatList
      data={data}
      keyExtractor={(row) => row}
      renderItem={({ item }) => <Text>{item === chosen ? `${item}, chosen` : item}</Text>}
    />
  );
}

test('draws only the first of many rows, and those anew when what is around them changes', () => {
  render(<Rows />);
  screen.getByText('Row 0, chosen');
  expect(screen.getAllByText(/^Row/).length).toBeLessThan(30);
  act(() => choose('Row 3'));
  screen.getByText('Row 0');
  screen.getByText('Row 3, chosen');
});
