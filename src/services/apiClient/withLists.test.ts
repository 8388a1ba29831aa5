import { expect, test } from 'vitest';

import { withLists } from './withLists';

type Book = { title?: string | null; units: string[] };
type Answer = { books: Book[]; details: { mails: string[] }; plan?: { days: number[] } | null };

test.each<[string, unknown, unknown]>([
  ['nothing', null, { books: [], details: { mails: [] } }],
  [
    'null for each list',
    { books: [{ title: null, units: null }], details: { mails: null }, plan: { days: null } },
    { books: [{ title: null, units: [] }], details: { mails: [] }, plan: { days: [] } },
  ],
  [
    'null for a record that may be missing',
    { books: null, details: null, plan: null },
    { books: [], details: { mails: [] }, plan: null },
  ],
  [
    'lists',
    { books: [{ units: ['a'] }], details: { mails: ['b'] }, plan: { days: [1] } },
    { books: [{ units: ['a'] }], details: { mails: ['b'] }, plan: { days: [1] } },
  ],
])('an answer with %s', (_, sent, read) => {
  let taken: unknown;
  const [take] = withLists<Answer>(
    [(answer) => (taken = answer), () => {}],
    'books',
    'books.units',
    'details.mails',
    'plan?.days',
  );
  take(sent);
  expect(taken).toEqual(read);
});

test('an answer that is a list itself', () => {
  let taken: unknown;
  const [take] = withLists<string[]>([(answer) => (taken = answer), () => {}]);
  take(null);
  expect(taken).toEqual([]);
});
