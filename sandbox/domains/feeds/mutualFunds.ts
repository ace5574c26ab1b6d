import { ideas, riskNote } from './content';
import { bestFundsCard, collectionsCard, kindDoors, offersCard, packsCard, trendsCard } from './funds';
import { type ComposeFeed, row, section } from './record';

export const mutualFunds: ComposeFeed = (making) => [
  section('Begin here', [row(kindDoors(making)), row(ideas(making))]),
  section('Top funds', [row([bestFundsCard(making, 'Flexi Cap')]), row([bestFundsCard(making, 'Small Cap')])]),
  section('New fund offers', [row([offersCard(making)])], 0),
  section('Ready-made packs', [row([packsCard(making)])], 8),
  section('Collections', [row([collectionsCard(making)])]),
  section('Trending now', [row([trendsCard(making)])]),
  section(null, [row([riskNote(making)])]),
];
