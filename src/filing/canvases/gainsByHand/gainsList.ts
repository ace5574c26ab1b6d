import {
  goBackAction,
  makeAToast,
  navigate,
  on,
  refreshCanvas,
  saveFailedToast,
  setData,
  toggleVisibility,
  trackScreen,
  when,
} from '@/filing/blocks/actions';
import { nodeText, text } from '@/filing/blocks/cards';
import { any, equal, notEqual } from '@/filing/blocks/conditions';
import { nullConstant, trueConstant, zero, zeroString } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { saveRecord } from '@/filing/blocks/saves';
import { mandatorySheet } from '@/filing/blocks/sheets';
import { AssetTypeDisplay } from '@/filing/enums';
import { Canvases, type CanvasName, names } from '@/filing/names';
import type { Action, Canvas, Component, Condition, Key, Operation, TextComponent } from '@/workflow/types';
import { unfinishedReportCards } from '../gainsByStatement/unfinishedReports';
import { summary } from '../nodes';
import { gainSection, gainTotals, longTermGain, shortTermGain } from './nodes';
import { missingSttNote } from './shareSale';

const from = Canvases.capitalGains;
const all = `${gainSection}.all`;
const count = `${gainSection}.count`;

/* Deleting many at once */

const keys = {
  /** Store key of the mutation for the chosen option. */
  deleteType: 'deleteMutationType',
  deleteText: 'deleteText',
  deleteLoader: 'deleteLoader',
  cancelDelete: 'cancelDelete',
  confirmDelete: 'confirmDelete',
  menuDelete: 'menuDelete',
  confirmDeleteSheet: 'ConfirmDeleteBottomSheet',
  hasDeleted: 'hasDeletedGains',
};

const deletions = [
  {
    label: 'Delete all entries',
    mutation: 'deleteAllAssets',
    question: 'Are you sure you want to delete the All the Capital Gain Assets?',
    done: 'Successfully deleted All capital gain entries',
  },
  {
    label: 'Delete all shares',
    mutation: 'deleteAllShares',
    question: 'Are you sure you want to delete the All the Shares?',
    done: 'Successfully deleted All Share entries',
  },
  {
    label: 'Delete all mutual funds',
    mutation: 'deleteAllMutualFunds',
    question: 'Are you sure you want to delete the All the Mutual Funds?',
    done: 'Successfully deleted All Mutual fund entries',
  },
];

/** Shows the buttons of the sheet, or the loader while the entries are being deleted. */
const askToDelete = (isAsking: boolean): Action[] => [
  toggleVisibility(keys.cancelDelete, isAsking),
  toggleVisibility(keys.confirmDelete, isAsking),
  toggleVisibility(keys.deleteLoader, !isAsking),
];

const showDeleteSheet = (visible: boolean): Action[] => [
  toggleVisibility(keys.confirmDeleteSheet, visible),
  ...askToDelete(true),
];

const deleteOption = ({ label, mutation, question }: (typeof deletions)[number]): Component => ({
  componentType: 'View',
  style: { flexDirection: 'row', alignItems: 'center' },
  components: [
    { componentType: 'Icon', iconName: 'delete-bin', iconType: 'error', size: 20 },
    text(label, 'action', { color: 'error' }),
  ],
  actions: on(
    'MenuSelect',
    setData(keys.deleteType, mutation),
    { actionType: 'UpdateComponentProp', componentName: keys.deleteText, fieldName: 'value', value: question },
    ...showDeleteSheet(true),
  ),
});

const deleteMenu: Component = {
  componentType: 'Menu',
  name: keys.menuDelete,
  trackingData: { extraInfo: { label: 'Delete Capital Gains' } },
  menuTrigger: { componentType: 'Icon', name: '3dots', iconName: 'menu-vertical' },
  menuOptions: deletions.map(deleteOption),
};

/**
 * Each deletion has its own toast: by the time of the answer, the user may be asked about another one or have left the
 * page.
 */
const deleteChosen = deletions.flatMap(({ mutation, done }) =>
  when(
    equal(keys.deleteType, mutation),
    saveRecord({
      mutation,
      record: gainSection,
      isInList: false,
      returnValue: 'count',
      onResult: [setData(keys.hasDeleted, true, 'PassedData'), makeAToast(done), refreshCanvas],
      onError: [saveFailedToast, ...askToDelete(true)],
    }),
  ),
);

const trackingData = { extraInfo: { header: keys.confirmDeleteSheet } };

const confirmDeletion = mandatorySheet({
  name: keys.confirmDeleteSheet,
  heading: 'Are you sure you want to delete the capital gain assets?',
  headingName: keys.deleteText,
  // Open until the deletion is answered. The user can close it earlier.
  isWait: true,
  content: [],
  footer: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
      components: [
        {
          componentType: 'Button',
          name: keys.cancelDelete,
          label: 'Cancel',
          buttonType: 'secondary',
          style: { flex: 1 },
          trackingData,
          actions: showDeleteSheet(false),
        },
        // As high as the buttons that it replaces.
        { componentType: 'Loader', name: keys.deleteLoader, size: 'm', isHidden: true, style: { height: 46 } },
        {
          componentType: 'Button',
          name: keys.confirmDelete,
          label: 'Delete',
          style: { flex: 1 },
          trackingData,
          actions: [...deleteChosen, ...askToDelete(false)],
        },
      ],
    },
  ],
});

/* The entries */

const row = { flexDirection: 'row', alignItems: 'center', gap: 8 };
const fromEdgeToEdge = { marginHorizontal: -16, paddingHorizontal: 16 };
const columns = { name: { flex: 2 }, type: { flex: 1.2 }, gain: { flex: 1.6, textAlign: 'right' } };

