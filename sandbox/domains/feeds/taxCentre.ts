import { questionsCard, saveTaxCard, taxRowCard, taxSavingTiles, taxTiles, videoCard } from './content';
import { bestFundsCard } from './funds';
import { fileReturnCard } from './own';
import { type ComposeFeed, row, section } from './record';

/** The Tax Center tab. */
export const taxCentre: ComposeFeed = (making) => [
  section('Your tax return', [row([fileReturnCard(making)]), row(taxTiles(making))]),
  section('Ways to save tax', [row(taxSavingTiles(making)), row([saveTaxCard(making)])]),
  section('Funds that save tax', [row([bestFundsCard(making, 'ELSS')])]),
  section('Learn', [row([taxRowCard(making)]), row([videoCard(making)])]),
  section('Questions', [row([questionsCard(making)])]),
];
