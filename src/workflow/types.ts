import type { RouteName } from '@/names/routes';
import type { Holds } from '@/services/typedText';
import type { Event, Store } from './names';

/**
 * The canvas language: screens as plain JSON. A workflow is a list of canvases; the runtime reads the data a canvas
 * names, paints its components, and runs the actions of whatever the user touches.
 *
 * Keys are dotted paths: "user.baseEntity.summary.taxDue" is both a field of the filing schema and the place of its
 * value in the canvas store. A numeric segment is a position in a list. A key without a store is looked for in the
 * canvas store, then in the passed data, then in the global data. Inside a repeated row, a key below the list's path
 * means the row's element.
 */

export type Key = string;
export type Json = string | number | boolean | null | Json[] | { [name: string]: Json };

/** A key, or a key with the one store to read. What no store holds stands for itself. */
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

/** Parts outside the runtime's version are left out. */
interface Versioned {
  minSupportedVersion?: number;
  maxSupportedVersion?: number;
}

export interface Workflow {
  name: string;
  version: string;
  minKestrilVersion?: number;
  /** The first one opens when no other is asked for. */
  canvases: (Canvas | Section)[];
}

export interface Canvas {
  componentType: 'Canvas';
  /** Wire name: what actions, links and the server call it. */
  name: string;
  title?: string;
  canvasId?: string;
  /** A newer version than the runtime's shows a card that asks to update the app. */
  minSupportedVersion?: number;
  /** A header, or the name of a section that holds one. */
  header?: Header | string;
  context?: Context;
  /** Run as the canvas's own Render record, before those of its components. */
  actions?: Action[];
  /**
   * The user decides upon what it shows: once that has changed, whoever comes back finds it drawn anew, and no question
   * open. Where only some nodes decide whether the canvas still has a point, it names them.
   */
  followsScreens?: boolean | readonly Key[];
  /**
   * For a canvas that shows one record of a list: the canvas on which the user picks one when a link names none.
   * Whoever comes back to one that has lost its point is led there, too.
   */
  listedOn?: string;
  /**
   * Field that names one record of a list. Where another one of that name has come in since the user began to enter it,
   * from another device or a document, both are the same. Names may be shared, as one bank is by its deposits: further
   * fields tell those apart.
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
  /** May be a data node, which then starts with this value until data are read over it. */
  name: Key;
  value: Json;
  dataType?: 'Constant';
}

export interface Context {
  /** Read before painting, together with the nodes of the canvas's inputs. */
  dataNodes?: Key[];
  /** Arguments of that read; the name is the data key's own unless given. "index" names the record that it edits. */
  queryArguments?: { lookup: Store; dataKey: Key; argumentName?: string }[];
  canvasConstants?: Constant[];
  globalConstants?: Constant[];
  functions?: { function: 'getCurrentDateToPrint'; resultKey: Key }[];
  /** Computed in order after the read; later ones may use earlier results. */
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
      /** What "isEqual" compares with: a stored key's value, else the value itself. */
      value?: Json;
      resultKey: Key;
    };

/* Actions */

interface ActionBase extends Versioned {
  /** Click when absent. */
  triggerOn?: Event;
  /** Tested when the action's turn comes, so it sees what earlier ones did. */
  condition?: Condition;
}

/** Whatever lets the user edit a copy. */
interface Editing {
  /** The data nodes that are copied. The canvas has to ask for them and to save them, as those of its inputs. */
  edits?: Key[];
}

/** An argument by key: its name is the key's last segment. */
export type Argument = readonly [Key] | readonly [Key, Store];

export interface SaveMutation {
  /** Name of a mutation, or of a stored key that holds it. */
  name: string;
  /** The record to send: what the canvas store holds below this path. */
  rootNode: Key;
  /** Children to send. One that the store does not hold is left out; one held as null is sent. */
  nodesToPick?: (readonly [Key] | Key)[];
  /** Fields asked of the answer, separated by blanks; merged below `rootNode`. */
  returnValue?: string;
  extraArguments?: Argument[];
}

export interface MutationCall {
  name: string;
  returnValue?: string;
  /** A key that holds a record sends the record. */
  arguments?: Argument[];
  files?: FileArgument[];
  /** Where the return says by now what an argument has decided. */
  keptIn?: { record: Key; child: string; argument: Key };
}

