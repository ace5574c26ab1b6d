import type { Action, Component, Key, TrackingData } from '@/workflow/types';
import { on } from './actions';
import { text } from './cards';
import { equal } from './conditions';
import { trueConstant } from './constants';

interface Search {
  title: string;
  /** Store key of the typed text. */
  input: Key;
  /** Fills `results`. Runs on every change of the text. */
  find: Action;
  results: Key;
  /** Content of the card of a hit. */
  hit: Component[];
  trackingData?: TrackingData;
  /** Runs when the user taps a hit. The passed "index" stays that of the record that the search is for. */
  onSelect: Action[];
}

/** Store key that is true while the typed text has no hits. */
export const foundNothing = (results: Key): Key => `${results}FoundNothing`;

/** Store key that is true while the search fails. */
export const searchFailed = (results: Key): Key => `${results}SearchFailed`;

/** Messages in place of hits, or above those of an earlier text. */
export const searchMessages = (results: Key): Component[] => [
  text('Nothing found. Try another word, or fewer letters.', 'lightSubtitle', {
    condition: [equal(foundNothing(results), trueConstant.name)],
  }),
  text('We could not search. We will try again in a moment.', 'lightSubtitle', {
    condition: [equal(searchFailed(results), trueConstant.name)],
  }),
];

/** A search field with a card for each hit below it. */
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
  ...searchMessages(results),
  {
    componentType: 'SimpleCard',
    passDataDisabled: true,
    ...(trackingData ? { trackingData } : null),
    components: [{ componentType: 'View', style: { gap: 4 }, components: hit }],
    actions: [...on('Render', { actionType: 'LoopedRender', iterationNode: results }), ...onSelect],
  },
];
