import { HomeScreenCards } from '@/names/cardTypes';
import { type ComposeFeed, cta, row, section, text } from './record';

/** One sample of each type of card, so that the whole family can be looked at on one screen. */
export const gallery: ComposeFeed = (_context, card) =>
  Object.values(HomeScreenCards).map((type) =>
    section(type, [row([card(type, type, { title: text(`A card of type ${type}`), cta: cta('TAXTIPS', 'Open') })])]),
  );
