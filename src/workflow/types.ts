import type { RouteName } from '@/names/routes';
import type { Holds } from '@/services/typedText';
import type { Event, Store } from './names';

/**
 * The canvas language: screens as plain JSON. A workflow is a list of canvases. The runtime reads the data that a
 * canvas names, paints its components, and runs their actions when the user taps or changes them.
 *
 * Keys are dotted paths: "user.baseEntity.summary.taxDue" is both a field of the filing schema, also called a node, and
 * the place of its value in the canvas store. A numeric segment is a position in a list. A key without a store is
 * looked up in the canvas store, then in the passed data, then in the global data. Inside a repeated row, a key below
 * the list's path refers to the row's own element.
 */

export type Key = string;
export type Json = string | number | boolean | null | Json[] | { [name: string]: Json };

/** A value, or the key of one: a text that is a key of a store stands for the stored value. A pair names the store. */
export type Operand = Json | readonly [Key, Store];

/* Conditions */

export type Condition =
  | { condition: 'And' | 'Or'; left: Condition; right: Condition }
  | {
      /** Strict: 0 is not "0". Greater and Lesser read numbers; the date operators read day/month/year. */
      condition: 'Equal' | 'NotEqual' | 'Greater' | 'Lesser' | 'DateGreaterThanOrEqual' | 'DateLessThan';
      left: Operand;
      right: Operand;
    };

/* Workflow */

/** The runtime leaves out parts that are not made for its `Version`. */
interface Versioned {
  minSupportedVersion?: number;
  maxSupportedVersion?: number;
}

export interface Workflow {
  name: string;
  version: string;
  minKestrilVersion?: number;
  /** The first one opens unless the route names another. */
  canvases: (Canvas | Section)[];
}

export interface Canvas {
  componentType: 'Canvas';
  /** The name by which actions, links and the server refer to it. */
  name: string;
  title?: string;
  canvasId?: string;
  /** If the runtime is older than this, a card asks the user to update the app. */
  minSupportedVersion?: number;
  /** A header, or the name of a section that holds one. */
  header?: Header | string;
  context?: Context;
  /** Run on "Render", before the actions of its components, and on "CameBack". */
  actions?: Action[];
  /**
   * For a canvas on which the user decides something by what it shows. If its data has changed when the user comes back
   * from another screen, it is drawn again, which closes its sheets; other canvases are updated in place. If only some
   * nodes matter for the decision, it lists them.
   */
  followsScreens?: boolean | readonly Key[];
  /**
   * For a canvas that shows one record of a list: the canvas on which the user picks the record, if a link has opened
   * this one without naming any. It also replaces a canvas that would have to be drawn again by `followsScreens`.
   */
  listedOn?: string;
  /**
   * The fields that identify a record of a list, its name first. While the user enters a record, an import or another
   * device may add the same one: the save then changes that record instead of adding it twice. Several records may
   * share a name, such as deposits at one bank, so further fields distinguish them.
   */
  namedBy?: string | readonly string[];
  components: Component[];
}

/** A header shared by canvases, with the constants it needs. */
export interface Section {
  componentType: 'Section';
  name: string;
  header: Header;
  context?: Pick<Context, 'canvasConstants' | 'globalConstants'>;
  components?: Component[];
}

export interface Constant {
  /** If it is a data node, the value is a default: the data that is read overwrites it. */
  name: Key;
  value: Json;
  dataType?: 'Constant';
}

export interface Context {
  /** Read before the canvas is painted, together with the nodes of its inputs. */
  dataNodes?: Key[];
  /**
   * Arguments of that query, named like their keys unless `argumentName` is given. With "index" among them, the canvas
   * edits the record at that position of a list.
   */
  queryArguments?: { lookup: Store; dataKey: Key; argumentName?: string }[];
  canvasConstants?: Constant[];
  globalConstants?: Constant[];
  functions?: { function: 'getCurrentDateToPrint'; resultKey: Key }[];
  /** Computed in this order after the data was read. An operation may use the results of earlier ones. */
  operations?: Operation[];
}

