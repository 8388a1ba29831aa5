import { expect, test, vi } from 'vitest';

import { HUB_STATE, HubConnection } from './HubConnection';

test('a line that nobody answers is given up, also on phones that close none before it is open', async () => {
  const lines: Line[] = [];
  class Line {
    isOpen = false;
    onopen = () => {};
    onclose = () => {};
    constructor() {
      lines.push(this);
    }
    answer() {
      this.isOpen = true;
      this.onopen();
    }
    close() {
      if (!this.isOpen) return;
      this.isOpen = false;
      this.onclose();
    }
  }
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', Line);
  const negotiation = {
    ConnectionToken: 'a',
    KeepAliveTimeout: 20,
    DisconnectTimeout: 30,
    TransportConnectTimeout: 5,
  };
  vi.stubGlobal('fetch', async () => Response.json(negotiation));
  const connection = new HubConnection('https://school.test', {});
  const told = vi.fn();
  connection.error(told);
  const started = expect(connection.start()).rejects.toThrow('The line was lost.');
  await vi.advanceTimersByTimeAsync(10_000);
  await started;
  expect(told).toHaveBeenCalledOnce();
  expect(connection.state).toBe(HUB_STATE.disconnected);

  lines[0]?.answer();
  expect(lines.map(({ isOpen }) => isOpen)).toEqual([false]);
});
