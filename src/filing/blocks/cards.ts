import { type CanvasName, names, TrackingAction } from '@/filing/names';
import { EVENT_CARD_CLICKED } from '@/names/events';
import type { Action, CardComponent, Component, Condition, Key, TextComponent, ViewComponent } from '@/workflow/types';
import {
  goBackAction,
  makeAToast,
  navigate,
  on,
  setData,
  toggleVisibility,
  trackAnalyticEvent,
  trackScreen,
} from './actions';
import { equal, isNone, not, notEqual, validationError } from './conditions';
import { nullConstant, trueConstant } from './constants';

const withoutSpaces = (text: string) => text.replace(/\s/g, '');

export const text = (
  value: string,
  textType?: TextComponent['textType'],
  more?: Partial<TextComponent>,
): TextComponent => ({
  componentType: 'Text',
  value,
  ...(textType ? { textType } : null),
  ...more,
});

/** A bullet point. All its lines are indented alike. */
export const bullet = (point: string | TextComponent, textType?: TextComponent['textType']): ViewComponent => ({
  componentType: 'View',
  style: { flexDirection: 'row', gap: 8, paddingLeft: 4 },
  components: [
    text('•', textType),
    { ...(typeof point === 'string' ? text(point, textType) : point), style: { flex: 1 } },
  ],
});

/** Shows the value of a node. */
export const nodeText = (dataKey: Key, textType?: TextComponent['textType'], more?: Partial<TextComponent>) =>
  text('MACRO', textType, { macros: [{ name: 'MACRO', dataKey }], ...more });

/** Content of a card that opens something: its texts, and a chevron at the right. */
export const withChevron = (components: Component[], hasIcon = true): ViewComponent => ({
  componentType: 'View',
  style: { flexDirection: 'row', alignItems: 'center' },
  components: [
    { componentType: 'View', style: { flex: 1, gap: 4 }, components },
    // Aligned with the chevrons of cards of the type "navigation".
    {
      componentType: 'Icon',
      iconName: 'chevron-right',
      iconType: 'inactive',
      size: 20,
      style: { marginRight: hasIcon ? -8 : -2 },
    },
  ],
});

interface StartCard {
  title: string;
  text: string;
  label?: string;
  canvas: CanvasName;
  from: CanvasName;
}

/** Card of a section without records: opens the form for the first one. */
export const getStartDataEntryCard = (card: StartCard): Component => ({
  componentType: 'SimpleCard',
  title: card.title,
  components: [
    text(card.text, 'lightSubtitle', { style: { marginBottom: 8 } }),
    {
      componentType: 'Button',
      label: card.label ?? 'Start',
      buttonType: 'secondary',
      attributes: { trackPress: false },
      actions: [
        trackAnalyticEvent({
          eventName: EVENT_CARD_CLICKED,
          action: TrackingAction.Edit,
          label: `${card.canvas}WithoutData`,
        }),
        setData('index', 0, 'PassedData'),
        trackScreen(card.canvas, card.from),
        navigate(card.canvas, true),
      ],
    },
  ],
});

export interface SummaryRow {
  label: string;
  node: Key;
  rupee?: boolean;
  bold?: boolean;
  date?: boolean;
  /** Node whose enumeration gives the label of the value. */
  enumKey?: Key;
  /** Labels of values that no enumeration names. */
  labels?: { [value: string]: string };
  hideWhenNull?: boolean;
  /** Hides the row if the amount is zero or missing. */
  hideWhenNone?: boolean;
  /** Shows the row only where this holds. */
  condition?: Condition;
  /** Shows the row only if another record of the list looks the same without it. */
  tellsApart?: boolean;
  /** Width of the label in per cent. Without it, label and value share the row by the length of their texts. */
  labelWidth?: number;
}

