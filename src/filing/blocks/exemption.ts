import type { Component, Condition, FieldComponent, Key } from '@/workflow/types';
import { repaintBelowSheets, setData, toggleVisibility } from './actions';
import { text, withChevron } from './cards';
import { all, any, equal, notEqual, validationError } from './conditions';
import { nullConstant } from './constants';
import type { AutoSavingForm } from './saves';
import { sheetCopy } from './sheetCopy';

interface Exemption {
  /** Section of the tax law, such as "54F". */
  section: string;
  /** Used in the names of the sheet and its button. Default: `section`. */
  label?: string;
  /** The sale. */
  record: Key;
  /** Field of the sale that holds the investment. */
  node: string;
  /** Fields of the investment that the summary shows. */
  rows: [caption: string, field: string, format: 'formatDate' | 'formatRupee'][];
  /** Fields of the sheet. */
  inputs: FieldComponent[];
  form: AutoSavingForm;
  /** Field of the sale with an investment that excludes this one, and the fields of that investment. */
  excludedBy?: [node: string, fields: string[]];
}

const explanation =
  'To claim this exemption for capital gain, the I-T department would like to know details about the new asset purchased and/ or the amount deposited under Capital Gains Account Scheme to avail this exemption.';

const summaryLine = (caption: string, dataKey: Key, format: string): Component => ({
  componentType: 'View',
  style: { flexDirection: 'row', alignItems: 'center' },
  components: [
    text(caption, 'lightSubtitle', { style: { flex: 1 } }),
    text('VALUE', 'subtitle', {
      macros: [{ name: 'VALUE', dataKey }],
      staticValueLookUp: { '': '--' },
      attributes: { [format]: true },
      style: { textAlign: 'right' },
    }),
  ],
});

/**
 * An investment that frees a long-term gain from tax: a summary card once it is entered, else a card to add it, and the
 * sheet that both open.
 */
export function exemptionSection(exemption: Exemption): Component[] {
  const { section, label = section, record, node, rows, inputs, form, excludedBy } = exemption;
  const sheet = `${label}ExemptionSheet`;
  const title = `Add section ${section} investment`;
  const isLongTerm = equal(`${record}.termType`, 'LONG_TERM');
  const compareAll = (nodes: Key[], test: typeof equal): Condition[] =>
    nodes.map((key) => test(key, nullConstant.name));
  const fieldNodes = inputs.map((input) => input.node);
  const excludingNodes = excludedBy ? excludedBy[1].map((field) => `${record}.${excludedBy[0]}.${field}`) : [];
  const { save } = form;
  const copy = sheetCopy(sheet, `${record}.${node}`, inputs);
  const open = [...copy.open, toggleVisibility(sheet, true)];
  return [
    {
      componentType: 'SimpleCard',
      condition: [isLongTerm, any(...compareAll(fieldNodes, notEqual))],
      components: [
        withChevron([text(`Section ${section} investment`, 'subtitle')], false),
        ...rows.map(([caption, field, format]) => summaryLine(caption, `${record}.${node}.${field}`, format)),
      ],
      errorDetails: validationError(`${record}.${node}`),
      actions: open,
    },
    {
      componentType: 'View',
      passDataDisabled: true,
      condition: [isLongTerm, all(...compareAll([...fieldNodes, ...excludingNodes], equal))],
      components: [
        {
          componentType: 'SimpleCard',
          title,
          icon: 'plus',
          attributes: { type: 'navigation' },
          trackingData: { extraInfo: { label: title } },
          actions: open,
        },
      ],
    },
    {
      componentType: 'BottomSheet',
      name: sheet,
      isHidden: true,
      trackingData: { extraInfo: { label: sheet } },
      content: [
        {
          componentType: 'View',
          style: { flexDirection: 'row', alignItems: 'center' },
          components: [
            text(title, 'title', { style: { flex: 1 } }),
            {
              componentType: 'Icon',
              name: `Delete section ${section} investment`,
              iconName: 'delete-bin',
              iconType: 'error',
              size: 20,
              trackingData: { extraInfo: { header: sheet } },
              // If the save fails, the investment stays removed from the form, and the next save tries again.
              actions: [setData(`${record}.${node}`, null), save, toggleVisibility(sheet, false), repaintBelowSheets],
            },
          ],
        },
        text(explanation, 'lightSubtitle'),
        ...copy.fields.map((field) => ({ ...field, trackingData: { extraInfo: { header: sheet } } })),
      ],
      footer: [
        {
          componentType: 'Button',
          name: `buttonSave${label}`,
          label: 'Save',
          trackingData: { extraInfo: { header: sheet } },
          actions: [...copy.applyAndSave(save), repaintBelowSheets],
        },
      ],
    },
  ];
}
