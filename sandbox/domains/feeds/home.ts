import { bandCard, doorTiles, posters, riskNote, taxTiles, videoCard } from './content';
import { bestFundsCard, collectionsCard, kindChips, offersCard, packsCard, trendsCard } from './funds';
import { fileReturnCard, openSteps, portfolioCard, portfolioInfo, stepCard } from './own';
import { type ComposeFeed, row, section } from './record';

/** The Home tab. A visitor gets what works without an account. */
export const home: ComposeFeed = (making) => {
  const { person, world } = making;
  const portfolio = person && portfolioInfo(person, world);
  const [next] = person ? openSteps(person, world) : [];
  const funds = [
    section('Find a fund', [row(kindChips(making)), row([bestFundsCard(making, 'Large Cap')])]),
    section('New fund offers', [row([offersCard(making)])], 0),
    section('Ready-made packs', [row([packsCard(making)])], 8),
  ];
  if (!person) return [...funds, section(null, [row([riskNote(making)])])];
  return [
    ...(portfolio ? [section(null, [row([portfolioCard(making, portfolio)])])] : []),
    ...(next ? [section(null, [row([stepCard(making, next)])])] : []),
    ...funds,
    section(null, [row([bandCard(making, 'tax')])]),
    section('Your tax return', [row([fileReturnCard(making)]), row(taxTiles(making))]),
    section('Trending now', [row([trendsCard(making)])]),
    section('Collections', [row([collectionsCard(making)])]),
    section('More with Vontra', [row(posters(making))]),
    section('Learn in six minutes', [row([videoCard(making)])]),
    section('More to do', [row(doorTiles(making))]),
    section(null, [row([riskNote(making)])]),
  ];
};
