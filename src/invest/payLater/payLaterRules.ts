import { MONTH_TEXT_MAP } from '@/services/dates';

/** Days from today to the first label of the wheel, and from that label to the first day that can be selected. */
const DAYS_START_THRESHOLD = 2;
const UI_THRESHOLD = 1;
const LABELS = 32;

/** A SIP is debited this many days before its date. */
const PAID_BEFORE = 2;
/** A SIP date must be more than this many days away. */
const NOTICE = 3;

const DAY_MS = 86_400_000;

/** The limit of the mandate must be higher than the amount of the order. */
export const coversOrder = (mandate: { mandateAmount?: number | null } | null | undefined, amount: number): boolean =>
  (mandate?.mandateAmount ?? 0) > amount;

const daysFrom = (date: Date, days: number) => new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

export const monthName = (date: Date) => MONTH_TEXT_MAP[date.getMonth() + 1] ?? '';

/** The date rules for paying later, in the device's time zone. */
export const PayLaterUtils = {
  /** "19 Dec". The first and the last label are visible at the ends of the wheel, but can't be selected. */
  getDateLabelsForLumpsum(today = new Date()): string[] {
    return Array.from({ length: LABELS }, (_, place) => {
      const date = daysFrom(today, DAYS_START_THRESHOLD + place);
      return `${date.getDate()} ${monthName(date).slice(0, 3)}`;
    });
  },

  /** The date at an index of the wheel; 0 is the first day that can be selected. */
  getSelectedLumpsumDateByIndex: (place: number, today = new Date()): Date =>
    daysFrom(today, DAYS_START_THRESHOLD + UI_THRESHOLD + place),

  /** The index of a date on today's wheel; 0 if the date is too near now. */
  getPlaceOfLumpsumDate: (date: Date, today = new Date()): number =>
    Math.max(0, Math.round((date.getTime() - daysFrom(today, DAYS_START_THRESHOLD + UI_THRESHOLD).getTime()) / DAY_MS)),

  /** The next possible SIP date on this day of the month. */
  getSelectedSipDate(day: number, now = new Date()): Date {
    const earliest = daysFrom(now, NOTICE + 1);
    return new Date(earliest.getFullYear(), earliest.getMonth() + (day < earliest.getDate() ? 1 : 0), day);
  },

  getFirstPaymentDate: (sipDate: Date): Date => daysFrom(sipDate, -PAID_BEFORE),
  getNextSipDate: (sipDate: Date): Date => new Date(sipDate.getFullYear(), sipDate.getMonth() + 1, sipDate.getDate()),
};

export const STATIC_ANALYTIC_OBJECTS = { DATE_SELECTOR_INFO: { header: 'Auto-pay later details' } };
