import type { FeedCard } from '@/home/feed/types';
import type { CardType } from '@/names/cardTypes';
import {
  bandCard,
  bannerCard,
  categoryCards,
  guideCards,
  ideas,
  meaningCard,
  mottoCard,
  packCard,
  pictureTiles,
  posters,
  questionsCard,
  riskNote,
  rowCard,
  saveTaxCard,
  taxRowCard,
  taxSavingTiles,
  taxTiles,
  videoCard,
} from './content';
import { bestFundsCard, collectionsCard, kindChips, kindTiles, offersCard, packsCard, trendsCard } from './funds';
import { type ComposeFeed, type FeedContext, row, section } from './record';
import {
  doorTiles,
  fileReturnCard,
  olderPortfolioCard,
  portfolioCard,
  portfolioInfo,
  SAMPLE_STEP,
  stepCard,
} from './userCards';

/** For users without investments. */
const NOTHING = { currentValue: { amount: 0 }, investedValue: { amount: 0 }, date: null };

const SAMPLES: Record<CardType, (context: FeedContext) => FeedCard[]> = {
  C22v2: (context) => [portfolioCard(context, worthOf(context))],
  C22: (context) => [olderPortfolioCard(context, worthOf(context))],
  C13: (context) => [stepCard(context, SAMPLE_STEP)],
  C13v2: (context) => [stepCard(context, SAMPLE_STEP, 'C13v2')],
  C12: (context) => [fileReturnCard(context)],
  C15: ideas,
  C16: posters,
  C14: taxTiles,
  C23: doorTiles,
  C26: kindTiles,
  C17: (context) => [bestFundsCard(context, 'Large Cap')],
  C19: (context) => [packsCard(context)],
  C31: (context) => [offersCard(context)],
  C28: (context) => [collectionsCard(context)],
  C27: (context) => [trendsCard(context)],
  C32: kindChips,
  C18: (context) => [bandCard(context, 'sample')],
  C1: (context) => [bannerCard(context)],
  C2: (context) => [taxRowCard(context)],
  C3: (context) => [saveTaxCard(context)],
  C9: (context) => [packCard(context)],
  C5: (context) => [rowCard(context, 'C5')],
  C11: (context) => [rowCard(context, 'C11')],
  C5v2: (context) => [rowCard(context, 'C5v2')],
  C25: (context) => [rowCard(context, 'C25')],
  C6: (context) => pictureTiles(context, 'C6'),
  C10: (context) => pictureTiles(context, 'C10'),
  C8: categoryCards,
  C7: taxSavingTiles,
  C4: guideCards,
  C20: (context) => [videoCard(context)],
  C21: (context) => [mottoCard(context)],
  C24: (context) => [questionsCard(context)],
  C30: (context) => [meaningCard(context)],
  C29: (context) => [riskNote(context)],
};

function worthOf({ person, world }: FeedContext) {
  return (person && portfolioInfo(person, world)) ?? NOTHING;
}

/** A feed with one sample of each type of card, to look at all of them on one screen. */
export const gallery: ComposeFeed = (context) => [
  ...Object.entries(SAMPLES).map(([type, sample]) => section(type, [row(sample(context))])),
  section('C31 without offers', [row([offersCard(context, false)])]),
];
