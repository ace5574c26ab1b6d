import { names } from '@/names/names';

/** The version of this runtime. Canvases, components and actions may require one (`minSupportedVersion`). */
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

/** What triggers actions. "Render" is when the canvas is painted, "CameBack" when the user returns to its
 * screen, and whenever its data is read again while they stay. */
export const Event = names('Render', 'Click', 'Change', 'Blur', 'Hover', 'MenuSelect', 'ApiCall', 'CameBack');
export type Event = keyof typeof Event;

/**
 * Where values are kept: in the current drawing, in the data that the page before has passed, in memory for all
 * canvases, or on the device.
 */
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
