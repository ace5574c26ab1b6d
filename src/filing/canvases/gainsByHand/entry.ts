import { navigate, on } from '@/filing/blocks/actions';
import { text } from '@/filing/blocks/cards';
import { equal } from '@/filing/blocks/conditions';
import { nullConstant } from '@/filing/blocks/constants';
import { Canvases } from '@/filing/names';
import type { Component, Context, Key } from '@/workflow/types';

/** The form reads the sale that was handed to it. */
export const ofPassedSale: NonNullable<Context['queryArguments']> = [
  { lookup: 'PassedData', dataKey: 'cgId', argumentName: 'id' },
];

/** A link names no sale, and the one that it had may be deleted: the home of the gains shows what there is. */
export const leaveWithoutSale = (record: Key): Component => ({
  componentType: 'View',
  condition: [equal(`${record}.id`, nullConstant.name)],
  components: [],
  actions: on('Render', navigate(Canvases.cgEntry)),
});

/** Both days are typed one after the other, so it is said, and not refused, until the return is filed. */
export const soldBeforeBought = (record: Key): Component =>
  text('The date of sale is before the date of purchase. Please correct one of them.', 'lightSubtitle', {
    color: 'error',
    condition: [{ condition: 'DateLessThan', left: `${record}.dateOfSale`, right: `${record}.dateOfPurchase` }],
  });
