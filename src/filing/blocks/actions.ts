import type { CanvasName, RendererFunctions } from '@/filing/names';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { EventType } from '@/names/tracking';
import { failedSave } from '@/workflow/failures';
import type { Event } from '@/workflow/names';
import type { Action, ActionOf, Component, Condition, Json, Key } from '@/workflow/types';

type RendererFunctionName = keyof typeof RendererFunctions;

/** Calls a function of the app. Arguments at the end may be absent. */
export const call = (
  functionName: RendererFunctionName,
  ...functionArguments: unknown[]
): ActionOf<'RendererFunction'> => ({
  actionType: 'RendererFunction',
  functionName,
  functionArguments: functionArguments.filter((argument) => argument !== undefined),
});

/** The same actions for another trigger than a tap. */
export const on = (triggerOn: Event, ...actions: Action[]): Action[] =>
  actions.map((action) => ({ ...action, triggerOn }));

/** The same actions, each while the condition holds when its turn comes. */
export const when = (condition: Condition, ...actions: Action[]): Action[] =>
  actions.map((action) => ({ ...action, condition }));

export const setData = (key: Key, value: Json, store?: 'PassedData' | 'GlobalData'): Action => ({
  actionType: 'SetData',
  key,
  value,
  ...(store ? { store } : null),
});

export const navigate = (canvasName: CanvasName, isNewRoute = false): Action => ({
  actionType: 'NavigateToCanvas',
  canvasName,
  isNewRoute,
});

export const tabChange = (index: number, tabName: string): Action => ({ actionType: 'TabChange', index, tabName });
export const goBackAction: Action = { actionType: 'GoBack' };
export const refreshCanvas: Action = { actionType: 'refreshCanvas' };
export const repaintCanvas: Action = { actionType: 'RepaintCanvas' };
/** For what changes while a sheet may be open. */
export const repaintBelowSheets: Action = { actionType: 'RepaintCanvas', keepsSheets: true };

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

/** Gives way to the reason where nothing was wrong with the input. */
export const saveFailedToast = makeAToast(failedSave);

export const trackScreen = (screen: CanvasName, previous?: CanvasName) => call('TrackScreen', screen, previous);

interface Tracked {
  eventName: string;
  /** A press when absent. */
  eventType?: EventType;
  action?: string;
  label?: string;
  header?: string;
  extraInfo?: Record<string, Json>;
  /** Added to the event when the store holds a value: property by store key. */
  storeFields?: Record<string, Key>;
}

/** Records what the user did or saw. Absent properties are left out of the event. */
export function trackAnalyticEvent(tracked: Tracked): Action {
  const { eventName, eventType = EventType.Press, storeFields, extraInfo, ...own } = tracked;
  const event = { eventInfo: { eventName, extraInfo: { ...own, ...extraInfo } }, eventType };
  return call('TrackEvent', event, storeFields);
}

export const goBackIcon: Component = {
  componentType: 'View',
  label: 'Back',
  components: [{ componentType: 'Icon', iconName: 'back', iconType: 'highlight' }],
  actions: [goBackAction, trackAnalyticEvent({ eventName: EVENT_ICON_CLICKED, action: 'GoBack' })],
};
