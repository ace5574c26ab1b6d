import { type CanvasName, names, type RendererFunctions } from '@/filing/names';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { EventType } from '@/names/tracking';
import type { Event } from '@/workflow/names';
import type { Action, Component, Condition, Json, Key } from '@/workflow/types';
import { entityIndex, fiscalYear } from './constants';

type RendererFunctionName = keyof typeof RendererFunctions;

/** Calls a function of the app. Arguments at the end may be absent. */
export const call = (functionName: RendererFunctionName, ...functionArguments: unknown[]): Action => ({
  actionType: 'RendererFunction',
  functionName,
  functionArguments: functionArguments.filter((argument) => argument !== undefined),
});

export const setData = (key: Key, value: Json, store?: 'PassedData' | 'GlobalData'): Action => ({
  actionType: 'SetData',
  key,
  value,
  ...(store ? { store } : null),
});

export const navigate = (canvasName: CanvasName, isNewRoute = false, condition?: Condition): Action => ({
  actionType: 'NavigateToCanvas',
  canvasName,
  isNewRoute,
  ...(condition ? { condition } : null),
});

export const tabChange = (index: number, tabName: string): Action => ({ actionType: 'TabChange', index, tabName });
export const goBackAction: Action = { actionType: 'GoBack' };
export const refreshCanvas: Action = { actionType: 'refreshCanvas' };
export const refreshOnBlur: Action = { actionType: 'refreshCanvas', triggerOn: 'Blur' };
export const repaintCanvas: Action = { actionType: 'RepaintCanvas' };

export const toggleVisibility = (componentName: string, visible: boolean): Action => ({
  actionType: 'UpdateComponentProp',
  componentName,
  fieldName: 'isHidden',
  value: !visible,
});

/** Puts a component of the same name in the place of one that stands there to be filled. */
export const replaceComponent = (elementName: string, replaceWith: Component): Action => ({
  actionType: 'replaceComponent',
  elementName,
  replaceWith,
});

export const makeAToast = (text: string) => call('MakeAToast', text);

export const saveFailedToast = makeAToast(
  'Something went wrong, we could not save your details. Please check your input and retry',
);

/** A failed save: the button works again, and what was typed stays. */
export const saveActionOnError: Action[] = [
  { actionType: 'UpdateButtonProp', componentName: names.stickySave, fieldName: 'Disabled', value: false },
  saveFailedToast,
];

interface RecordSave {
  /** Name of a mutation, or of a stored key that holds it. */
  mutation: string;
  record: Key;
  /** Children to send; everything that the canvas holds of the record when absent. */
  nodes?: string[];
  returnValue?: string;
  onResult?: Action[];
  onError?: Action[];
  /** Without an index when the return has only one such record. */
  isInList?: boolean;
}

/** Sends a record of the return. What leaves the form in the same tap waits until it is saved. */
export const saveRecord = ({ isInList = true, ...save }: RecordSave): Action => ({
  actionType: 'SaveAction',
  mutations: [
    {
      name: save.mutation,
      rootNode: save.record,
      ...(save.nodes ? { nodesToPick: save.nodes.map((node) => [node] as const) } : null),
      extraArguments: [[entityIndex.name], [fiscalYear.name], ...(isInList ? [['index'] as const] : [])],
      ...(save.returnValue ? { returnValue: save.returnValue } : null),
    },
  ],
  ...(save.onResult ? { onResult: save.onResult } : null),
  onError: save.onError ?? saveActionOnError,
});

export const trackScreen = (screen: CanvasName, previous?: CanvasName, condition?: Condition): Action => ({
  ...call('TrackScreen', screen, previous),
  ...(condition ? { condition } : null),
});

interface Tracked {
  eventName: string;
  /** A press when absent. */
  eventType?: EventType;
  action?: string;
  label?: string;
  header?: string;
  triggerOn?: Event;
  extraInfo?: Record<string, Json>;
  /** Added to the event when the store holds a value: property by store key. */
  storeFields?: Record<string, Key>;
}

/** Records what the user did or saw. Absent properties are left out of the event. */
export function trackAnalyticEvent(tracked: Tracked): Action {
  const { eventName, eventType = EventType.Press, triggerOn, storeFields, extraInfo, ...own } = tracked;
  const event = { eventInfo: { eventName, extraInfo: { ...own, ...extraInfo } }, eventType };
  return { ...call('TrackEvent', event, storeFields), ...(triggerOn ? { triggerOn } : null) };
}

export const goBackIcon: Component = {
  componentType: 'View',
  label: 'Back',
  components: [{ componentType: 'Icon', iconName: 'back' }],
  actions: [goBackAction, trackAnalyticEvent({ eventName: EVENT_ICON_CLICKED, action: 'GoBack' })],
};
