import { cleanup, configure } from '@testing-library/react';
import { IDBFactory } from 'fake-indexeddb';
import { afterEach, expect, vi } from 'vitest';
import { WebSocket } from 'ws';

vi.resetModules();
/** On a busy computer a second is soon over. */
const PATIENCE = 10_000;
configure({ asyncUtilTimeout: PATIENCE });
globalThis.indexedDB = new IDBFactory();

/** The one of the stand-in for the browser fails in Node. A lost line is told by its end, as in a browser. */
class Socket extends WebSocket {
  constructor(...given: ConstructorParameters<typeof WebSocket>) {
    super(...given);
    this.on('error', () => {});
  }
}
globalThis.WebSocket = Socket as never;

// Nothing sounds here. A test that wants to hear something calls `hearSounds`.
Object.assign(HTMLMediaElement.prototype, { load() {}, pause() {}, play: async () => {} });

declare global {
  var isSetUp: true | undefined;
}
// One process runs many files. This is for all of them.
if (!globalThis.isSetUp) {
  globalThis.isSetUp = true;
  const { waitFor } = vi;
  vi.waitFor = (check, limit = PATIENCE) => waitFor(check, limit);
  // Nothing is laid out here, but each look at a style would work out anew where the edges of all boxes lie.
  const { insertRule } = CSSStyleSheet.prototype;
  const EDGES = /(?<=[{;])(border|margin|padding|flex-basis|flex-shrink):[^;}]*;?/g;
  CSSStyleSheet.prototype.insertRule = function (rule, at) {
    return insertRule.call(this, rule.replace(EDGES, ''), at);
  };
}

/** Errors that the app has caught and only reported. A test that wants one spies on `Logger.log`. */
const caught: unknown[] = [];
// The same for all instances of the app that a test starts.
vi.mock('#/common/Logger', async (importOriginal) => {
  const module = await importOriginal<typeof import('#/common/Logger')>();
  module.Logger.listen((message) => message instanceof Error && caught.push(message));
  return module;
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  localStorage.clear();
  expect(caught.splice(0)).toEqual([]);
});
