import { expect, it, vi } from 'vitest';
import { FundInvestScreenUtils } from '@/invest/form/FundInvestScreenUtils';
import { getFormattedDate } from '@/services/dates';
import { dayOf, midnight } from '../days';
import { secondInstalment } from './sipDates';

vi.mock('@/services/analytics', () => ({}));
vi.mock('@/services/errors', () => ({}));

it('debits the second instalment on the day that the invest screen shows, whatever the first day', () => {
  for (let day = 1; day <= 365; day++) {
    const now = new Date(2026, 0, day, 11);
    for (const sipDate of [5, 10, 20]) {
      const debit = getFormattedDate(midnight(secondInstalment(sipDate, dayOf(now))), true, true);
      expect(debit, `begun on ${now}`).toBe(FundInvestScreenUtils.getSipDateLabels(sipDate, now).nextSipDate);
    }
  }
});