export type Operation =
  | { domain: 'Arithmetic'; operator: 'Add'; nodes: Key[]; resultKey: Key }
  | { domain: 'List'; operator: 'Count'; listNode: Key; resultKey: Key }
  | {
      domain: 'List';
      operator: 'Any' | 'Every' | 'Filter';
      listNode: Key;
      /** Tests this field of each element; without it, the element itself. */
      subKey?: Key;
      lambda: 'isTrue' | 'isFalse' | 'isEqual' | 'isNullOrEmpty';
      /** The value that "isEqual" compares with, or its key. */
      value?: Json;
      resultKey: Key;
    };

/* Actions */

interface ActionBase extends Versioned {
  /** Click when absent. */
  triggerOn?: Event;
  /** Tested right before the action runs, so it may depend on what earlier actions have stored. */
  condition?: Condition;
}

/** An input, or a function that opens a sheet with inputs. */
interface Editing {
  /** The nodes that the user edits through a copy. The canvas must read and save them, like the nodes of its inputs. */
  edits?: Key[];
}

/** An argument by key: its name is the key's last segment. */
export type Argument = readonly [Key] | readonly [Key, Store];

export interface SaveMutation {
  /** Name of a mutation, or of a stored key that holds it. */
  name: string;
  /** The record to send: everything below this path in the canvas store. */
  rootNode: Key;
  /** The fields of the record to send. Default: all. Those that were not changed on this page are left out. */
  nodesToPick?: (readonly [Key] | Key)[];
  /** Fields to request in the response, separated by spaces. They are stored below `rootNode`. */
  returnValue?: string;
  extraArguments?: Argument[];
}

export interface MutationCall {
  name: string;
  returnValue?: string;
  /** A key that holds a record sends the record. */
  arguments?: Argument[];
  files?: FileArgument[];
  /**
   * The field in which the server stores an argument. With it, a lost request that the server carries out late can't
   * overwrite a newer decision.
   */
  keptIn?: { record: Key; child: string; argument: Key };
}

/** Keys that hold the address, name and type of a picked file, and the argument that takes the file. */
export interface FileArgument {
  uri: Key;
  name: Key;
  type: Key;
  argName: string;
}

export interface PollingBase extends ActionBase {
  actionType: 'RunPolling';
  /** Milliseconds between the requests. Default: 3000. */
  waitTime?: number;
  /** Runs before the task is started. */
  onLoad?: Action[];
  /** Runs while the server can't be reached. `onLoad` runs again when it can, if the task is still running. */
  onSilence?: Action[];
  onResult?: Action[];
  onError?: Action[];
  /** The record of the finished task is stored below this path. */
  nodePrefix?: Key;
  resultNodes?: Key[];
  /** Polling also continues while this field of the record has this value. */
  extraPollCondition?: readonly [field: string, value: Json];
  /**
   * Messages for a user who leaves the canvas before the task ends. Polling then continues, and a toast shows the
   * outcome on any screen. It is stored on the device with the running task, so these properties must keep their names.
   */
  whoLeft?: {
    /** Key of the name of the uploaded file. Every message begins with it, since several tasks may be running. */
    named: Key;
    /** The task has succeeded if this field of its record has this value. */
    isDone: readonly [field: string, value: Json];
    /** The message after a success. */
    done: string;
    /** The message after a partial success: if this field has a value, it lists what could not be imported. */
    inPart?: readonly [field: string, message: string];
    /** For a task that needs more details, which the user can also add later. */
    lacking?: {
      /** Details are missing if this field has one of these values. */
      is: readonly [field: string, ...values: string[]];
      /** The message in that case. */
      told: string;
      /** Function of the app that stores the task until then. It gets the name, then these fields of the record. */
      keptBy: string;
      fields: readonly string[];
    };
    /** The message after a failure. */
    open: string;
    /** The message after a failure whose reason is in this field. It follows the reason. */
    refused: readonly [field: string, message: string];
  };
}