const forms: Record<keyof typeof AssetTypeDisplay, CanvasName> = {
  Shares: Canvases.cgShares,
  LandOrBuildingOrBoth: Canvases.cgLand,
  NotInitialized: Canvases.cgGeneric,
};

const listViewCapitalGain = (list: Key): Component => {
  const gain = `${list}.capitalGain`;
  const type = `${list}.typeOfAsset`;
  const amount = (condition: Condition, dataKey: Key, color?: TextComponent['color']) =>
    nodeText(dataKey, 'action', {
      condition: [condition],
      attributes: { formatRupee: true },
      style: columns.gain,
      ...(color ? { color } : null),
    });
  return {
    componentType: 'View',
    name: `${list}ListView`,
    style: { gap: 0 },
    trackingData: { extraInfo: { label: type } },
    components: [
      {
        componentType: 'View',
        style: { gap: 8, paddingVertical: 8, borderBottomWidth: 1, borderColor: 'Border1' },
        components: [
          {
            componentType: 'View',
            style: { ...row, minHeight: 40 },
            components: [
              {
                componentType: 'View',
                style: columns.name,
                components: [
                  nodeText(`${list}.descriptionOfAsset`, 'subtitle', { staticValueLookUp: { '': '--' } }),
                  // The same shares may be sold on two days with the same gain.
                  text('Sold MACRO', 'caption', {
                    tells: `${list}.dateOfSale`,
                    macros: [{ name: 'MACRO', dataKey: `${list}.dateOfSale` }],
                  }),
                ],
              },
              nodeText(type, 'caption', { staticValueLookUp: AssetTypeDisplay, style: columns.type }),
              amount(any(...[nullConstant, zero, zeroString].map(({ name }) => equal(gain, name))), zeroString.name),
              amount({ condition: 'Lesser', left: gain, right: zero.name }, gain, 'error'),
              amount({ condition: 'Greater', left: gain, right: zero.name }, gain, 'success'),
            ],
          },
          missingSttNote(list, 'Counts'),
          text('There are errors in this sale. Please fix them', 'caption', {
            color: 'error',
            condition: [
              equal(names.isStrongValidationsOn, trueConstant.name),
              equal(`${list}.hasErrors`, trueConstant.name),
            ],
          }),
        ],
      },
    ],
    actions: [
      ...on('Render', { actionType: 'LoopedRender', iterationNode: list }),
      setData('cgId', `${list}.id`, 'PassedData'),
      ...Object.entries(forms).flatMap(([asset, form]) =>
        when(equal(type, asset), navigate(form, true), trackScreen(form, from)),
      ),
    ],
  };
};

const countOf = (list: Key) => `${list}Count`;

const cgViewGroup = (title: string, total: Key, list: Key): Component => ({
  componentType: 'View',
  condition: [{ condition: 'Greater', left: countOf(list), right: zero.name }],
  style: { gap: 0, paddingTop: 8 },
  components: [
    text(title, 'heading'),
    text('', 'lightSubtitle', {
      subTexts: [
        text('Total: ', 'lightSubtitle'),
        nodeText(total, 'lightSubtitle', { attributes: { formatRupee: true } }),
      ],
    }),
    {
      componentType: 'View',
      style: { ...row, ...fromEdgeToEdge, marginTop: 8, paddingVertical: 8, backgroundColor: 'BG2' },
      components: [
        text('Asset name', 'caption', { style: columns.name }),
        text('Asset type', 'caption', { style: columns.type }),
        text('Capital gain', 'caption', { style: columns.gain }),
      ],
    },
    listViewCapitalGain(list),
    // Covers the line below the last row.
    {
      componentType: 'View',
      components: [],
      style: { ...fromEdgeToEdge, height: 1, marginTop: -1, backgroundColor: 'Border1' },
    },
  ],
});

const ofTerm = (term: string, list: Key): Operation[] => [
  {
    domain: 'List',
    operator: 'Filter',
    listNode: all,
    subKey: 'termType',
    value: term,
    lambda: 'isEqual',
    resultKey: list,
  },
  { domain: 'List', operator: 'Count', listNode: list, resultKey: countOf(list) },
];

const longTerm = 'longTermCapitalGain';
const shortTerm = 'shortTermCapitalGain';

/** All sales of the year, by term. */
export const gainsList: Canvas = {
  componentType: 'Canvas',
  name: from,
  title: 'Capital Gains',
  minSupportedVersion: 23,
  followsScreens: true,
  header: getSimpleHeader('Capital gain details', [deleteMenu]),
  context: {
    dataNodes: [
      ...[
        ...['id', 'descriptionOfAsset', 'typeOfAsset', 'capitalGain', 'dateOfSale'],
        ...['lacksStt', 'costOfLackingStt', 'hasErrors'],
      ].map((field) => `${all}.${field}`),
      count,
      `${summary}.capGainTotal`,
    ],
    operations: [...gainTotals, ...ofTerm('LONG_TERM', longTerm), ...ofTerm('SHORT_TERM', shortTerm)],
  },
  components: [
    // Leaves the canvas if there are no sales.
    {
      componentType: 'View',
      condition: [equal(count, zero.name)],
      components: [],
      actions: on(
        'Render',
        // A user who has just deleted them all has already seen a toast.
        ...when(notEqual(keys.hasDeleted, trueConstant.name), makeAToast('There are no sales in your return')),
        goBackAction,
      ),
    },
    confirmDeletion,
    unfinishedReportCards,
    cgViewGroup('Long Term Capital Gain', longTermGain, longTerm),
    cgViewGroup('Short Term Capital Gain', shortTermGain, shortTerm),
    { componentType: 'Button', label: 'Done', isfooter: true, actions: [goBackAction] },
  ],
};
