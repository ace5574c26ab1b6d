import { fieldsOf } from '@/filing/blocks/fields';
import { amountRow, itemList } from '@/filing/blocks/items';
import type { AutoSavingForm } from '@/filing/blocks/saves';
import type { Component, Key, Operation } from '@/workflow/types';

const list = (record: Key) => `${record}.expendituresOnAsset`;
const count = 'expendituresOnAssetCount';

export const countOf = (listNode: Key, resultKey: Key): Operation => ({
  domain: 'List',
  operator: 'Count',
  listNode,
  resultKey,
});

export const improvementCount = (record: Key) => countOf(list(record), count);

/** What the owner spent on the asset while it was owned. */
export const improvements = (record: Key, form: AutoSavingForm): Component => {
  const cost = fieldsOf(list(record));
  return itemList({
    list: list(record),
    count,
    fields: [cost.text('description', 'Description'), cost.amount('amount', 'Expenses')],
    save: form.save,
    row: amountRow('Cost of Improvement', `${list(record)}.description`, `${list(record)}.amount`),
    add: 'Add Cost of Improvement',
    editTitle: 'Cost Of Improvement',
    errorKey: `${list(record)}.\${index}`,
  });
};
