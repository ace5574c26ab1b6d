import { call, toggleVisibility } from '@/filing/blocks/actions';
import { text } from '@/filing/blocks/cards';
import { validationError } from '@/filing/blocks/conditions';
import type { ItemField } from '@/filing/blocks/items';
import { passedValues } from '@/workflow/actions';
import type { Drawing } from '@/workflow/drawing';
import type { ActionOf, KestrilInstance, Key } from '@/workflow/types';
import type { Call } from './call';

const SHEET = 'narration-item';

/** An item in the canvas store. Fields that begin with "$" are not sent to the server, nor compared with its items. */
interface Item {
  $key: number;
  [field: string]: unknown;
}

/**
 * State of one open sheet, stored under the sheet's name. It refers to its item by key, since the answer to an earlier
 * save may change the positions.
 */
interface Opening {
  list: Key;
  itemKey: number;
  typed: { [field: string]: unknown };
  keepIndex: boolean;
}

let lastKey = 0;
const nextKey = () => {
  lastKey += 1;
  return lastKey;
};

const itemsAt = (runtime: KestrilInstance, list: Key): Item[] => {
  const held = runtime.getFromCanvasStore(list);
  return (Array.isArray(held) ? Array.from(held) : []).map((item) => ({ $key: nextKey(), ...item }));
};

/**
 * Changes, adds or deletes the item of a sheet. That counts as input of the page: if the save fails, it stays, and the
 * next save sends it.
 */
function changeItem(runtime: KestrilInstance, sheet: string, isDeleted: boolean): void {
  const { list, itemKey, typed, keepIndex } = runtime.getFromCanvasStore(sheet) as Opening;
  const items = itemsAt(runtime, list);
  const found = items.findIndex((each) => each.$key === itemKey);
  const at = found < 0 ? items.length : found;
  items.splice(at, 1, ...(isDeleted ? [] : [{ ...items[found], ...typed, $key: itemKey }]));
  runtime.filler()(list, keepIndex ? items.map((each, index) => ({ ...each, index })) : items);
  runtime.paintBelowSheets();
}

/** Lists whose items are edited one by one in a sheet: tenants, buyers, costs. */
export const lists = {
  EditNarrationItem(
    { runtime, component }: Call,
    list: Key,
    _count: Key,
    fields: ItemField[],
    save: ActionOf<'SaveAction'>,
    keepIndex = false,
    showDelete = false,
    title = 'Edit Details',
  ) {
    const passed = passedValues(runtime as Drawing, component);
    if (!('index' in passed)) return;
    const items = itemsAt(runtime, list);
    if (items.length) runtime.setToCanvasStore(list, items);
    // The card that adds an item has no row. The new item goes to the end of the list.
    const at = component.row?.iterationNode === list ? component.row.index : items.length;
    const item = items[at];
    const sheet = `${SHEET}-${nextKey()}`;
    const typed = Object.fromEntries(fields.map(([key]) => [key, item?.[key] ?? null]));
    const opening: Opening = { list, itemKey: item?.$key ?? nextKey(), typed, keepIndex };
    runtime.setToCanvasStore(sheet, opening);

    // After a failed save the sheet stays open. A late answer closes only this sheet, not one that was opened since.
    const saving: ActionOf<'SaveAction'> = {
      ...save,
      onResult: [...(save.onResult ?? []), { actionType: 'DeleteElement', names: [sheet] }],
    };
    const remove = text('DELETE', 'action', {
      name: 'delete-item',
      color: 'error',
      // The sheet closes at once, since its "DONE" would add the item again.
      actions: [call('DeleteNarrationItem', sheet), saving, toggleVisibility(sheet, false)],
    });
    const painted = runtime.paint({
      componentType: 'BottomSheet',
      name: sheet,
      trackingData: { extraInfo: { label: title } },
      heading: [
        {
          componentType: 'View',
          style: { flexDirection: 'row', alignItems: 'center' },
          components: [text(title, 'title', { style: { flex: 1 } }), ...(showDelete ? [remove] : [])],
        },
      ],
      content: fields.map(([key, label, input]) => ({
        ...input,
        componentType: 'Field',
        title: label,
        node: `${sheet}.typed.${key}`,
        isNotGraphType: true,
        errorDetails: validationError(`${list}.${at}.${key}`),
      })),
      footer: [{ componentType: 'Button', label: 'DONE', actions: [call('KeepNarrationItem', sheet), saving] }],
    });
    const copy = runtime.getCopyOfCanvas();
    const others = copy.components.filter(({ name }) => !name?.startsWith(SHEET));
    if (painted) runtime.showCanvas({ ...copy, components: [...others, painted] });
  },

  KeepNarrationItem: ({ runtime }: Call, sheet: string) => changeItem(runtime, sheet, false),

  DeleteNarrationItem: ({ runtime }: Call, sheet: string) => changeItem(runtime, sheet, true),
};
