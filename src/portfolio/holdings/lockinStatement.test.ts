import { expect, it, vi } from 'vitest';
import { getLockinReportFileName } from './lockinStatement';

// These modules only run on phones.
vi.mock('@/platform/toast', () => ({}));
vi.mock('@/services/analytics', () => ({}));
vi.mock('@/services/savedDocuments', () => ({}));

it('keeps the whole name of a fund that contains a slash', () => {
  vi.setSystemTime(new Date(2026, 2, 5, 9, 7));
  expect(getLockinReportFileName('Tax Saver IDCW Payout/Reinvestment')).toBe(
    'Lock-in report 05_03 9_7 Tax Saver IDCW Payout-Reinvestment.pdf',
  );
  vi.useRealTimers();
});
