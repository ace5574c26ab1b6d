import { bandCard, posters, riskNote, taxTiles, videoCard } from './content';
import { bestFundsCard, collectionsCard, kindChips, offersCard, packsCard, trendsCard } from './funds';
import { type ComposeFeed, row, section } from './record';
import { doorTiles, fileReturnCard, openSteps, portfolioCard, portfolioInfo, stepCard } from './userCards';

/** The Home tab. Visitors get only what works without an account. */
export const home: ComposeFeed = (context) => {
  const { person, world } = context;
  const portfolio = person && portfolioInfo(person, world);
  const [next] = person ? openSteps(person, world) : [];
  const funds = [
    section('Find a fund', [row(kindChips(context)), row([bestFundsCard(context, 'Large Cap')])]),
    section('New fund offers', [row([offersCard(context)])], 0),
    section('Ready-made packs', [row([packsCard(context)])], 8),
  ];
  if (!person) return [...funds, section(null, [row([riskNote(context)])])];
  return [
    ...(portfolio ? [section(null, [row([portfolioCard(context, portfolio)])])] : []),
    ...(next ? [section(null, [row([stepCard(context, next)])])] : []),
    ...funds,
    section(null, [row([bandCard(context, 'tax')])]),
    section('Your tax return', [row([fileReturnCard(context)]), row(taxTiles(context))]),
    section('Trending now', [row([trendsCard(context)])]),
    section('Collections', [row([collectionsCard(context)])]),
    section('More with Vontra', [row(posters(context))]),
    section('Learn in a minute', [row([videoCard(context)])]),
    section('More to do', [row(doorTiles(context))]),
    section(null, [row([riskNote(context)])]),
  ];
};
