import { afterEach, beforeEach, expect, it, vi } from 'vitest';

const kept = new Map<string, string>();
vi.mock('@/services/storage', () => ({
  retrieveData: async (key: string) => kept.get(key) ?? null,
  storeData: async (key: string, value: string) => kept.set(key, value),
  removeItem: async (key: string) => kept.delete(key),
}));

/** The module after the app has been started again. */
async function started() {
  vi.resetModules();
  const { MandatoryActionsUtils } = await import('./mandatoryActions');
  await MandatoryActionsUtils.loadActionViewedCountToInMemory();
  return MandatoryActionsUtils;
}

beforeEach(() => {
  kept.clear();
  vi.useFakeTimers({ now: new Date(2026, 2, 10) });
});
afterEach(() => {
  vi.useRealTimers();
});

it('shows a card only so many times a month, however often the app is started', async () => {
  const first = await started();
  expect(first.canShowMandatoryAction('KYC', 2)).toBe(true);
  await first.updateActionViewedCountByKey('KYC');
  const second = await started();
  expect(second.canShowMandatoryAction('KYC', 2)).toBe(true);
  await second.updateActionViewedCountByKey('KYC');
  // The card has reached its limit, but stays until the next start.
  expect(second.canShowMandatoryAction('KYC', 2)).toBe(true);
  const third = await started();
  expect(third.canShowMandatoryAction('KYC', 2)).toBe(false);
  expect(third.canShowMandatoryAction('BANK', 2)).toBe(true);
  vi.setSystemTime(new Date(2026, 3, 1));
  expect((await started()).canShowMandatoryAction('KYC', 2)).toBe(true);
});

it('does not count the views of a user who has signed out for the next one', async () => {
  const actions = await started();
  const { endSession } = await import('@/services/sessionSpan');
  for (const _view of [1, 2]) await actions.updateActionViewedCountByKey('KYC');
  kept.clear();
  endSession();
  await actions.loadActionViewedCountToInMemory();
  expect(actions.canShowMandatoryAction('KYC', 2)).toBe(true);
});

it('starts to count again in a new month, also if a card is seen before the stored count was read', async () => {
  kept.set('MANDATORY_ACTION', JSON.stringify({ key: 'KYC', count: 2, month: 1, year: 2026 }));
  vi.resetModules();
  const { MandatoryActionsUtils } = await import('./mandatoryActions');
  const reading = MandatoryActionsUtils.loadActionViewedCountToInMemory();
  await Promise.all([MandatoryActionsUtils.updateActionViewedCountByKey('KYC'), reading]);
  expect(JSON.parse(kept.get('MANDATORY_ACTION') ?? '')).toMatchObject({ count: 1, month: 2 });
});

it.each([
  ['the same month of another year', { key: 'KYC', count: 2, month: 2, year: 2025 }, true],
  ['this month, as an older version wrote it', { key: 'KYC', count: 2, month: 2 }, false],
  ['a record that is damaged', 'KYC', true],
])('reads a count of %s', async (_what, record, shows) => {
  kept.set('MANDATORY_ACTION', typeof record === 'string' ? record : JSON.stringify(record));
  const actions = await started();
  expect(actions.canShowMandatoryAction('KYC', 2)).toBe(shows);
  await actions.updateActionViewedCountByKey('KYC');
  expect(JSON.parse(kept.get('MANDATORY_ACTION') ?? '')).toMatchObject({ key: 'KYC', month: 2 });
});
