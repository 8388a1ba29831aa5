import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { RootHost } from '#/components/ui/RootHost';
import { drawOnPage } from '../../../test/drawOnPage';
import type { SaveImage } from './drawings';
import { WriteInput } from './WriteInput';

type Sent = { id: string; picture: string; answer: Parameters<SaveImage>[2] };

/** A field, what it sends and what it tells. */
function open(value?: string) {
  vi.useFakeTimers();
  const sent: Sent[] = [];
  const told: string[] = [];
  const { unmount } = render(
    <WriteInput
      value={value}
      onSaveImage={(id, picture, answer) => sent.push({ id, picture, answer })}
      onChangeText={(text) => told.push(text)}
    />,
    { wrapper: RootHost },
  );
  const press = (name: string, place = 0) => {
    fireEvent.click(screen.getAllByRole('button', { name })[place] as HTMLElement);
    act(() => vi.advanceTimersByTime(500));
  };
  return {
    told,
    press,
    unmount,
    sent: (place: number) => sent[place] as Sent,
    /** On the page that is open. */
    draw(picture: string) {
      drawOnPage(picture);
      press('Save');
    },
    pictures: () => screen.queryAllByRole('button', { name: 'Draw again' }).length,
  };
}

test('the answer names the drawings that have arrived, in their order', () => {
  const { press, draw, sent, told, pictures } = open();
  press('Hand Write');
  press('Save');
  screen.getByText('Please draw something first!');
  draw('one');
  press('Edit');
  draw('two');
  expect([pictures(), told]).toEqual([2, []]);
  expect([sent(0).id, sent(1).id].join()).toMatch(/^\d+,\d+$/);
  act(() => sent(1).answer({ virtualPath: 'p2' }));
  act(() => sent(0).answer({ virtualPath: 'p1' }));
  press('Remove the drawing');
  press('Remove the drawing');
  expect(told).toEqual(['@files@p2', '@files@p1|p2', '@files@p2', '']);
});

test('earlier drawings can be drawn anew, each in its place', () => {
  const { press, draw, sent, told } = open('@files@p1|p2');
  press('Draw again');
  draw('one');
  press('Edit');
  draw('three');
  act(() => sent(1).answer({ virtualPath: 'p3' }));
  act(() => sent(0).answer({ virtualPath: 'new' }));
  expect(told).toEqual(['@files@p2|p3', '@files@new|p2|p3']);
});

test.each([
  ['fails', {}],
  ['arrives late', { virtualPath: 'old' }],
])('a drawing that was replaced changes nothing when it %s', (_, late) => {
  const { press, draw, sent, told, pictures } = open();
  press('Hand Write');
  draw('one');
  press('Draw again');
  draw('two');
  expect(sent(1)).toMatchObject({ id: sent(0).id, picture: 'two' });
  act(() => sent(0).answer(late));
  act(() => sent(1).answer({ virtualPath: 'new' }));
  act(() => sent(0).answer(late));
  expect([pictures(), told]).toEqual([1, ['@files@new']]);
});

test('a drawing that can’t be sent goes, unless the field has gone before', () => {
  const { press, draw, sent, told, pictures, unmount } = open();
  press('Hand Write');
  draw('one');
  act(() => sent(0).answer({ error: 'full' }));
  expect([pictures(), told]).toEqual([0, ['']]);
  press('Hand Write');
  draw('two');
  unmount();
  sent(1).answer({ virtualPath: 'p' });
  expect(told).toEqual(['']);
});