/** Starts a long task on the server and follows it. */
export interface UploadPolling extends PollingBase {
  onlyPoll?: false;
  mutation: MutationCall & {
    /** Set to "UNSUPPORTED_FILE" if the type of a file is not supported. */
    nodeToUpdate?: Key;
    supportedFileTypes?: string[];
    extraPollCondition?: readonly [field: string, value: Json];
  };
}

/** Follows a task that was started before. */
export interface FollowPolling extends PollingBase {
  onlyPoll: true;
  /** Name of the status query, or of a stored key that holds it. */
  pollingQuery: string;
  pollOnlyArgs?: (readonly [name: string, key: Key] | readonly [name: string, key: Key, store: Store])[];
}

/**
 * The actions of one trigger run by kind, in the order of this type, however the canvas sorts them. `LoopedRender` has
 * an effect only while the canvas is painted.
 */
export type Action =
  /** Stores a value in the canvas store, or in the named one. A value that is a key is replaced by the stored value. */
  | (ActionBase & { actionType: 'SetData'; key: Key; value: Json; store?: Store })
  | (ActionBase & { actionType: 'DeleteData'; keys: Key[] })
  /** Calls a function of the app by its name. */
  | (ActionBase & Editing & { actionType: 'RendererFunction'; functionName: string; functionArguments?: unknown[] })
  /**
   * Saves records of the canvas store. Actions that refresh or leave the canvas wait for the response, and are skipped
   * after an error.
   */
  | (ActionBase & { actionType: 'SaveAction'; mutations: SaveMutation[]; onResult?: Action[]; onError?: Action[] })
  /**
   * Sends other values, or deletes a record. All later actions wait for the response, and are skipped after an error.
   */
  | (ActionBase & {
      actionType: 'RunMutation';
      /** Deletes the record when "index" is among the arguments. */
      mutations: MutationCall | MutationCall[];
      /**
       * The request itself decides nothing. If the user closes its sheet before the response, `onResult` is skipped.
       */
      isPreparation?: boolean;
      /** What a user reads who has closed the sheet or left the page before the response, since `onResult` is skipped. */
      notDone?: string;
      onResult?: Action[];
      onError?: Action[];
    })
  /** Reads nodes into the canvas store. The canvas is not painted again, unless `onResult` does it. */
  | (ActionBase & {
      actionType: 'RunQuery';
      nodes: Key[];
      args?: (readonly [name: string, key: Key])[];
      onResult?: Action[];
      onError?: Action[];
    })
  | (ActionBase & { actionType: 'replaceComponent'; elementName: string; replaceWith: Component })
  /** Removes components from the top level of the canvas. */
  | (ActionBase & { actionType: 'DeleteElement'; names: string[] })
  /** Changes any property of a component. A "Style" is merged with the former one. */
  | (ActionBase & { actionType: 'UpdateComponentProp'; componentName: string; fieldName: string; value: unknown })
  | (ActionBase & {
      actionType: 'UpdateTextProp';
      componentName: string;
      fieldName: 'Value' | 'TextType';
      value: string;
    })
  | (ActionBase & {
      actionType: 'UpdateButtonProp';
      componentName: string;
      fieldName: 'Disabled' | 'Label';
      value: boolean | string;
    })
  /** Reads the data again and draws the canvas again. */
  | (ActionBase & { actionType: 'refreshCanvas' })
  /** Shows the canvas of a tab of the header named `tabName`. */
  | (ActionBase & { actionType: 'TabChange'; index: number; tabName: string })
  /** Opens a screen of the app. A parameter that is a key of a store gets the stored value. */
  | (ActionBase & {
      actionType: 'ExitSketch';
      routeId: RouteName;
      routeParams?: { [name: string]: Json };
      replaceRoute?: boolean;
    })
  /** Opens a canvas on a new route, or in place of the current one. */
  | (ActionBase & { actionType: 'NavigateToCanvas'; canvasName: string; isNewRoute?: boolean })
  | (ActionBase & {
      actionType: 'NavigateFromLookup';
      /** The canvas to open for each value of `dataKey`. */
      canvasLookUp: { [value: string]: string };
      dataKey: Key;
      isNewRoute?: boolean;
    })
  /** Closes the route. The canvas below is drawn again. */
  | (ActionBase & { actionType: 'GoBack' })
  /** Closes all routes but the first. */
  | (ActionBase & { actionType: 'ClearNavigationStack' })
  /**
   * Paints the canvas again from the stores. This resets changed properties, and closes sheets unless they are kept.
   */
  | (ActionBase & { actionType: 'RepaintCanvas'; keepsSheets?: boolean })
  | UploadPolling
  | FollowPolling
  /**
   * Repeats a component for each element of a list. A view repeats its children, arranged by its `rendererType`: "View"
   * one below the other, "SimpleCard" each in a card, "Grid" in columns. A card repeats itself. The component's other
   * actions then belong to each row. A tap in a row puts the row's index into the passed data, unless
   * `passDataDisabled`.
   */
  | (ActionBase & { actionType: 'LoopedRender'; iterationNode: Key });

