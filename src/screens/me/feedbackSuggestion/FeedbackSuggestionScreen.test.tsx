import { fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';

import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { FeedbackSuggestionScreen } from './FeedbackSuggestionScreen';

test('says what is missing, sends the rest as it was typed, and keeps it when that fails', async () => {
  await i18n.changeLanguage('en');
  const path = '/mobile/me/feedbacksuggestion/savefeedbacksuggestion';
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
