import { expect, test } from 'vitest';

import {
  convertCamelCaseKeysToSnakeCase,
  convertCamelCaseKeysToUpperSnakeCase,
  convertSnakeCaseKeysToCamelCase,
} from './keyCase';

test.each([
  // key, camel, snake, upper snake
  ['user_id', 'userId', 'user_id', 'USER_ID'],
  ['clientOS', 'clientOs', 'client_os', 'CLIENT_OS'],
  ['apiEndPoint', 'apiEndPoint', 'api_end_point', 'API_END_POINT'],
  ['JSONData', 'jsonData', 'json_data', 'JSON_DATA'],
  ['unit_2_code', 'unit2Code', 'unit_2_code', 'UNIT_2_CODE'],
  ['option2Text', 'option2Text', 'option_2_text', 'OPTION_2_TEXT'],
  ['_id', 'id', 'id', 'ID'],
  ['你好', '你好', '你好', '你好'],
  ['word_你好', 'word你好', 'word_你好', 'WORD_你好'],
])('the key %s', (key, camel, snake, upperSnake) => {
  expect(convertSnakeCaseKeysToCamelCase({ [key]: 1 })).toEqual({ [camel]: 1 });
  expect(convertCamelCaseKeysToSnakeCase({ [key]: 1 })).toEqual({ [snake]: 1 });
  expect(convertCamelCaseKeysToUpperSnakeCase({ [key]: 1 })).toEqual({ [upperSnake]: 1 });
});

test('converts at every depth, keeps other values and leaves the input as it was', () => {
  const date = new Date(0);
  const input = { unit_list: [{ unit_id: 'a_b' }, null, [{ is_done: true }]], made_at: date };
  const converted = convertSnakeCaseKeysToCamelCase<{ madeAt: Date }>(input);
  expect(converted).toEqual({ unitList: [{ unitId: 'a_b' }, null, [{ isDone: true }]], madeAt: date });
  expect(converted.madeAt).toBe(date);
  expect(input).toHaveProperty('unit_list.0.unit_id');
  expect(convertSnakeCaseKeysToCamelCase('a_b')).toBe('a_b');
});
