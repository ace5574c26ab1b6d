import { names } from '@/filing/names';
import type { Action, ActionOf, Argument, Component, Context, Key } from '@/workflow/types';
import { on, refreshCanvas, saveFailedToast, setData, toggleVisibility } from './actions';
import { entityIndex, fiscalYear } from './constants';

/** The canvas reads and saves the record whose number was handed to it. */
export const ofPassedIndex: NonNullable<Context['queryArguments']> = [{ lookup: 'PassedData', dataKey: 'index' }];

/** A failed save: the button works again, and what was typed stays. */
export const saveActionOnError: Action[] = [
  { actionType: 'UpdateButtonProp', componentName: names.stickySave, fieldName: 'Disabled', value: false },
  saveFailedToast,
];

export interface RecordSave {
  /** Name of a mutation, or of a stored key that holds it. */
  mutation: string;
  record: Key;
  /** Children to send; everything that the canvas holds of the record when absent. */
  nodes?: string[];
  /** Beside the taxpayer, the year and the record's index. */
  arguments?: Argument[];
  returnValue?: string;
  onResult?: Action[];
  /** Tells that the save failed when absent. */
  onError?: Action[];
  /** Without an index when the return has only one such record. */
  isInList?: boolean;
}

/** Sends a record of the return. What leaves the form in the same tap waits until it is saved. */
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

/** The same while a `loadingBottomSheet` of that name covers the form. What leaves the form goes into `onResult`. */
export const saveWithLoadingSheet = (sheet: string, save: RecordSave): Action[] => [
  toggleVisibility(sheet, true),
  saveRecord({
    ...save,
    onResult: [toggleVisibility(sheet, false), ...(save.onResult ?? [])],
    onError: [...(save.onError ?? saveActionOnError), toggleVisibility(sheet, false)],
  }),
];

/** Passed value that tells which sale a form edits. */
const SALE_ID = 'cgId';

/**
 * A form whose layout follows from what the server makes of its dates: it saves the whole record as soon as one of them
 * is left, and reads it again. "Save" stays where it is meanwhile, so that a tap that leaves the date is a tap on it.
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
    /** Saves and draws the form anew: for sheets and lists on it. */
    save: send([refreshCanvas]),
    /** For an input whose change may alter the form: "Blur" of a date, "Change" of a choice. */
    saveOn: (trigger: 'Blur' | 'Change'): Action[] =>
      on(trigger, toggleVisibility(names.loader, true), send([refreshCanvas, hideLoader], [hideLoader])),
    /** "Save" at the foot, which then goes back, and the sign that a save is on its way. */
    footer: [
      {
        componentType: 'Loader',
        name: names.loader,
        isHidden: true,
        isfooter: true,
        // Over the form: nothing moves for it.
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