export type ActionOf<T extends Action['actionType']> = T extends unknown ? Extract<Action, { actionType: T }> : never;

/** The actions of a component by their trigger, for `handleEvent`. */
export type EventActions = Partial<Record<Event, Action[]>>;

/* Components */

/** The element of a list that a repeated component shows. */
export interface Row {
  /** Key of the list, as the canvas writes it. */
  iterationNode: Key;
  index: number;
  /**
   * The position counted from the end. When a row is removed, the next one gets its index, but not this number, so a
   * widget can tell that it shows another row.
   */
  fromEnd?: number;
  /** Place of the element in the store. */
  path: Key;
  /** The row around it, when loops are nested. */
  parent?: Row;
  /** A row of a table in which the user enters values, not of a repeated component. */
  isEntry?: boolean;
  /** The fields that must be shown, since the row would otherwise look like another one. See `tells`. */
  telling?: readonly Key[];
}

/** A style of React Native. Colours are names of the theme. */
export type Style = { [property: string]: string | number | undefined };

export interface TrackingData {
  extraInfo?: { [field: string]: Json };
}

export interface ErrorDetails {
  condition?: Condition;
  /** Key of the validation result: a map from dotted keys to messages. */
  errorKeyInStore: Key;
  /**
   * The component's key in that map. Default: its node. "${index}" stands for the index of the repeated row, or of the
   * record that the canvas edits.
   */
  componentKeyInErrorData?: string;
}

interface ComponentBase extends Versioned {
  name?: string;
  /** The component is only painted if all of them are true. */
  condition?: Condition[];
  /** Painted, but not shown. Actions can show it later. */
  isHidden?: boolean;
  /** Shown in the fixed footer instead of the scrolling body. */
  isfooter?: boolean;
  style?: Style;
  actions?: Action[];
  /** Written into the passed data when the component is tapped. A text that is a key of a store gives its value. */
  passData?: (readonly [Key, Json])[];
  /** A tap on this component, or on one inside it, leaves the passed data unchanged. */
  passDataDisabled?: boolean;
  trackingData?: TrackingData;
  errorDetails?: ErrorDetails;
  /**
   * The field that the component shows, if it is only needed to distinguish similar records. In a repeated row, the
   * component is painted if another row has the same texts and this field differs; in a view with `ofRecord`, if the
   * field distinguishes the record from the others of its list.
   */
  tells?: Key;

  /* Set by the runtime while painting. */

  /** It stays the same when the canvas is painted again, so that inputs keep their focus. */
  id?: string;
  row?: Row;
  /** The message of the validation result for this component. */
  errorText?: string;
  /** The actions of its tap are still running. It ignores further taps. */
  isBusy?: boolean;
}

interface InputBase extends ComponentBase, Editing {
  node: Key;
  /** `node` is only a key of the canvas store, not a field of the filing schema. */
  isNotGraphType?: boolean;
  /** Has no effect, since a change is always stored. Canvases may contain it. */
  onChange?: { updateContext: true };
}

export interface Choice {
  label: string;
  value: Json;
}

