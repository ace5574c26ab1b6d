import { MONTH_TEXT_MAP } from '@/services/dates';

/** Days from today to the first label of the wheel, and from there to the first that can be chosen. */
const DAYS_START_THRESHOLD = 2;
const UI_THRESHOLD = 1;
const LABELS = 32;

/** The money of a SIP leaves the account this many days before its date. */
const PAID_BEFORE = 2;
/** A SIP date as near as this is too near. */
const NOTICE = 3;

const DAY_MS = 86_400_000;

/** A mandate has to allow more than the order takes. */
export const coversOrder = (mandate: { mandateAmount?: number | null } | null | undefined, amount: number): boolean =>
  (mandate?.mandateAmount ?? 0) > amount;

const daysFrom = (date: Date, days: number) => new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

export const monthName = (date: Date) => MONTH_TEXT_MAP[date.getMonth() + 1] ?? '';

/** The calendar days of this device; each follows from today. */
export const PayLaterUtils = {
  /** "19 Dec". The first and the last stand at the wheel's ends and can't be chosen. */
  getDateLabelsForLumpsum(today = new Date()): string[] {
    return Array.from({ length: LABELS }, (_, place) => {
      const date = daysFrom(today, DAYS_START_THRESHOLD + place);
      return `${date.getDate()} ${monthName(date).slice(0, 3)}`;
    });
  },

  /** The day of a place on the wheel, from 0 for the first that can be chosen. */
  getSelectedLumpsumDateByIndex: (place: number, today = new Date()): Date =>
    daysFrom(today, DAYS_START_THRESHOLD + UI_THRESHOLD + place),

  /** Where a day stands on the wheel of today; one that is too near by now gives way to the first. */
  getPlaceOfLumpsumDate: (date: Date, today = new Date()): number =>
    Math.max(0, Math.round((date.getTime() - daysFrom(today, DAYS_START_THRESHOLD + UI_THRESHOLD).getTime()) / DAY_MS)),

  /** The first date of a monthly payment on this day. */
  getSelectedSipDate(day: number, now = new Date()): Date {
    const thisMonth = new Date(now.getFullYear(), now.getMonth(), day);
    return now >= daysFrom(thisMonth, -NOTICE) ? new Date(now.getFullYear(), now.getMonth() + 1, day) : thisMonth;
  },

  getFirstPaymentDate: (sipDate: Date): Date => daysFrom(sipDate, -PAID_BEFORE),
  getNextSipDate: (sipDate: Date): Date => new Date(sipDate.getFullYear(), sipDate.getMonth() + 1, sipDate.getDate()),
};

export const STATIC_ANALYTIC_OBJECTS = { DATE_SELECTOR_INFO: { header: 'Auto-pay later details' } };
