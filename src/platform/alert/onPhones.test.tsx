import { act, fireEvent, render, screen } from '@testing-library/react';
import { Alert } from 'react-native';
import { expect, test, vi } from 'vitest';

import { RootHost } from '#/components/ui/RootHost';
import { leaveApp, returnToApp } from '../../../test/appLife';
import { Alert as PhoneAlert } from '../../../test/phone/Alert';
import { showAlert } from './index.native';

test('alerts wait until the app is in front, and come one after another', () => {
  vi.spyOn(Alert, 'alert').mockImplementation(PhoneAlert.alert as typeof Alert.alert);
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
