import type { FeedCard } from '@/home/feed/types';
import type { CardType } from '@/names/cardTypes';
import {
  bandCard,
  bannerCard,
  categoryCards,
  doorTiles,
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
import { fileReturnCard, olderPortfolioCard, portfolioCard, portfolioInfo, SAMPLE_STEP, stepCard } from './own';
import { type ComposeFeed, type Making, row, section } from './record';

/** For whoever holds nothing yet. */
const NOTHING = { currentValue: { amount: 0 }, investedValue: { amount: 0 }, date: null };

const SAMPLES: Record<CardType, (making: Making) => FeedCard[]> = {
  C22v2: (making) => [portfolioCard(making, worthOf(making))],
  C22: (making) => [olderPortfolioCard(making, worthOf(making))],
  C13: (making) => [stepCard(making, SAMPLE_STEP)],
  C13v2: (making) => [stepCard(making, SAMPLE_STEP, 'C13v2')],
  C12: (making) => [fileReturnCard(making)],
  C15: ideas,
  C16: posters,
  C14: taxTiles,
  C23: doorTiles,
  C26: kindTiles,
  C17: (making) => [bestFundsCard(making, 'Large Cap')],
  C19: (making) => [packsCard(making)],
  C31: (making) => [offersCard(making)],
  C28: (making) => [collectionsCard(making)],
  C27: (making) => [trendsCard(making)],
  C32: kindChips,
  C18: (making) => [bandCard(making, 'sample')],
  C1: (making) => [bannerCard(making)],
  C2: (making) => [taxRowCard(making)],
  C3: (making) => [saveTaxCard(making)],
  C9: (making) => [packCard(making)],
  C5: (making) => [rowCard(making, 'C5')],
  C11: (making) => [rowCard(making, 'C11')],
  C5v2: (making) => [rowCard(making, 'C5v2')],
  C25: (making) => [rowCard(making, 'C25')],
  C6: (making) => pictureTiles(making, 'C6'),
  C10: (making) => pictureTiles(making, 'C10'),
  C8: categoryCards,
  C7: taxSavingTiles,
  C4: guideCards,
  C20: (making) => [videoCard(making)],
  C21: (making) => [mottoCard(making)],
  C24: (making) => [questionsCard(making)],
  C30: (making) => [meaningCard(making)],
  C29: (making) => [riskNote(making)],
};

function worthOf({ person, world }: Making) {
  return (person && portfolioInfo(person, world)) ?? NOTHING;
}

/** One sample of each type of card, so that the whole family can be looked at on one screen. */
export const gallery: ComposeFeed = (making) => [
  ...Object.entries(SAMPLES).map(([type, sample]) => section(type, [row(sample(making))])),
  section('C31 without offers', [row([offersCard(making, false)])]),
];
