import { ideas, riskNote } from './content';
import { bestFundsCard, collectionsCard, kindDoors, offersCard, packsCard, trendsCard } from './funds';
import { type ComposeFeed, row, section } from './record';

export const mutualFunds: ComposeFeed = (context) => [
  section('Begin here', [row(kindDoors(context)), row(ideas(context))]),
  section('Top funds', [row([bestFundsCard(context, 'Flexi Cap')]), row([bestFundsCard(context, 'Small Cap')])]),
  section('New fund offers', [row([offersCard(context)])], 0),
  section('Ready-made packs', [row([packsCard(context)])], 8),
  section('Collections', [row([collectionsCard(context)])]),
  section('Trending now', [row([trendsCard(context)])]),
  section(null, [row([riskNote(context)])]),
];
