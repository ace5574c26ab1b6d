import { Color, type ColorToken } from '@/names/colors';
import { NfoState } from '@/names/schemaEnums';
import { dateDiffInDays, getDateAndAbbreviatedMonthStr, processDate } from '@/services/dates';

interface OfferFact {
  caption: string;
  value: string;
  color?: ColorToken;
}

type Day = string | null | undefined;

const WARNED_DAYS = 7;

/** A date of an offer: "5 Jan"; "-" without one. */
export const shortDate = (date: Day) => (date ? getDateAndAbbreviatedMonthStr(date) : '-');

/** In its last week, the closing date of an offer has a warning colour. */
export function getColorForNfoDate(date: Date, now = new Date()): ColorToken {
  const today = new Date(now.getFullYear(), now.getMonth(), now.getDate());
  const days = dateDiffInDays(today, date);
  return days >= 0 && days <= WARNED_DAYS ? Color.WarningText1 : Color.Text13;
}

/** The two most important facts of an offer, depending on its state. */
export function offerFacts(
  state: string,
  { openDate, closeDate }: { openDate?: Day; closeDate?: Day },
  minAmount: string,
  now?: Date,
): OfferFact[] {
  const amount = { caption: 'Min. Investment', value: minAmount };
  switch (state) {
    case NfoState.LIVE: {
      const color = closeDate ? getColorForNfoDate(processDate(closeDate), now) : undefined;
      return [amount, { caption: 'Invest by', value: shortDate(closeDate), color }];
    }
    case NfoState.UPCOMING:
      return [amount, { caption: 'Launch date', value: shortDate(openDate), color: Color.Text13 }];
    case NfoState.CLOSED:
      return [
        { caption: 'Launched on', value: shortDate(openDate) },
        { caption: 'Closed on', value: shortDate(closeDate) },
      ];
    default:
      return [];
  }
}
