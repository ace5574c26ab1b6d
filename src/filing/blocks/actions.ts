import type { CanvasName, RendererFunctions } from '@/filing/names';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { EventType } from '@/names/tracking';
import { failedSave } from '@/workflow/failures';
import type { Event } from '@/workflow/names';
import type { Action, ActionOf, Component, Condition, Json, Key } from '@/workflow/types';

type RendererFunctionName = keyof typeof RendererFunctions;

/** Calls a function of the app (`functions/`). Undefined arguments are left out. */
export const call = (
  functionName: RendererFunctionName,
  ...functionArguments: unknown[]
): ActionOf<'RendererFunction'> => ({
  actionType: 'RendererFunction',
  functionName,
  functionArguments: functionArguments.filter((argument) => argument !== undefined),
});

/** Runs the actions on this trigger instead of on a tap. */
export const on = (triggerOn: Event, ...actions: Action[]): Action[] =>
  actions.map((action) => ({ ...action, triggerOn }));

/** Runs each action only if the condition holds when its turn comes. */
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
/** Repaints the canvas and leaves open sheets as they are. */
export const repaintBelowSheets: Action = { actionType: 'RepaintCanvas', keepsSheets: true };

export const toggleVisibility = (componentName: string, visible: boolean): Action => ({
  actionType: 'UpdateComponentProp',
  componentName,
  fieldName: 'isHidden',
  value: !visible,
});

/**
 * Replaces the named component, such as an empty placeholder. Give the new one the same name if it is to be replaced
 * again.
 */
export const replaceComponent = (elementName: string, replaceWith: Component): Action => ({
  actionType: 'replaceComponent',
  elementName,
  replaceWith,
});

export const makeAToast = (text: string) => call('MakeAToast', text);

/** For `onError` of a save. If the input was not the cause, the runtime shows the actual reason instead. */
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
