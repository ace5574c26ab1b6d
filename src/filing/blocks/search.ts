import type { Action, Component, Key, TrackingData } from '@/workflow/types';
import { on } from './actions';
import { text } from './cards';
import { equal } from './conditions';
import { trueConstant } from './constants';

interface Search {
  title: string;
  /** Where the typed text lies. */
  input: Key;
  /** Fills `results`; runs with every key. */
  find: Action;
  results: Key;
  /** What the card of a hit says. */
  hit: Component[];
  trackingData?: TrackingData;
  /** A tap on it. The "index" that is passed on stays the one of the record that the search is for. */
  onSelect: Action[];
}

/** True while there is nothing to list for what was typed. */
export const foundNothing = (results: Key): Key => `${results}FoundNothing`;

/** True while nobody could say what there is for it. */
export const searchFailed = (results: Key): Key => `${results}SearchFailed`;

/** What is said where no hit is. */
export const searchMessages = (results: Key): Component[] => [
  text('Nothing found. Try another word, or fewer letters.', 'lightSubtitle', {
    condition: [equal(foundNothing(results), trueConstant.name)],
  }),
  text('We could not search. We will try again in a moment.', 'lightSubtitle', {
    condition: [equal(searchFailed(results), trueConstant.name)],
  }),
];

/** A field, and below it a card for everything found. */
export const searchWithResults = ({
  title,
  input,
  find,
  results,
  hit,
  onSelect,
  trackingData,
}: Search): Component[] => [
  { componentType: 'Field', title, node: input, isNotGraphType: true, actions: on('Change', find) },
  {
    componentType: 'SimpleCard',
    passDataDisabled: true,
    ...(trackingData ? { trackingData } : null),
    components: [{ componentType: 'View', style: { gap: 4 }, components: hit }],
    actions: [...on('Render', { actionType: 'LoopedRender', iterationNode: results }), ...onSelect],
  },
  ...searchMessages(results),
];
