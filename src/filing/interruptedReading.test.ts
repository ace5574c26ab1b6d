import { expect, it, vi } from 'vitest';
import type { InFlightTask } from '@/app/inFlight/inFlight';
import { tellInterruptedReading } from './interruptedReading';

const { shown, info } = vi.hoisted(() => ({ shown: [] as string[], info: { prefilledFieldsCount: 0 } }));
vi.mock('@/platform/toast', () => ({
  toast: { show: ({ text }: { text: string }) => shown.push(text), whenBack: (run: () => void) => run() },
}));
vi.mock('@/services/storage', () => ({ retrieveData: async () => null, storeData: async () => {} }));
vi.mock('./functions/prefill', () => ({ PREFILLED: 'Imported.' }));
vi.mock('./intermediary/filingInfo', () => ({ readFilingInfo: async () => info }));
vi.mock('./sendFilingRequest', () => ({ sendFilingRequest: vi.fn() }));

const HOUR = 3_600_000;

it.each([
  ['the data have arrived', 0, 12, HOUR, /^Data: Imported\.$/],
  ['nothing has arrived', 0, 0, HOUR, /^Data: Nothing new was imported\.$/],
  ['they may still arrive', 0, 0, 0, /^Data may not be in your tax return yet/],
  ['the same data may have arrived again', 12, 12, HOUR, /^Data may not be in your tax return yet/],
])('tells what came of an import that was interrupted: %s', async (_, before, after, passed, told) => {
  shown.length = 0;
  info.prefilledFieldsCount = after;
  const about = { name: 'Data', prefill: { ay: 2023, entity: 0, before } };
  const task: InFlightTask<'reading'> = { id: '1', run: '', kind: 'reading', at: Date.now() - passed, about };
  await tellInterruptedReading(task);
  expect(shown).toEqual([expect.stringMatching(told)]);
});
