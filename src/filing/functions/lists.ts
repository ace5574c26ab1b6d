import { setData } from '@/filing/blocks/actions';
import { text } from '@/filing/blocks/cards';
import { sheetCopy } from '@/filing/blocks/sheetCopy';
import { RendererFunctions } from '@/filing/names';
import { passedValues } from '@/workflow/actions';
import type { Drawing } from '@/workflow/drawing';
import type { ActionOf, Component, KestrilInstance, Key } from '@/workflow/types';
import type { Call } from './call';

const SHEET = 'narration-item';
const NUMBERS = ['amount', 'aadhaar', 'percentage'];

type Item = { [field: string]: unknown };

const itemsAt = (runtime: KestrilInstance, list: Key): Item[] => {
  const held = runtime.getFromCanvasStore(list);
  return Array.isArray(held) ? Array.from(held, (item) => ({ ...(item as Item) })) : [];
};

const field = (node: Key, key: string, title: string): Component => ({
  componentType: 'Field',
  node,
  isNotGraphType: true,
  title,
  ...(key.toLowerCase() === 'pan' ? { allCaps: true } : null),
  ...(NUMBERS.includes(key) ? { keyPadType: 'Numeric' } : null),
  ...(key === 'amount' ? { attributes: { formatRupee: true } } : null),
});

/** Closes the sheet once the item is saved: a failed save keeps what was typed. */
const closingAfter = (save: ActionOf<'SaveAction'>): ActionOf<'SaveAction'> => ({
  ...save,
  onResult: [...(save.onResult ?? []), { actionType: 'DeleteElement', names: [SHEET] }],
});

/** Lists whose items are edited one by one in a sheet: tenants, buyers, costs. */
export const lists = {
  EditNarrationItem(
    { runtime, component }: Call,
    list: Key,
    countKey: Key,
    fields: [key: string, title: string][],
    save: ActionOf<'SaveAction'>,
    keepIndex = false,
    showDelete = false,
    title = 'Edit Details',
  ) {
    const passed = passedValues(runtime as Drawing, component);
    if (!('index' in passed)) return;
    // A record that was never saved has no count yet.
    const index = typeof passed.index === 'number' ? passed.index : itemsAt(runtime, list).length;
    const count = Number(runtime.getFromCanvasStore(countKey) ?? 0);
    if (!keepIndex) for (let at = 0; at <= count; at++) runtime.deleteFromCanvasStore(`${list}.${at}.index`);

    const keys = fields.map(([key]) => key);
    const item = itemsAt(runtime, list)[index];
    const sheetFields = sheetCopy(SHEET, `${list}.${index}`, keys);
    for (const key of keys) runtime.setToCanvasStore(sheetFields.place(key), item?.[key] ?? null);
    const closing = closingAfter(save);
    const remove: Component = text('DELETE', 'action', {
      name: 'delete-item',
      color: 'error',
      actions: [
        {
          actionType: 'RendererFunction',
          functionName: RendererFunctions.DeleteNarrationItem,
          functionArguments: [index, list, count, keys, keepIndex],
        },
        ...sheetFields.guarded(closing, list),
      ],
    });
    const sheet = runtime.paint({
      componentType: 'BottomSheet',
      name: SHEET,
      trackingData: { extraInfo: { label: title } },
      heading: [
        {
          componentType: 'View',
          style: { flexDirection: 'row', alignItems: 'center' },
          components: [text(title, 'title', { style: { flex: 1 } }), ...(showDelete ? [remove] : [])],
        },
      ],
      content: fields.map(([key, label]) => field(sheetFields.place(key), key, label)),
      footer: [
        {
          componentType: 'Button',
          label: 'DONE',
          actions: [
            ...(keepIndex ? [setData(`${list}.${index}.index`, index)] : []),
            ...sheetFields.handOver(closing, list),
          ],
        },
      ],
    });
    const copy = runtime.getCopyOfCanvas();
    const others = copy.components.filter(({ name }) => name !== SHEET);
    if (sheet) runtime.showCanvas({ ...copy, components: [...others, sheet] });
  },

  /** Later items move up. */
  DeleteNarrationItem({ runtime }: Call, index: number, list: Key, _count: number, _keys: string[], keepIndex = false) {
    const left = itemsAt(runtime, list).filter((_, at) => at !== index);
    runtime.setToCanvasStore(list, keepIndex ? left.map((item, at) => ({ ...item, index: at })) : left);
  },
};
