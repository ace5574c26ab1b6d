import type { Action, ActionOf, CardComponent, Component, FieldComponent, Key } from '@/workflow/types';
import { call, on } from './actions';
import { cardSpace, genericAddDataCard, text, withChevron } from './cards';
import { validationError } from './conditions';

/** A field of the sheet as `EditNarrationItem` receives it. Without an `input` it takes any text. */
export type ItemField = [key: string, title: string, input?: Partial<FieldComponent>];

interface ItemList {
  list: Key;
  /** Key that holds the length of the list. */
  count: Key;
  /** The fields of the sheet in their order, built by `fieldsOf(list)`. */
  fields: FieldComponent[];
  /** Saves the record that the list belongs to, and reads it again. */
  save: ActionOf<'SaveAction'>;
  /** The card of an item. */
  row: Omit<CardComponent, 'componentType'>;
  /** Title of the card that adds an item. */
  add: string;
  editTitle: string;
  addTitle?: string;
  /** Key of an item in the validation result. "${index}" is its position. */
  errorKey?: string;
}

/**
 * A list whose items are edited one by one in a sheet, such as the tenants of a house: a card for each item, and one to
 * add another. The cards leave the passed "index" alone, since that is the number of the record that the list belongs
 * to.
 */
export function itemList({ list, count, fields, save, row, add, editTitle, addTitle, errorKey }: ItemList): Component {
  // The sheet adds the keys of the validation errors, since they contain the position of the item.
  const itemFields = fields.map(({ componentType: _, node, title = '', errorDetails: __, ...input }): ItemField => {
    return [node.slice(list.length + 1), title, input];
  });
  const edit = (canDelete: boolean, title: string): Action => ({
    ...call('EditNarrationItem', list, count, itemFields, save, false, canDelete, title),
    edits: fields.map(({ node }) => node),
  });
  return {
    componentType: 'View',
    passDataDisabled: true,
    style: cardSpace,
    components: [
      {
        componentType: 'SimpleCard',
        ...row,
        ...(errorKey ? { errorDetails: validationError(errorKey) } : null),
        actions: [...on('Render', { actionType: 'LoopedRender', iterationNode: list }), edit(true, editTitle)],
      },
      { ...genericAddDataCard(add, undefined, [edit(false, addTitle ?? editTitle)]), passData: [['index', count]] },
    ],
  };
}

/**
 * Card of an item with a name and an amount. The fields of `shownIfAlike` appear only if another card reads the same.
 */
export const amountRow = (
  title: string,
  what: Key,
  amount: Key,
  shownIfAlike: [label: string, node: Key][] = [],
): ItemList['row'] => ({
  icon: 'bank',
  components: [
    withChevron([
      text(title, 'subtitle'),
      text('', 'lightSubtitle', {
        subTexts: [
          text('WHAT : ', 'lightSubtitle', { macros: [{ name: 'WHAT', dataKey: what }] }),
          text('AMOUNT', 'lightSubtitle', {
            macros: [{ name: 'AMOUNT', dataKey: amount }],
            attributes: { formatRupee: true },
          }),
        ],
      }),
      ...shownIfAlike.map(([label, node]) =>
        text(`${label}: MACRO`, 'caption', { tells: node, macros: [{ name: 'MACRO', dataKey: node }] }),
      ),
    ]),
  ],
});
