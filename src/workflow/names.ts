import { names } from '@/names/names';

/** The runtime's own version. Canvases, components and actions name the versions they need. */
export const Version = 30;

export const ConditionType = names(
  'Equal',
  'NotEqual',
  'Greater',
  'Lesser',
  'And',
  'Or',
  'DateGreaterThanOrEqual',
  'DateLessThan',
);

export const Event = names('Render', 'Click', 'Change', 'Blur', 'Hover', 'MenuSelect', 'ApiCall', 'CameBack');
export type Event = keyof typeof Event;

export const Store = names('StoreData', 'PassedData', 'GlobalData', 'LocalStorage');
export type Store = keyof typeof Store;

export const componentType = names(
  'Canvas',
  'Section',
  'TabbedHeader',
  'Tab',
  'SimpleHeader',
  'View',
  'Text',
  'ScrollableText',
  'Field',
  'Picker',
  'CheckBox',
  'SimpleSwitch',
  'Otp',
  'Button',
  'SimpleCard',
  'Icon',
  'Image',
  'Loader',
  'BottomSheet',
  'ConfirmAlert',
  'Accordion',
  'Table',
  'Menu',
);

export const actionType = names(
  'SetData',
  'DeleteData',
  'RendererFunction',
  'SaveAction',
  'RunMutation',
  'RunQuery',
  'replaceComponent',
  'DeleteElement',
  'UpdateComponentProp',
  'UpdateTextProp',
  'UpdateButtonProp',
  'refreshCanvas',
  'TabChange',
  'ExitSketch',
  'NavigateToCanvas',
  'NavigateFromLookup',
  'GoBack',
  'ClearNavigationStack',
  'RepaintCanvas',
  'RunPolling',
  'LoopedRender',
);

export const LongRunningTaskStatus = names('TASK_IN_PROGRESS', 'TASK_SUCCESS');
export const FileOperation = names('UNSUPPORTED_FILE');
