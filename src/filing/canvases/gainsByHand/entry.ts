import { navigate, on } from '@/filing/blocks/actions';
import { text } from '@/filing/blocks/cards';
import { equal } from '@/filing/blocks/conditions';
import { nullConstant } from '@/filing/blocks/constants';
import { Canvases } from '@/filing/names';
import type { Component, Context, Key } from '@/workflow/types';

/** For a form that edits the sale with the passed id. */
export const ofPassedSale: NonNullable<Context['queryArguments']> = [
  { lookup: 'PassedData', dataKey: 'cgId', argumentName: 'id' },
];

/**
 * Goes to the start page of the gains if there is no sale: it may be deleted, or the form may have been opened by a
 * link.
 */
export const leaveWithoutSale = (record: Key): Component => ({
  componentType: 'View',
  condition: [equal(`${record}.id`, nullConstant.name)],
  components: [],
  actions: on('Render', navigate(Canvases.cgEntry)),
});

/**
 * Only a warning, since the user types the dates one after the other. The sale is not refused until the return is
 * filed.
 */
export const soldBeforeBought = (record: Key): Component =>
  text('The date of sale is before the date of purchase. Please correct one of them.', 'lightSubtitle', {
    color: 'error',
    condition: [{ condition: 'DateLessThan', left: `${record}.dateOfSale`, right: `${record}.dateOfPurchase` }],
  });
