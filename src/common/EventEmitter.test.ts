import { expect, test } from 'vitest';

import { EventEmitter } from './EventEmitter';

test('listeners may come and go while an event is told', () => {
  const emitter = new EventEmitter<{ said: [word: string] }>();
  const heard: string[] = [];
  const listen = (name: string) => emitter.on('said', (word) => heard.push(name + word));
  const stopFirst = emitter.on('said', () => {
    stopFirst();
    stopThird();
    listen('late');
  });
  listen('second');
  const stopThird = listen('third');
  emitter.emit('said', '1');
  emitter.emit('said', '2');
  expect(heard).toEqual(['second1', 'second2', 'late2']);
});
