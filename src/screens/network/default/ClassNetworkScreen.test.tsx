import { fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';

import { openScreen } from '../../../../test/openScreen';
import { ClassNetworkScreen } from './ClassNetworkScreen';

test('shows twenty members more at each press, until all are there', async () => {
  const students = Array.from({ length: 30 }, (_, i) => ({ englishName: `Student ${i}` }));
  const opened = await openScreen(ClassNetworkScreen, {
    navParams: { classId: 'a', title: 'Beginners' },
    answers: { '/mobile/network/default/loadscreenview': { networkDefault: { students } } },
  });
  const shown = () => opened.getAllByText(/^Student/).length;
  const more = () => fireEvent.click(opened.getByLabelText('查看更多'));
  expect(shown()).toBe(5);
  more();
  expect(shown()).toBe(25);
  more();
  expect(shown()).toBe(30);
  expect(opened.queryByLabelText('查看更多')).toBeNull();
});
