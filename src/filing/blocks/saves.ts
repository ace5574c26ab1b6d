import { names } from '@/filing/names';
import type { Action, ActionOf, Argument, Component, Context, Key } from '@/workflow/types';
import { on, refreshCanvas, saveFailedToast, setData, toggleVisibility } from './actions';
import { entityIndex, fiscalYear } from './constants';

/** For a canvas that edits one record of a list: the one at the passed "index". */
export const ofPassedIndex: NonNullable<Context['queryArguments']> = [{ lookup: 'PassedData', dataKey: 'index' }];

/** After a failed save: enables the button again and shows a toast. What was typed stays. */
export const saveActionOnError: Action[] = [
  { actionType: 'UpdateButtonProp', componentName: names.stickySave, fieldName: 'Disabled', value: false },
  saveFailedToast,
];

export interface RecordSave {
  /** Name of a mutation, or of a stored key that holds it. */
  mutation: string;
  record: Key;
  /** Fields to send. Default: everything that the canvas store has of the record. */
  nodes?: string[];
  /** In addition to the taxpayer, the year and the record's index. */
  arguments?: Argument[];
  returnValue?: string;
  onResult?: Action[];
  /** Default: `saveActionOnError`. */
  onError?: Action[];
  /** False if the return has only one such record, which is sent without an index. */
  isInList?: boolean;
}

/** Saves a record of the return. Actions of the same tap that leave the form wait for the save. */
export const saveRecord = ({ isInList = true, ...save }: RecordSave): ActionOf<'SaveAction'> => ({
  actionType: 'SaveAction',
  mutations: [
    {
      name: save.mutation,
      rootNode: save.record,
      ...(save.nodes ? { nodesToPick: save.nodes.map((node) => [node] as const) } : null),
      extraArguments: [
        [entityIndex.name],
        [fiscalYear.name],
        ...(isInList ? [['index'] as const] : []),
        ...(save.arguments ?? []),
      ],
      ...(save.returnValue ? { returnValue: save.returnValue } : null),
    },
  ],
  ...(save.onResult ? { onResult: save.onResult } : null),
  onError: save.onError ?? saveActionOnError,
});

/**
 * `saveRecord` while the `loadingBottomSheet` of that name covers the form. Actions that leave the form go into
 * `onResult`.
 */
export const saveWithLoadingSheet = (sheet: string, save: RecordSave): Action[] => [
  toggleVisibility(sheet, true),
  saveRecord({
    ...save,
    onResult: [toggleVisibility(sheet, false), ...(save.onResult ?? [])],
    onError: [...(save.onError ?? saveActionOnError), toggleVisibility(sheet, false)],
  }),
];

/** Passed value with the id of the sale that a form edits. */
const SALE_ID = 'cgId';

/**
 * A form whose fields depend on how the server classifies its dates. When the user leaves a date, it saves the whole
 * record and reads it again. The "Save" button does not move meanwhile, since the tap that leaves the date may be a tap
 * on it.
 */
export function autoSavingForm(save: Pick<RecordSave, 'mutation' | 'record' | 'nodes'>) {
  const keepId = setData(SALE_ID, `${save.record}.id`, 'PassedData');
  const send = (onResult: Action[], onError: Action[] = []) =>
    saveRecord({
      ...save,
      isInList: false,
      returnValue: 'id',
      onResult: [keepId, ...onResult],
      onError: [saveFailedToast, ...onError],
    });
  const hideLoader = toggleVisibility(names.loader, false);
  return {
    /** Saves and redraws the form. For its sheets and lists. */
    save: send([refreshCanvas]),
    /** For an input whose change may alter the form: "Blur" of a date, "Change" of a choice. */
    saveOn: (trigger: 'Blur' | 'Change'): Action[] =>
      on(trigger, toggleVisibility(names.loader, true), send([refreshCanvas, hideLoader], [hideLoader])),
    /** The "Save" button, which then goes back, and the loader for a running save. */
    footer: [
      {
        componentType: 'Loader',
        name: names.loader,
        isHidden: true,
        isfooter: true,
        // Lies over the form, so that nothing moves when it appears.
        style: { position: 'absolute', top: -36, alignSelf: 'center' },
      },
      {
        componentType: 'Button',
        name: names.stickySave,
        label: 'Save',
        isfooter: true,
        actions: [send([{ actionType: 'GoBack' }])],
      },
    ] satisfies Component[],
  };
}

export type AutoSavingForm = ReturnType<typeof autoSavingForm>;