export type TextStyle =
  'title' | 'subtitle' | 'lightSubtitle' | 'heading' | 'tag' | 'caption' | 'medium' | 'action' | 'megaS' | 'megaM';

/** A role instead of a colour value, so that texts follow the theme. */
export type ColorRole = 'primary' | 'cta' | 'error' | 'success' | 'warning' | 'contrast' | 'muted' | 'normal';

export interface TextComponent extends ComponentBase {
  componentType: 'Text' | 'ScrollableText';
  value?: string;
  textType?: TextStyle;
  color?: ColorRole;
  /** Each `name` in the text is replaced by the value of `dataKey`, or by its label in the enumeration of `enumKey`. */
  macros?: { name: string; dataKey: Key; enumKey?: Key }[];
  attributes?: { formatRupee?: boolean; formatDate?: boolean; numberOfLines?: number };
  /** Other texts for certain values of the resulting text. */
  staticValueLookUp?: { [value: string]: string };
  /** Pieces of one line, each with its own style and tap. They are shown instead of `value`. */
  subTexts?: TextComponent[];
}

/** A list of the parts of a total, below its field. The user can open and close it. */
export interface GranularMode {
  isExpanded: boolean | Condition;
  /** An open list has no icon to close it. */
  hasData?: boolean;
  collapsedIcon: IconComponent;
  expandedIcon: IconComponent;
  granularFields: TableComponent;
}

export interface FieldComponent extends InputBase {
  componentType: 'Field';
  title?: string;
  /** Shown under the field, and instead of the placeholder. */
  description?: string;
  placeHolder?: string;
  keyPadType?: 'Numeric' | 'Email' | 'Alphabetic';
  allCaps?: boolean;
  /** What the user enters, if `keyPadType` and `allCaps` do not say enough. */
  holds?: Holds;
  maxLength?: number;
  disabled?: boolean;
  fieldType?: 'dateInput' | 'textInput';
  attributes?: { formatRupee?: boolean; formatDate?: boolean; textContentType?: 'password' | 'none' };
  rightComponent?: Component;
  granularMode?: GranularMode;
  /** The enumeration to choose from, if it is not the type of the node. */
  graphTypeName?: string;
  /** Set while painting: the values of the enumeration. The field is then a drop-down. */
  items?: Choice[];
  /** Set while painting: the open list of parts. */
  table?: TableComponent;
}

export interface PickerComponent extends InputBase {
  componentType: 'Picker';
  title?: string;
  description?: string;
  pickerType?: 'DropDown' | 'Selector';
  /** Default: the values of the node's enumeration. */
  items?: Choice[];
  graphTypeName?: string;
  /** Stored when the picker is painted, if the node has no value. */
  defaultValue?: Json;
  disabled?: boolean;
}

export interface CheckBoxComponent extends InputBase {
  componentType: 'CheckBox';
  /** Shown beside the box. A tap on it ticks the box. */
  label?: string;
}

export interface SwitchComponent extends InputBase {
  componentType: 'SimpleSwitch';
  activeText?: string;
  inactiveText?: string;
  disabled?: boolean;
}

export interface OtpComponent extends InputBase {
  componentType: 'Otp';
  title?: string;
  maxLength: number;
  keyPadType?: 'Numeric' | 'Alphabetic';
  /** Reads the code from the message that brings it. */
  autofill?: boolean;
}

export interface ButtonComponent extends ComponentBase {
  componentType: 'Button';
  label: string;
  buttonType?: 'primary' | 'secondary' | 'tertiary';
  disabled?: boolean;
  attributes?: { ignoreAnalytics?: boolean; trackPress?: boolean };
}

export interface ViewComponent extends ComponentBase {
  componentType: 'View';
  components: Component[];
  rendererType?: 'View' | 'SimpleCard' | 'Grid';
  /** For a grid: the number of columns, the width of a cell, and the part of the window's width that it can't use. */
  nCols?: number;
  elementWidth?: number;
  widthOffset?: number;
  disabled?: boolean;
  /**
   * The view identifies the record of this list that the canvas edits: its children show the fields that they name with
   * `tells`. `said` is a field that the text around the view already contains.
   */
  ofRecord?: { list: Key; said?: Key };
  /** Accessibility label of a view that can be tapped and has no text. */
  label?: string;
  /** Set while painting a grid: space at both sides of each cell. */
  cellMargin?: number;
}

