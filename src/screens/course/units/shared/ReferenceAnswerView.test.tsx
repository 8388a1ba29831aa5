import { act, render, screen } from '@testing-library/react';
import { Image } from 'react-native';
import { expect, test, vi } from 'vitest';

import { ReferenceAnswerView } from './ReferenceAnswerView';

const picture = (name: string) => `https://school.test/${name}.png`;

test('an answer may be a text, a picture or both; a size that comes late belongs to the picture before', () => {
  const answers: Record<string, (width: number, height: number) => void> = {};
  vi.spyOn(Image, 'getSize').mockImplementation((url: string, answer) => {
    if (answer) answers[url] = answer;
  });
  const { container, rerender } = render(<ReferenceAnswerView />);
  expect(container.textContent).toBe('');
  rerender(<ReferenceAnswerView text="她是老师。" />);
  expect(container.textContent).toBe('Reference answer:她是老师。');

  const show = (name: string) => rerender(<ReferenceAnswerView image={picture(name)} maxImgWidth={300} />);
  const shown = () =>
    (screen.getByRole('button', { name: 'Enlarge the picture' }).firstElementChild as HTMLElement).style;
  show('old');
  show('new');
  act(() => answers[picture('old')]?.(200, 100));
  expect([shown().width, shown().height]).toEqual(['100%', '80px']);
  act(() => answers[picture('new')]?.(1200, 800));
  expect([shown().width, shown().aspectRatio]).toEqual(['300px', '1.5 / 1']);
});
