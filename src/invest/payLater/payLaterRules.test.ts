import { expect, it } from 'vitest';
import { getReadableDate } from '@/services/dates';
import { PayLaterUtils } from './payLaterRules';

it('offers the days from the third to the thirty-second from today', () => {
  const today = new Date(2026, 11, 28, 23, 30);
  const labels = PayLaterUtils.getDateLabelsForLumpsum(today);
  expect(labels).toHaveLength(32);
  expect(labels.slice(0, 3)).toEqual(['30 Dec', '31 Dec', '1 Jan']);
  const dayOf = (place: number) => getReadableDate(PayLaterUtils.getSelectedLumpsumDateByIndex(place, today));
  expect([dayOf(0), dayOf(29)]).toEqual(['2026-12-31', '2027-01-29']);
});

it('finds a chosen date on the wheel of a later day, or falls back to the first date', () => {
  const chosen = new Date(2027, 0, 2);
  const placeOn = (day: number) => PayLaterUtils.getPlaceOfLumpsumDate(chosen, new Date(2026, 11, day, 12));
  expect([placeOn(28), placeOn(29), placeOn(31)]).toEqual([2, 1, 0]);
});

it.each([
  ['the 17th', new Date(2026, 10, 17), 20, '2026-12-20', '2026-12-18', '2027-01-20'],
  ['late on the 16th', new Date(2026, 10, 16, 23, 59), 20, '2026-11-20', '2026-11-18', '2026-12-20'],
  ['the 30th', new Date(2026, 10, 30), 1, '2027-01-01', '2026-12-30', '2027-02-01'],
])('on %s, a SIP', (_, now, day, first, payment, next) => {
  const sipDate = PayLaterUtils.getSelectedSipDate(day, now);
  expect(getReadableDate(sipDate)).toBe(first);
  expect(getReadableDate(PayLaterUtils.getFirstPaymentDate(sipDate))).toBe(payment);
  expect(getReadableDate(PayLaterUtils.getNextSipDate(sipDate))).toBe(next);
});
