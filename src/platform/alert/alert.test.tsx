import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { RootHost } from '#/components/ui/RootHost';
import { showAlert } from '#/platform/alert';
import { system } from '#/platform/system';
import { leaveApp, returnToApp } from '../../../test/appLife';

test.skipIf(system.isBrowser)('alerts wait until the app is in front, and come one after another', () => {
  render(<RootHost>{null}</RootHost>);
  const answers: string[] = [];
  const ask = (title: string) => {
    let takeBack = () => {};
    act(() => {
      takeBack = showAlert(title, '', [
        { text: 'Later', style: 'cancel', onPress: () => answers.push(`${title}: no`) },
        { text: 'Now', onPress: () => answers.push(`${title}: yes`) },
      ]);
    });
    return () => act(takeBack);
  };
  const shown = () => screen.queryAllByRole('heading').map(({ textContent }) => textContent);

  leaveApp();
  ask('Send again?');
  const takeBack = ask('Leave?');
  ask('Save?');
  expect(shown()).toEqual([]);
  takeBack();
  returnToApp();
  expect(shown()).toEqual(['Send again?']);
  // The system may have closed it meanwhile, which is no answer.
  leaveApp();
  returnToApp();
  expect(shown()).toEqual(['Send again?']);
  fireEvent.click(screen.getByRole('button', { name: 'Now' }));
  expect(shown()).toEqual(['Save?']);
  fireEvent.click(screen.getByRole('button', { name: 'Later' }));
  expect(answers).toEqual(['Send again?: yes', 'Save?: no']);
});