/** Store keys that describe a picked file, and the name of the argument that takes it. */
export interface FileArgument {
  uri: Key;
  name: Key;
  type: Key;
  argName: string;
}

export interface PollingBase extends ActionBase {
  actionType: 'RunPolling';
  /** Milliseconds before the first read and between reads; 3000 when absent. */
  waitTime?: number;
  onLoad?: Action[];
  /** The server can't be asked at the moment. Once it says that the task goes on, `onLoad` runs again. */
  onSilence?: Action[];
  onResult?: Action[];
  onError?: Action[];
  /** The finished record is stored below this path. */
  nodePrefix?: Key;
  resultNodes?: Key[];
  /** Goes on reading while the record's field has this value. */
  extraPollCondition?: readonly [field: string, value: Json];
  /** For whoever does not wait for it on the canvas: the task is followed all the same, and told of where they are. */
  whoLeft?: {
    /** Holds the name of what is being done, with which every word begins: another one may be under way by then. */
    named: Key;
    /** What the record's field says when there is nothing left to do. */
    isDone: readonly [field: string, value: Json];
    done: string;
    /** Said in its place when the field holds anything: what could not be taken over. */
    inPart?: readonly [field: string, told: string];
    /** The record's field has one of these values when it lacks something that can be given elsewhere, later too. */
    lacking?: {
      is: readonly [field: string, ...values: string[]];
      told: string;
      /** Function of the app that keeps it for that: it gets the name, and then these fields of the record. */
      keptBy: string;
      fields: readonly string[];
    };
    /** It failed, or needs something of the user. */
    open: string;
    /** Said in its place where the field tells the reason, after that. */
    refused: readonly [field: string, told: string];
  };
}

/** Starts a long task on the server and follows it. */
export interface UploadPolling extends PollingBase {
  onlyPoll?: false;
  mutation: MutationCall & {
    /** Takes "UNSUPPORTED_FILE" when a file is of no supported type. */
    nodeToUpdate?: Key;
    supportedFileTypes?: string[];
    extraPollCondition?: readonly [field: string, value: Json];
  };
}

/** Follows a task that has been started before. */
export interface FollowPolling extends PollingBase {
  onlyPoll: true;
  /** Name of the status query, or of a stored key that holds it. */
  pollingQuery: string;
  pollOnlyArgs?: (readonly [name: string, key: Key] | readonly [name: string, key: Key, store: Store])[];
}

/** Of all actions of one trigger, the kinds run in the order in which they stand here (loops while painting). */
export type Action =
  | (ActionBase & { actionType: 'SetData'; key: Key; value: Json; store?: Store })
  | (ActionBase & { actionType: 'DeleteData'; keys: Key[] })
  | (ActionBase & Editing & { actionType: 'RendererFunction'; functionName: string; functionArguments?: unknown[] })
  | (ActionBase & { actionType: 'SaveAction'; mutations: SaveMutation[]; onResult?: Action[]; onError?: Action[] })
  | (ActionBase & {
      actionType: 'RunMutation';
      /** Deletes the record when "index" is among the arguments. */
      mutations: MutationCall | MutationCall[];
      /** Decides nothing yet: whoever closes its sheet before the answer has prevented what follows. */
      isPreparation?: boolean;
      onResult?: Action[];
      onError?: Action[];
    })
  | (ActionBase & {
      actionType: 'RunQuery';
      nodes: Key[];
      args?: (readonly [name: string, key: Key])[];
      onResult?: Action[];
      onError?: Action[];
    })
  | (ActionBase & { actionType: 'replaceComponent'; elementName: string; replaceWith: Component })
  /** Top-level components only. */
  | (ActionBase & { actionType: 'DeleteElement'; names: string[] })
  /** "IsHidden", "Name", "Style" (merged), "PassData", or any other property. */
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
  /** Reads the data again and draws the canvas anew. */
  | (ActionBase & { actionType: 'refreshCanvas' })
  /** Draws the canvas of a tab of the header named `tabName`. */
  | (ActionBase & { actionType: 'TabChange'; index: number; tabName: string })
  /** Opens a route of the app; parameters that name a stored key take its value. */
  | (ActionBase & {
      actionType: 'ExitSketch';
      routeId: RouteName;
      routeParams?: { [name: string]: Json };
      replaceRoute?: boolean;
    })
  /** On a new route, or in place of the canvas shown. */
  | (ActionBase & { actionType: 'NavigateToCanvas'; canvasName: string; isNewRoute?: boolean })
  | (ActionBase & {
      actionType: 'NavigateFromLookup';
      canvasLookUp: { [value: string]: string };
      dataKey: Key;
      isNewRoute?: boolean;
    })
  /** Closes the route; the canvas below is drawn again. */
  | (ActionBase & { actionType: 'GoBack' })
  | (ActionBase & { actionType: 'ClearNavigationStack' })
  /** Paints again from the stores as they are. Property changes are dropped, and sheets close unless they are kept. */
  | (ActionBase & { actionType: 'RepaintCanvas'; keepsSheets?: boolean })
  | UploadPolling
  | FollowPolling
  /**
   * On a view: repeats its children once for each element of the list. The view's `rendererType` says how: "View" one
   * below the other, "SimpleCard" each in a card, "Grid" in columns. On a card: repeats the card itself. Its actions
   * then belong to each row. A tap in a row puts the row's number into the passed "index", unless the component, or
   * one that holds it, says `passDataDisabled`.
   */
  | (ActionBase & { actionType: 'LoopedRender'; iterationNode: Key });