/** A label at the left and its value at the right; "--" for a missing value. */
export function summaryDataRow(row: SummaryRow): Component {
  const { labelWidth } = row;
  const [left, right] = labelWidth
    ? [{ width: `${labelWidth}%` }, { width: `${100 - labelWidth}%` }]
    : [{ flexGrow: 1, flexShrink: 1, minWidth: '35%' }, { flexShrink: 1 }];
  return {
    componentType: 'View',
    style: { flexDirection: 'row', gap: labelWidth ? 0 : 8, padding: 8 },
    ...(row.tellsApart ? { tells: row.node } : null),
    ...(row.hideWhenNull ? { condition: [notEqual(row.node, nullConstant.name)] } : null),
    ...(row.condition ? { condition: [row.condition] } : null),
    ...(row.hideWhenNone ? { condition: [not(isNone(row.node))] } : null),
    components: [
      text(row.label, row.bold ? 'subtitle' : 'lightSubtitle', {
        style: left,
        attributes: { numberOfLines: 2 },
      }),
      text('MACRO', 'subtitle', {
        staticValueLookUp: { '': '--', ...row.labels },
        macros: [{ name: 'MACRO', dataKey: row.node, ...(row.enumKey ? { enumKey: row.enumKey } : null) }],
        style: { ...right, textAlign: 'right' },
        attributes: { numberOfLines: 2, formatRupee: row.rupee ?? false, formatDate: row.date ?? false },
      }),
    ],
  };
}

const openActions = (canvas: CanvasName, from: CanvasName, label: string) => [
  trackAnalyticEvent({ eventName: EVENT_CARD_CLICKED, action: TrackingAction.Edit, label }),
  trackScreen(canvas, from),
  navigate(canvas, true),
];

interface DataCard {
  title: string;
  canvas: CanvasName;
  from: CanvasName;
  rows: SummaryRow[];
  icon?: string;
  /** Key of the record in the validation result. "${index}" is its position in the list. */
  validationKey?: string;
}

const summaryCard = (card: DataCard, title: string | TextComponent, label: string): CardComponent => ({
  componentType: 'SimpleCard',
  title,
  ...(card.icon ? { icon: card.icon } : null),
  attributes: { type: 'summary' },
  components: card.rows.map(summaryDataRow),
  actions: openActions(card.canvas, card.from, label),
  ...(card.validationKey ? { errorDetails: validationError(card.validationKey) } : null),
});

export const genericCardWithData = (card: DataCard): Component =>
  summaryCard(card, card.title, `${card.canvas}WithData`);

/** Card that opens the form for a new record at the end of the list. */
export const addIncomeHead = (countNode: Key, title: string, canvas: CanvasName): Component => ({
  componentType: 'SimpleCard',
  title,
  icon: 'plus',
  attributes: { type: 'navigation' },
  passData: [['index', countNode]],
  actions: [
    trackAnalyticEvent({
      eventName: EVENT_CARD_CLICKED,
      action: TrackingAction.AddItem,
      label: `AddIncome_${withoutSpaces(canvas)}`,
    }),
    navigate(canvas, true),
  ],
});

/** Card with a plus icon that adds something to a section, such as another kind of asset. */
export const genericAddDataCard = (title: string, subtitle: string | undefined, actions: Action[]): CardComponent => ({
  componentType: 'SimpleCard',
  title,
  ...(subtitle ? { subtitle } : null),
  icon: 'plus',
  attributes: { type: 'navigation' },
  actions: [
    trackAnalyticEvent({
      eventName: EVENT_CARD_CLICKED,
      action: TrackingAction.AddItem,
      label: withoutSpaces(title),
    }),
    ...actions,
  ],
});

interface IncomeCards extends DataCard {
  listNode: Key;
  titleNode: Key;
  /** Node whose enumeration gives the label of the title. */
  enumKey?: Key;
  countNode: Key;
  add?: { title: string; canvas: CanvasName };
}

/** For cards inside a view: the same gap as between cards directly on the canvas. */
export const cardSpace = { gap: 16 };

