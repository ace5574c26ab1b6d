import { Color, type ColorToken } from '@/names/colors';
import type { NfoState } from '@/names/schemaEnums';
import { lookup } from '@/services/lookup';

type OfferDate = 'openDate' | 'closeDate' | 'allotmentDate';

interface NfoLook {
  backgroundColor: ColorToken;
  tagColor: ColorToken;
  tagText: string;
}

const LOOKS: Record<NfoState, NfoLook> = {
  LIVE: { backgroundColor: Color.CardBG2, tagColor: Color.Red3, tagText: 'LIVE NFO' },
  UPCOMING: { backgroundColor: Color.CardBG1, tagColor: Color.Primary, tagText: 'UPCOMING NFO' },
  CLOSED: { backgroundColor: Color.TagBG, tagColor: Color.BG, tagText: 'CLOSED NFO' },
};
const UNKNOWN: NfoLook = { backgroundColor: Color.BG, tagColor: Color.BG, tagText: '' };

export const NfoDetailsCardutils = { getUiInfos: (state?: string | null): NfoLook => lookup(LOOKS, state, UNKNOWN) };

interface NfoDates {
  /** The most important date in this state. */
  main: [caption: string, date: OfferDate];
  others: [caption: string, date: OfferDate][];
}

export const NFO_DATES: Record<NfoState, NfoDates> = {
  LIVE: {
    main: ['Last date to invest', 'closeDate'],
    others: [
      ['Allotment date', 'allotmentDate'],
      ['Launch date', 'openDate'],
    ],
  },
  UPCOMING: {
    main: ['Launch Date', 'openDate'],
    others: [
      ['Allotment date', 'allotmentDate'],
      ['Closing date', 'closeDate'],
    ],
  },
  CLOSED: {
    main: ['Allotment date', 'allotmentDate'],
    others: [
      ['Closed date', 'closeDate'],
      ['Launch date', 'openDate'],
    ],
  },
};