export type ActionOf<T extends Action['actionType']> = T extends unknown ? Extract<Action, { actionType: T }> : never;

/** Actions by trigger: what `handleEvent` runs. */
export type EventActions = Partial<Record<Event, Action[]>>;

/* Components */

/** The element that a repeated component shows. */
export interface Row {
  /** Key of the list, as the canvas writes it. */
  iterationNode: Key;
  index: number;
  /** The next row, which takes the place of one that goes, keeps this: by it the two are told apart. */
  fromEnd?: number;
  /** Place of the element in the store. */
  path: Key;
  /** The row around it, when loops are nested. */
  parent?: Row;
  /** A row of a table that the user fills, not of a repeated component. */
  isEntry?: boolean;
  /** What of it has to be said, so that nobody takes it for another one. */
  telling?: readonly Key[];
}

/** Layout in the terms of the app's own views. */
export type Style = { [property: string]: string | number | undefined };

export interface TrackingData {
  extraInfo?: { [field: string]: Json };
}

export interface ErrorDetails {
  condition?: Condition;
  /** Where the validation result lies: a map from dotted key to message. */
  errorKeyInStore: Key;
  /**
   * The component's node when absent. "${index}" is the row's number in a loop. On a canvas that asks for the passed
   * "index" it is that index, also in the rows of a table.
   */
  componentKeyInErrorData?: string;
}

interface ComponentBase extends Versioned {
  name?: string;
  /** All must hold, else the component is not painted. */
  condition?: Condition[];
  /** Painted, but not shown. */
  isHidden?: boolean;
  /** Stands in the fixed footer instead of the scrolling body. */
  isfooter?: boolean;
  style?: Style;
  actions?: Action[];
  /** [key, expression]: written into the passed data when the component is used. */
  passData?: (readonly [Key, Json])[];
  /** Neither this component nor what it holds hands anything on. */
  passDataDisabled?: boolean;
  trackingData?: TrackingData;
  errorDetails?: ErrorDetails;
  /**
   * A field of the list that it shows. It is painted only where its record has to be told from others by that: in a
   * row, from those that read alike, and `ofRecord`, from all.
   */
  tells?: Key;

  /* Set by the runtime while painting. */

  /** The same over repaints, so that inputs keep their focus. */
  id?: string;
  row?: Row;
  /** What the validation result says of this component. */
  errorText?: string;
  /** Its tap is still being carried out; it takes no other. */
  isBusy?: boolean;
}

interface InputBase extends ComponentBase, Editing {
  node: Key;
  /** `node` is a key of the canvas store only, no field of the filing schema. */
  isNotGraphType?: boolean;
  /** A change is always stored; canvases may still say so. */
  onChange?: { updateContext: true };
}

export interface Choice {
  label: string;
  value: Json;
}

