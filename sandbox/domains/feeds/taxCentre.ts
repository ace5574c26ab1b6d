import { questionsCard, saveTaxCard, taxRowCard, taxSavingTiles, taxTiles, videoCard } from './content';
import { bestFundsCard } from './funds';
import { type ComposeFeed, row, section } from './record';
import { fileReturnCard } from './userCards';

/** The Tax Center tab. */
export const taxCentre: ComposeFeed = (context) => [
  section('Your tax return', [row([fileReturnCard(context)]), row(taxTiles(context))]),
  section('Ways to save tax', [row(taxSavingTiles(context)), row([saveTaxCard(context)])]),
  section('Funds that save tax', [row([bestFundsCard(context, 'ELSS')])]),
  section('Learn', [row([taxRowCard(context)]), row([videoCard(context)])]),
  section('Questions', [row([questionsCard(context)])]),
];
