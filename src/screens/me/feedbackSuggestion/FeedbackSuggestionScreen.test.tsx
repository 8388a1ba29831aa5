import { fireEvent } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';

import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { FeedbackSuggestionScreen } from './FeedbackSuggestionScreen';

const path = '/mobile/me/feedbacksuggestion/savefeedbacksuggestion';
beforeEach(() => i18n.changeLanguage('en'));

test('says what is missing, sends the rest as it was typed, and keeps it when that fails', async () => {
  const refuse = () => {
    throw new Refusal(5, 'Full.');
  };
  const opened = await openScreen(FeedbackSuggestionScreen, { answers: { [path]: refuse } });
  const type = (label: RegExp, value: string) =>
    fireEvent.change(opened.getByLabelText(label), { target: { value } });
  const submit = async () => {
    fireEvent.click(opened.getByText('Submit'));
    fireEvent.click(opened.getByText('Submit'));
    await opened.settle();
  };
  type(/^Title/, ' Hello ');
  type(/^Content/, '  \n');
  await submit();
  opened.getByText('The content is required');
  expect(opened.queryByText('The title is required')).toBeNull();

  type(/^Content/, 'More songs!\n');
  expect(opened.queryByText('The content is required')).toBeNull();
  await submit();
  opened.getByText('Failed to save feedback suggestions. Reason: Full. Code:5');
  const saveVO = { userId: 'student', title: ' Hello ', content: 'More songs!\n' };
  await submit();
  expect(opened.calls).toEqual([
    { path, fields: { saveVO } },
    { path, fields: { saveVO } },
  ]);
});

test('what is refused once the form was left stands in it again, for its writer and once', async () => {
  const visit = async (userId: string, act?: 'type' | 'send') => {
    const refuse = () => {
      throw new Refusal(5, 'Full.');
    };
    const opened = await openScreen(FeedbackSuggestionScreen, { userId, answers: { [path]: refuse } });
    const fields = opened.getAllByRole('textbox') as HTMLTextAreaElement[];
    const found = fields.map(({ value }) => value);
    if (act) for (const field of fields) fireEvent.change(field, { target: { value: 'More songs!' } });
    if (act === 'send') fireEvent.click(opened.getByText('Submit'));
    opened.unmount();
    await opened.settle();
    return found;
  };
  const nothing = ['', ''];
  await visit('student', 'type');
  expect(await visit('student', 'send')).toEqual(nothing);
  expect(await visit('student2')).toEqual(nothing);
  expect(await visit('student')).toEqual(['More songs!', 'More songs!']);
  expect(await visit('student')).toEqual(nothing);
});

test('what is refused while something else is written waits until that is sent', async () => {
  let refuse = (_: unknown) => {};
  const late = new Promise((_, reject) => {
    refuse = reject;
  });
  const write = async (value: string, answer: unknown) => {
    const opened = await openScreen(FeedbackSuggestionScreen, { answers: { [path]: answer } });
    const fields = opened.getAllByRole('textbox') as HTMLTextAreaElement[];
    const [found] = fields.map((field) => field.value);
    for (const field of fields) fireEvent.change(field, { target: { value } });
    const send = async () => {
      fireEvent.click(opened.getByText('Submit'));
      await opened.settle();
      opened.unmount();
    };
    return { ...opened, found, send };
  };
  const songs = await write('More songs!', () => late);
  await songs.send();
  const games = await write('Fewer games!', null);
  refuse(new Refusal(5, 'Full.'));
  await games.settle();
  await games.send();
  expect((await write('', null)).found).toBe('More songs!');
});
