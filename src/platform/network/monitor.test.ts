import { expect, it, vi } from 'vitest';
import { createMonitor } from './monitor';

it('waits for the first real report, since a phone that does not know yet is not offline', async () => {
  const listener = vi.fn();
  let report: (connected: boolean | null) => void = () => undefined;
  const monitor = createMonitor((given) => {
    report = given;
  });
  monitor.onChange(listener);
  const settled = monitor.settled();
  for (const connected of [null, true, null]) report(connected);
  expect(await settled).toBe('online');
  expect(listener.mock.calls).toEqual([['online']]);
});
