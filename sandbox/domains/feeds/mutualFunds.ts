import { type ComposeFeed, cta, row, section, text } from './record';

/** The Mutual Funds tab. */
export const mutualFunds: ComposeFeed = (_context, card) => [
  section('Find a fund', [
    row([card('C5', 'explore', { title: text('Explore funds'), cta: cta('FUNDLIST', 'See all') })]),
  ]),
];