export interface CardComponent extends ComponentBase {
  componentType: 'SimpleCard';
  title?: string | TextComponent;
  subtitle?: string | TextComponent;
  icon?: string | IconComponent;
  /** "navigation" is a row with a chevron, "summary" a title above the components. */
  attributes?: { type?: 'navigation' | 'summary' };
  components?: Component[];
  disabled?: boolean;
}

export type IconRole = 'highlight' | 'active' | 'success' | 'error' | 'warning' | 'processing' | 'inactive';

export interface IconComponent extends ComponentBase {
  componentType: 'Icon';
  iconName: string;
  iconType?: IconRole;
  size?: 's' | 'm' | 'l' | 'xl' | number;
  attributes?: { type?: IconRole };
}

export interface ImageComponent extends ComponentBase {
  componentType: 'Image';
  /** An address, or the bare name of a picture on the asset host. */
  source?: string;
  /** Key of the address. */
  sourceKey?: Key;
}

export interface LoaderComponent extends ComponentBase {
  componentType: 'Loader';
  size?: 'm' | 'xl';
}

export interface SheetComponent extends ComponentBase {
  componentType: 'BottomSheet';
  heading?: Component[];
  content: Component[];
  footer?: Component[];
  /** Ways to close the sheet. Default: true. */
  closeOnDragDown?: boolean;
  closeOnMaskTouch?: boolean;
  closeOnPressBack?: boolean;
  /** The sheet is open while a request is running. After five seconds the user can close it. */
  isWait?: boolean;
  /** The sheet also shows the outcome. While it is open, `followsScreens` does not draw the canvas again. */
  tellsEnd?: boolean;
  /** Runs when the user closes the sheet. */
  leave?: Action[];
}

export interface AlertComponent extends ComponentBase {
  componentType: 'ConfirmAlert';
  title: string;
  confirmDescription: Component;
  yesButton: ButtonComponent;
  noButton: ButtonComponent;
}

export interface AccordionComponent extends ComponentBase {
  componentType: 'Accordion';
  items: [title: string, components: Component[]][];
  /** The sections that are open at first, besides those with errors. Default: the first one. */
  expandedIndexes?: number[];
}

/** Fixed rows, then a row for each element of a list. The user can add and remove these. */
export interface TableComponent extends ComponentBase {
  componentType: 'Table';
  tableType: 'NarrationListEntry';
  columns: { dataIndex: string; title: string }[];
  /** A component for each column. A row may lack some of them. */
  staticData?: { [dataIndex: string]: Component }[];
  listData?: { listNode: Key; data: { [dataIndex: string]: Component } };
  /** Set while painting: the rows of the list. An empty list has one empty row. */
  rows?: { [dataIndex: string]: Component }[];
}

export interface MenuComponent extends ComponentBase {
  componentType: 'Menu';
  menuTrigger: Component;
  /** A tap on an option runs its "MenuSelect" actions. */
  menuOptions: Component[];
}

export interface TabComponent extends ComponentBase {
  componentType: 'Tab';
  headText: string;
  /** The canvas that the tab shows. */
  canvasId: string;
  active: boolean | Condition;
}

interface HeaderBase extends ComponentBase {
  title: string;
  left?: Component[];
  right?: Component[];
  /** Shown instead of `title` once an action has set it. */
  screenTitle?: string;
}

export interface SimpleHeaderComponent extends HeaderBase {
  componentType: 'SimpleHeader';
  subHeader?: Component;
}

export interface TabbedHeaderComponent extends HeaderBase {
  componentType: 'TabbedHeader';
  tabs: TabComponent[];
}

export type Header = SimpleHeaderComponent | TabbedHeaderComponent;