export type TextStyle =
  'title' | 'subtitle' | 'lightSubtitle' | 'heading' | 'tag' | 'caption' | 'medium' | 'action' | 'megaS' | 'megaM';

/** A role, never a colour value: each follows the theme. */
export type ColorRole = 'primary' | 'cta' | 'error' | 'success' | 'warning' | 'contrast' | 'muted' | 'normal';

export interface TextComponent extends ComponentBase {
  componentType: 'Text' | 'ScrollableText';
  value?: string;
  textType?: TextStyle;
  color?: ColorRole;
  /** Every occurrence of `name` in the value gives way to the stored value, or to its label in an enumeration. */
  macros?: { name: string; dataKey: Key; enumKey?: Key }[];
  attributes?: { formatRupee?: boolean; formatDate?: boolean; numberOfLines?: number };
  /** What to show in place of the resolved value. */
  staticValueLookUp?: { [value: string]: string };
  /** When given, only these show, in one line of text. */
  subTexts?: TextComponent[];
}

/** A total whose parts can be listed below it. Open: the total is locked and the table shows. */
export interface GranularMode {
  isExpanded: boolean | Condition;
  /** Leaves out the icon that closes the list. */
  hasData?: boolean;
  collapsedIcon: IconComponent;
  expandedIcon: IconComponent;
  granularFields: TableComponent;
}

export interface FieldComponent extends InputBase {
  componentType: 'Field';
  title?: string;
  /** Stands under the field; a placeholder then does not show. */
  description?: string;
  placeHolder?: string;
  keyPadType?: 'Numeric' | 'Email' | 'Alphabetic';
  allCaps?: boolean;
  /** Where keypad and capitals don't tell it. */
  holds?: Holds;
  maxLength?: number;
  disabled?: boolean;
  fieldType?: 'dateInput' | 'textInput';
  attributes?: { formatRupee?: boolean; formatDate?: boolean; textContentType?: 'password' | 'none' };
  rightComponent?: Component;
  granularMode?: GranularMode;
  /** Names the enumeration when the node does not tell it. */
  graphTypeName?: string;
  /** Set while painting: the values of the node's enumeration; the field is then a drop-down. */
  items?: Choice[];
  /** Set while painting: the open list of parts. */
  table?: TableComponent;
}

export interface PickerComponent extends InputBase {
  componentType: 'Picker';
  title?: string;
  description?: string;
  pickerType?: 'DropDown' | 'Selector';
  /** The values of the node's enumeration when absent. */
  items?: Choice[];
  graphTypeName?: string;
  /** Stored once while the node is empty. */
  defaultValue?: Json;
  disabled?: boolean;
}

export interface CheckBoxComponent extends InputBase {
  componentType: 'CheckBox';
  /** Beside the box, and ticks it as well. */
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
  /** Grid: columns, width of a cell, and what the grid's surroundings take of the window's width. */
  nCols?: number;
  elementWidth?: number;
  widthOffset?: number;
  disabled?: boolean;
  /** It is about one record of this list, the one that the canvas edits; what is `said` of it stands elsewhere. */
  ofRecord?: { list: Key; said?: Key };
  /** What a screen reader says of a view that is tapped and holds no text. */
  label?: string;
  /** Set while painting a grid: space at both sides of each cell. */
  cellMargin?: number;
}

export interface CardComponent extends ComponentBase {
  componentType: 'SimpleCard';
  title?: string | TextComponent;
  subtitle?: string | TextComponent;
  icon?: string | IconComponent;
  /** "navigation": a row with a chevron. "summary": a title above the components. */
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
  /** A stored key that holds the address. */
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
  /** Each true unless told otherwise. */
  closeOnDragDown?: boolean;
  closeOnMaskTouch?: boolean;
  closeOnPressBack?: boolean;
  /** It stands while something is under way: if that takes long, nobody has to stay. */
  isWait?: boolean;
  /**
   * It also says how that has ended: until it is closed, the page below it is not drawn anew for whoever comes back.
   */
  tellsEnd?: boolean;
  /** What follows when the user closes it. */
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
  /** Sections open at first; the first one when absent. */
  expandedIndexes?: number[];
}