/** One card for each record of a list, and one to add another. */
export function incomeCardWithData(cards: IncomeCards): Component[] {
  const macros = [{ name: 'MACRO', dataKey: cards.titleNode, ...(cards.enumKey ? { enumKey: cards.enumKey } : null) }];
  // A record without a name still needs a title.
  const title = text('MACRO', 'subtitle', { macros, staticValueLookUp: { '': '--' } });
  const list: ViewComponent = {
    componentType: 'View',
    rendererType: 'View',
    style: cardSpace,
    components: [summaryCard(cards, title, `${withoutSpaces(cards.title)}WithData`)],
    actions: [{ actionType: 'LoopedRender', iterationNode: cards.listNode, triggerOn: 'Render' }],
  };
  const add = cards.add ? [addIncomeHead(cards.countNode, cards.add.title, cards.add.canvas)] : [];
  return [text(cards.title, 'heading'), { componentType: 'View', style: cardSpace, components: [list, ...add] }];
}

/** A section that the app does not support. Its switch opens the sheet that leads to the web site. */
export const unsupportedCard = (label: string, switchKey: Key, explanation: string): Component => ({
  componentType: 'SimpleCard',
  components: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'center' },
      components: [
        text(label, 'title', { style: { flex: 1 } }),
        {
          componentType: 'SimpleSwitch',
          node: switchKey,
          isNotGraphType: true,
          trackingData: { extraInfo: { label } },
          // The switch goes back at once, since the return does not store it.
          actions: on('Change', setData(switchKey, false), toggleVisibility(names.continueOnDesktopSheet, true)),
        },
      ],
    },
    text(explanation, 'lightSubtitle'),
  ],
});

/** The maker's current message to all users who file, if there is one. */
export const ItrDeadlineBanner = (
  isfooter = true,
  node: Key = 'configuration.vontraProductMessageToUsers',
): Component => ({
  componentType: 'View',
  isfooter,
  condition: [notEqual(node, nullConstant.name)],
  style: { backgroundColor: 'ConrastBG', padding: 12, borderRadius: 8 },
  components: [nodeText(node, 'caption', { color: 'contrast' })],
});

/** An invisible component. Its actions run whenever the canvas is painted while the condition holds. */
export const onPainted = (condition: Condition, ...actions: Action[]): ViewComponent => ({
  componentType: 'View',
  condition: [condition],
  components: [],
  actions: on('Render', ...actions),
});

const filed = 'user.baseEntity.filingInfo.hasFiled';
const hasFiled = equal(filed, trueConstant.name);
export const hasNotFiled = notEqual(filed, trueConstant.name);

/** Leaves a canvas that is of no use once the return is filed. */
export const goBackIfHasFiled = onPainted(hasFiled, makeAToast('You have already filed your return'), goBackAction);

/** The pages of a filed return can still be edited. The note says that these changes are not filed. */
export const filedNote: ViewComponent = {
  componentType: 'View',
  condition: [hasFiled],
  style: { backgroundColor: 'TagBG', padding: 12, borderRadius: 8 },
  components: [
    text('Your return is filed. What you change here is not sent to the Income Tax Department.', 'lightSubtitle'),
  ],
};

/** A green box for a positive message. */
export const successBox = (...components: Component[]): ViewComponent => ({
  componentType: 'View',
  style: { backgroundColor: 'SuccessBG', padding: 16, borderRadius: 8, gap: 4 },
  components,
});

interface DataSection {
  /** Prefix for the names of the two views: "salaryCardWithoutData", "salaryCardWithData". */
  name: string;
  isEmpty: Condition;
  start: StartCard;
  filled: Component[];
}

/** A section of a dashboard: a card to start with while it is empty, else the entered records. */
export const dataSection = ({ name, isEmpty, start, filled }: DataSection): Component[] => [
  {
    componentType: 'View',
    name: `${name}WithoutData`,
    condition: [isEmpty],
    components: [getStartDataEntryCard(start)],
  },
  { componentType: 'View', name: `${name}WithData`, condition: [not(isEmpty)], components: filled },
];

/** The main button, at the bottom of a form. */
export const stickyButton = (label: string, actions: Action[]): Component => ({
  componentType: 'Button',
  name: names.stickySave,
  label,
  isfooter: true,
  actions,
});
