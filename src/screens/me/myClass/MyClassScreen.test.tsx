import { act } from '@testing-library/react';
import { expect, test } from 'vitest';

import { NotificationActions } from '#/store/notification/actions';
import { i18n } from '#/translations';
import { openScreen } from '../../../../test/openScreen';
import { MyClassScreen } from './MyClassScreen';

test('a new class joins the list at once, and only once', async () => {
  await i18n.changeLanguage('en');
  let load = (_: unknown) => {};
  const answer = () =>
    new Promise((resolve) => {
      load = resolve;
    });
  const opened = await openScreen(MyClassScreen, { answers: { '/mobile/me/class/list': answer } });
  const join = (id: string, name: string) =>
    act(() => void opened.store.dispatch(NotificationActions.receivedNewClass({ id, name })));
  join('a', 'Early');
  load({ classes: [{ id: 'a', name: 'Beginners', teacherName: 'Lin Yue', numOfStudents: 2 }] });
  await opened.settle();
  join('a', 'Again');
  join('b', 'Readers');
  opened.getByText('Lin Yue · Students Count: 2');
  opened.getByText('Readers');
  expect(opened.queryByText(/Early|Again/)).toBeNull();
});
