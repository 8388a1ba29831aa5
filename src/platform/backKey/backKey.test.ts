import { expect, test } from 'vitest';

import { backKey } from '#/platform/backKey';
import { system } from '#/platform/system';

test.runIf(system.isBrowser)(
  'where one press uses up all places, the next one reaches the app again if that has answered',
  async () => {
    let isAnswered = true;
    const stop = backKey.onPress(() => isAnswered);
    const place = () => history.state?.place ?? 0;
    const press = async () => {
      const pressed = new Promise((done) => addEventListener('popstate', done, { once: true }));
      history.go(-place());
      await pressed;
      return place();
    };
    // It would be lost with the page.
    const typed = document.body.appendChild(document.createElement('input'));
    Object.assign(typed, { placeholder: 'Name', value: 'Li' });
    dispatchEvent(new Event('pointerup'));
    expect(await press()).toBe(5);
    isAnswered = false;
    expect(await press()).toBe(0);
    typed.remove();
    stop();
  },
);
