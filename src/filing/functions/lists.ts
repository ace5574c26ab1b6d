import { call } from '@/filing/blocks/actions';
import { text } from '@/filing/blocks/cards';
import type { ItemField } from '@/filing/blocks/items';
import { passedValues } from '@/workflow/actions';
import type { Drawing } from '@/workflow/drawing';
import type { ActionOf, KestrilInstance, Key } from '@/workflow/types';
import type { Call } from './call';

const SHEET = 'narration-item';

/** An item in the canvas store. Fields that begin with "$" are not sent to the server, nor compared with its items. */
interface Item {
  $key: number;
  $changedBy?: string;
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
  /** What the sheet's button has changed, to undo it. Without an `item`, it added one. */
  former?: { item?: Item; place: number; isDeleted: boolean };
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

const openingOf = (runtime: KestrilInstance, sheet: string) => runtime.getFromCanvasStore(sheet) as Opening;

/** Puts an item at a position, or removes it if none is given, and repaints the rows. */
function putItem(runtime: KestrilInstance, { list, itemKey, keepIndex }: Opening, at: number, item?: Item): void {
  const others = itemsAt(runtime, list).filter((each) => each.$key !== itemKey);
  const items = item ? [...others.slice(0, at), item, ...others.slice(at)] : others;
  runtime.setToCanvasStore(list, keepIndex ? items.map((each, index) => ({ ...each, index })) : items);
  runtime.paintBelowSheets();
}

function applyChange(runtime: KestrilInstance, sheet: string, isDeleted: boolean): void {
  const opening = openingOf(runtime, sheet);
  const { list, itemKey, typed } = opening;
  const items = itemsAt(runtime, list);
  const found = items.findIndex((each) => each.$key === itemKey);
  const at = found < 0 ? items.length : found;
  runtime.setToCanvasStore(`${sheet}.former`, { item: items[found], place: at, isDeleted });
  const changed = { ...items[found], ...typed, $key: itemKey, $changedBy: sheet };
  putItem(runtime, opening, at, isDeleted ? undefined : changed);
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
    const item = component.row?.iterationNode === list ? items[component.row.index] : undefined;
    const sheet = `${SHEET}-${nextKey()}`;
    const typed = Object.fromEntries(fields.map(([key]) => [key, item?.[key] ?? null]));
    const opening: Opening = { list, itemKey: item?.$key ?? nextKey(), typed, keepIndex };
    runtime.setToCanvasStore(sheet, opening);

    // After a failed save the sheet keeps what was typed. A late answer closes only this sheet, not one that was opened
    // since.
    const saving: ActionOf<'SaveAction'> = {
      ...save,
      onError: [...(save.onError ?? []), call('UndoNarrationItem', sheet)],
      onResult: [...(save.onResult ?? []), { actionType: 'DeleteElement', names: [sheet] }],
    };
    const remove = text('DELETE', 'action', {
      name: 'delete-item',
      color: 'error',
      actions: [call('DeleteNarrationItem', sheet), saving],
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
      })),
      footer: [{ componentType: 'Button', label: 'DONE', actions: [call('KeepNarrationItem', sheet), saving] }],
    });
    const copy = runtime.getCopyOfCanvas();
    const others = copy.components.filter(({ name }) => !name?.startsWith(SHEET));
    if (painted) runtime.showCanvas({ ...copy, components: [...others, painted] });
  },

  KeepNarrationItem: ({ runtime }: Call, sheet: string) => applyChange(runtime, sheet, false),

  DeleteNarrationItem: ({ runtime }: Call, sheet: string) => applyChange(runtime, sheet, true),

  /** For a failed save: undoes this sheet's change, unless a later sheet has changed the item since. */
  UndoNarrationItem({ runtime }: Call, sheet: string) {
    const opening = openingOf(runtime, sheet);
    const { itemKey, list, former } = opening;
    if (!former) return;
    const held = itemsAt(runtime, list).find((each) => each.$key === itemKey);
    if (former.isDeleted ? !held : held?.$changedBy === sheet) putItem(runtime, opening, former.place, former.item);
  },
};
