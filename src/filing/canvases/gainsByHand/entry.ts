import { navigate, on } from '@/filing/blocks/actions';
import { equal } from '@/filing/blocks/conditions';
import { nullConstant } from '@/filing/blocks/constants';
import { Canvases } from '@/filing/names';
import type { Component, Context, Key } from '@/workflow/types';

/** The form reads the sale that was handed to it. */
export const ofPassedSale: NonNullable<Context['queryArguments']> = [
  { lookup: 'PassedData', dataKey: 'cgId', argumentName: 'id' },
];

/** A link names no sale, and the one that it had may be deleted: the home of the gains shows what there is. */
export const homeWithout = (record: Key): Component => ({
  componentType: 'View',
  condition: [equal(`${record}.id`, nullConstant.name)],
  components: [],
  actions: on('Render', navigate(Canvases.cgEntry)),
});