export type Component =
  | Header
  | TabComponent
  | ViewComponent
  | TextComponent
  | FieldComponent
  | PickerComponent
  | CheckBoxComponent
  | SwitchComponent
  | OtpComponent
  | ButtonComponent
  | CardComponent
  | IconComponent
  | ImageComponent
  | LoaderComponent
  | SheetComponent
  | AlertComponent
  | AccordionComponent
  | TableComponent
  | MenuComponent;

export type ComponentOf<T extends Component['componentType'], C extends Component = Component> = C extends unknown
  ? T extends C['componentType']
    ? C
    : never
  : never;

/** A canvas as it is shown: conditions are applied, texts filled in, and repeated components have their rows. */
export interface PaintedCanvas {
  name: string;
  title?: string;
  header?: Header;
  components: Component[];
}

/* For the functions of the app that canvases call */

export interface StoreAccess {
  /** Looks in the canvas store, then in the passed data, then in the global data, unless one is named. */
  getData(key: Key, store?: Store): unknown;
  getFromCanvasStore(key: Key, row?: Row | readonly [list: Key, index: number]): unknown;
  getFromPassStore(key: Key): unknown;
  setToCanvasStore(key: Key, value: unknown): void;
  setToPassStore(key: Key, value: unknown): void;
  deleteFromCanvasStore(key: Key): void;
  setGlobalContext(key: Key, value: unknown): void;
}

/**
 * A drawing of a canvas, as the functions of the app get it. A refresh, or another canvas on the same route, replaces
 * it. What a function writes or shows after that is ignored, so a late response can't change another canvas.
 */
export interface KestrilInstance extends StoreAccess {
  readonly state: { readonly canvas: PaintedCanvas };
  /** False once another drawing has replaced it. */
  readonly isCurrent: boolean;
  /** Whether the user sees it: it is current, and no other screen covers it. */
  readonly isOnView: boolean;
  /** For a function that was called by a tap: false once the user has tapped something else on the canvas. */
  readonly isWaitedFor: boolean;
  /** Shows a toast. If the user is on another screen, it names the canvas. `about` is that of `ToastOptions`. */
  tell(text: string, about?: unknown): void;
  /** A copy that you may change and then give to `showCanvas`. */
  getCopyOfCanvas(): PaintedCanvas;
  /** Prepares a component, so that it can be put on such a copy. Null if its conditions leave it out. */
  paint(component: Component): Component | null;
  /** Shows a changed copy as it is, without testing conditions or running "Render" actions. */
  showCanvas(copy: PaintedCanvas, done?: () => void): void;
  /** Paints the canvas again from its definition and the stores. This closes the sheets that were opened. */
  rePaintCanvas(done?: () => void): void;
  /** The same, but open sheets stay as they are. For a late response, since the user may be typing in a sheet. */
  paintBelowSheets(done?: () => void): void;
  /** Reads the data again and draws the canvas again. */
  refresh(): Promise<void>;
  forceUpdate(): void;
  /**
   * Whether the server still has the values of these nodes that this drawing has read. Check it before you send a
   * decision that depends on them. Rejects if the server can't be reached.
   */
  isSameOnServer(nodes: readonly Key[]): Promise<boolean>;
  /**
   * Call it when a look-up is sent. The returned function fills in its result, as if the user had typed it, but leaves
   * alone what the user has changed since.
   */
  filler(): (key: Key, value: unknown) => void;
  /** The values of an enumeration of the filing schema. Empty if there is no such enumeration. */
  choicesOf(typeName: string): readonly Choice[];
  /** Register a look-up here that fills fields: the form is not left before it ends, so that its result is saved. */
  looksUp(work: Promise<void>): Promise<void>;
  /**
   * Register a request here whose response the canvas shows. If the user comes back before the response, a canvas with
   * `followsScreens` waits for it, since it would lose the response if it were drawn again.
   */
  awaits<T>(answer: Promise<T>): Promise<T>;
}

export type RendererFunctionsHandler = (
  runtime: KestrilInstance,
  action: ActionOf<'RendererFunction'>,
  component: Component,
) => void | Promise<void>;