/** Fixed rows, then one row for each element of a list that the user lengthens and shortens. */
export interface TableComponent extends ComponentBase {
  componentType: 'Table';
  tableType: 'NarrationListEntry';
  columns: { dataIndex: string; title: string }[];
  /** One component for each column; a column may be left out. */
  staticData?: { [dataIndex: string]: Component }[];
  listData?: { listNode: Key; data: { [dataIndex: string]: Component } };
  /** Set while painting: the list's rows, at least one. */
  rows?: { [dataIndex: string]: Component }[];
}

export interface MenuComponent extends ComponentBase {
  componentType: 'Menu';
  menuTrigger: Component;
  /** Each runs its MenuSelect actions. */
  menuOptions: Component[];
}

export interface TabComponent extends ComponentBase {
  componentType: 'Tab';
  headText: string;
  /** Canvas that the tab draws. */
  canvasId: string;
  active: boolean | Condition;
}

interface HeaderBase extends ComponentBase {
  title: string;
  left?: Component[];
  right?: Component[];
  /** Shown in place of the title once a handler sets it. */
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

/** A canvas as it stands on the screen: conditions decided, texts filled in, loops unrolled. */
export interface PaintedCanvas {
  name: string;
  title?: string;
  header?: Header;
  components: Component[];
}

/* What a host's functions get */

export interface StoreAccess {
  /** Canvas store, then passed data, then global data; undefined when none holds the key. */
  getData(key: Key, store?: Store): unknown;
  getFromCanvasStore(key: Key, row?: Row | readonly [list: Key, index: number]): unknown;
  getFromPassStore(key: Key): unknown;
  setToCanvasStore(key: Key, value: unknown): void;
  setToPassStore(key: Key, value: unknown): void;
  deleteFromCanvasStore(key: Key): void;
  setGlobalContext(key: Key, value: unknown): void;
}

/**
 * One drawing of a canvas. It outlives neither a refresh nor a navigation: what a late answer writes or shows
 * through the drawing that asked for it is then dropped.
 */
export interface KestrilInstance extends StoreAccess {
  readonly state: { readonly canvas: PaintedCanvas };
  /** False once another drawing has taken its place. */
  readonly isCurrent: boolean;
  /** The same, and no other screen lies over it. */
  readonly isOnView: boolean;
  /** For a function that was called by a tap: false once the user has tapped something else on the canvas. */
  readonly isWaitedFor: boolean;
  /** Shows a toast; for whoever is on another screen by now it names the canvas. */
  tell(text: string): void;
  /** To change freely and give to `showCanvas`. */
  getCopyOfCanvas(): PaintedCanvas;
  /** Prepares a component for a place on such a copy: null when its conditions leave it out. */
  paint(component: Component): Component | null;
  /** Puts a changed copy on the screen. No condition is tested and no Render action runs. */
  showCanvas(copy: PaintedCanvas, done?: () => void): void;
  /** Paints again from the definition and the stores as they are. Sheets that were opened close. */
  rePaintCanvas(done?: () => void): void;
  /** The same for whatever comes while the user may be busy in a sheet: that stays as it is. */
  paintBelowSheets(done?: () => void): void;
  /** Reads the data again and draws anew. */
  refresh(): Promise<void>;
  forceUpdate(): void;
  /**
   * For a decision upon these nodes: false once the return says something else, even if the canvas shows it by now.
   * Fails while nobody knows.
   */
  isStillCurrent(nodes: readonly Key[]): Promise<boolean>;
  /**
   * To be taken when a look-up leaves: stores what it finds for something that the user typed, and counts that as typed
   * too. What the user has typed since stays.
   */
  filler(): (key: Key, value: unknown) => void;
  /** What an enumeration of the return offers; nothing for one that it lacks. */
  choicesOf(typeName: string): readonly Choice[];
  /** Whoever saves the form and leaves it waits for this look-up, so that what it fills is saved too. */
  looksUp(work: Promise<void>): Promise<void>;
  /**
   * Whoever comes back to the canvas finds it waiting for this answer, which says more than the return does by then.
   */
  awaits<T>(answer: Promise<T>): Promise<T>;
}

export type RendererFunctionsHandler = (
  runtime: KestrilInstance,
  action: ActionOf<'RendererFunction'>,
  component: Component,
) => void | Promise<void>;
