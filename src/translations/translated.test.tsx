import { act, render, screen } from '@testing-library/react';
import { Component, createRef } from 'react';
import type { WithTranslation } from 'react-i18next';
import { expect, test } from 'vitest';

import { createTranslation } from './createTranslation';
import { translated } from './translated';

const resources = {
  en: {
    a: {
      plain: 'Plain',
      onlyEnglish: 'English',
      'ends in a blank ': 'Until ',
      'hi {{name}}': 'Hello {{name}}!\nBye',
      count: '{{count}} of {{total}}',
      silent: 'Not silent',
      'dots.and/slashes!': 'Dots',
      reference: 'See $t(plain)',
    },
    'b.c': { plain: 'Other' },
  },
  zh: { a: { plain: '普通', silent: '' } },
};

test.each([
  ['en', 'a:plain', {}, 'Plain'],
  ['en', 'b.c:plain', {}, 'Other'],
  ['en', 'a:ends in a blank ', {}, 'Until '],
  ['en', 'a:dots.and/slashes!', {}, 'Dots'],
  [
    'en',
    'a:hi {{name}}',
    { name: '<b> & $& $t(a:plain) {{count}}' },
    'Hello <b> & $& $t(a:plain) {{count}}!\nBye',
  ],
  ['en', 'a:hi {{name}}', { name: undefined }, 'Hello !\nBye'],
  ['en', 'a:count', { count: 1, total: 0 }, '1 of 0'],
  ['en', 'a:reference', {}, 'See $t(plain)'],
  // what no table holds comes back whole
  ['en', 'plain', {}, 'plain'],
  ['en', 'a:missing', {}, 'a:missing'],
  ['en', 'Error: no room ', {}, 'Error: no room '],
  ['en', 'x:y:z. $t(a:plain) {{name}}', {}, 'x:y:z. $t(a:plain) {{name}}'],
  // the language, then English
  ['zh-CN', 'a:plain', {}, '普通'],
  ['zh', 'a:onlyEnglish', {}, 'English'],
  ['zh', 'a:silent', {}, ''],
  ['fr', 'a:plain', {}, 'Plain'],
])('in %s, %j with %j reads %j', (language, key, values, text) => {
  expect(createTranslation(resources, language).t(key, values)).toBe(text);
});

class View extends Component<WithTranslation & { mark: string }> {
  open = () => `open ${this.props.mark}`;
  override render() {
    return `${this.props.t('plain')}${this.props.mark} ${this.props.t('b.c:plain')}`;
  }
}
const Bound = translated('a', View);

test('a bound class reads its own table, follows the language and can be reached by its parent', async () => {
  const i18n = createTranslation(resources, 'en');
  const ref = createRef<View>();
  render(<Bound ref={ref} mark="!" />);
  expect(screen.getByText('Plain! Other')).toBeTruthy();
  expect(ref.current?.open()).toBe('open !');
  await act(() => i18n.changeLanguage('zh'));
  expect(screen.getByText('普通! Other')).toBeTruthy();
});
