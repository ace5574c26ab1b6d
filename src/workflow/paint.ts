import { objectsIn } from './canvasObjects';
import { mapComponents } from './components';
import { evaluate } from './conditions';
import { showDate, withRupeeSign } from './format';
import { componentType, Version } from './names';
import type { Schema } from './schema';
import { distinguishingKeys, noteDifferences, similarRows, textsOf } from './similarRows';
import { type CanvasStore, lookUp, placeOf, resolve } from './stores';
import type {
  Action,
  ActionOf,
  Canvas,
  CardComponent,
  Component,
  Condition,
  ErrorDetails,
  FieldComponent,
  Header,
  Key,
  PaintedCanvas,
  PickerComponent,
  Row,
  TableComponent,
  TextComponent,
  ViewComponent,
} from './types';

/** What the painted components depend on, besides the canvas itself. */
export interface PainterContext {
  store: CanvasStore;
  schema: Schema;
  /** Width of the window. */
  width: number;
  /** The canvas edits one record of a list: the one at the passed "index". */
  editsRecord: boolean;
  /** The position of that record in the list that was read. */
  place(): number | undefined;
  report(error: unknown): void;
}

/** Where a component is painted. */
interface Place {
  id: string;
  row?: Row;
  /** Set if a component around it has `passDataDisabled`. */
  passDataDisabled?: boolean;
}

export function isSupported(part: { minSupportedVersion?: number; maxSupportedVersion?: number }): boolean {
  return (part.minSupportedVersion ?? 0) <= Version && Version <= (part.maxSupportedVersion ?? Version);
}

/** Leaves out undefined values. */
const withoutUndefined = <T extends object>(values: T): Partial<T> =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined)) as Partial<T>;

/**
 * Turns the definition of a canvas into the components to show: tests conditions, repeats rows, and fills in texts from
 * the stores. The widgets then draw the result.
 */
export class Painter {
  constructor(private readonly context: PainterContext) {}

  canvas(canvas: Canvas, header: Header | undefined): PaintedCanvas {
    const { name, title, components } = canvas;
    const painted = header && this.component(header, { id: `${name}/header` });
    return {
      name,
      ...(title && { title }),
      ...(painted && { header: painted as Header }),
      components: components.flatMap((each, index) => this.component(each, { id: `${name}/${index}` }) ?? []),
    };
  }

  /** Null if its conditions or its version leave it out. */
  component(source: Component, place: Place): Component | null {
    if (!isSupported(source)) return null;
    if (!(source.componentType in componentType)) {
      this.context.report(new Error(`Unknown component "${source.componentType}"`));
      return null;
    }
    if (source.tells && !place.row?.telling?.includes(source.tells)) return null;
    if (source.condition && !source.condition.every((condition) => this.isTrue(condition, place.row))) return null;
    if (source.componentType === 'View' || source.componentType === 'SimpleCard') {
      const loop = source.actions?.find((action) => action.actionType === 'LoopedRender' && isSupported(action));
      if (loop) return this.repeat(source, loop as ActionOf<'LoopedRender'>, place);
      if ('ofRecord' in source && source.ofRecord) return this.recordView(source, source.ofRecord, place);
    }
    const { condition: _, errorDetails, ...rest } = source;
    const errorText = errorDetails && this.errorText(source, errorDetails, place.row);
    const component = { ...rest, ...place, ...(errorText && { errorText }) } as Component;
    return this.paintByType(component, place);
  }

  private paintByType(component: Component, place: Place): Component {
    switch (component.componentType) {
      case 'Text':
      case 'ScrollableText':
        return this.text(component, place);
      case 'Image': {
        const source = component.sourceKey ? lookUp(this.context.store, component.sourceKey, place.row) : undefined;
        return typeof source === 'string' ? { ...component, source } : component;
      }
      case 'Field':
        return this.field(component, place);
      case 'Picker':
        return this.picker(component, place);
      case 'CheckBox':
      case 'SimpleSwitch':
      case 'Otp':
        return { ...component, node: placeOf(component.node, place.row) };
      case 'Table':
        return this.table(component);
      case 'TabbedHeader': {
        const header = this.withChildren(component, place);
        return { ...header, tabs: header.tabs.map((tab) => ({ ...tab, active: this.toBoolean(tab.active) })) };
      }
      default:
        return this.withChildren(component, place);
    }
  }

  private withChildren<T extends Component>(component: T, place: Place): T {
    const inherited = component.passDataDisabled ? { ...place, passDataDisabled: true } : place;
    return mapComponents(component, (part, at) => this.component(part, { ...inherited, id: place.id + at }));
  }

  private isTrue(condition: Condition, row?: Row): boolean {
    try {
      return evaluate(condition, (operand) => resolve(this.context.store, operand, row));
    } catch (error) {
      this.context.report(error);
      return false;
    }
  }

  private toBoolean(value: boolean | Condition, row?: Row): boolean {
    return typeof value === 'boolean' ? value : this.isTrue(value, row);
  }

  /** Paints a component with `LoopedRender`. Its tap actions move to each of its rows. */
  private repeat(source: ViewComponent | CardComponent, loop: ActionOf<'LoopedRender'>, place: Place): Component {
    const { actions = [], condition: _, name, isHidden, isfooter, ...card } = source;
    const { components, passData, passDataDisabled, trackingData, errorDetails, ...view } = card;
    const isOnRender = (action: Action) => action.triggerOn === 'Render';
    const rowActions = actions.filter((action) => action !== loop && !isOnRender(action));
    const container =
      card.componentType === 'SimpleCard'
        ? card
        : {
            componentType: card.rendererType === 'SimpleCard' ? 'SimpleCard' : 'View',
            ...withoutUndefined({ components, passData, passDataDisabled, trackingData, errorDetails }),
          };
    const rowSource = { ...container, ...(rowActions.length && { actions: rowActions }) } as Component;

    const paintRow = (row: Row) => this.component(rowSource, { ...place, id: `${place.id}#${row.index}`, row }) ?? [];
    let rows = this.rowsOf(loop.iterationNode, place.row).flatMap(paintRow);
    const keys = distinguishingKeys(rowSource);
    // Rows with the same texts are painted again, now with the fields that distinguish them.
    if (keys.length) {
      for (const alike of similarRows(rows)) noteDifferences(alike, keys, this.read);
      rows = rows.flatMap((painted) => (painted.row?.telling ? paintRow(painted.row) : painted));
    }
    return {
      ...(view.componentType === 'View' ? view : { componentType: 'View' }),
      ...withoutUndefined({ name, isHidden, isfooter }),
      ...place,
      actions: actions.filter((action) => action !== loop && isOnRender(action)),
      components: rows,
      ...(view.componentType === 'View' && view.rendererType === 'Grid' && this.grid(view)),
    };
  }

  private rowsOf(iterationNode: Key, parent?: Row): Row[] {
    const path = placeOf(iterationNode, parent);
    const list = lookUp(this.context.store, iterationNode, parent);
    return (Array.isArray(list) ? Array.from(list) : []).map((_, index, { length }) => {
      return { iterationNode, index, fromEnd: length - index, path: `${path}.${index}`, ...(parent && { parent }) };
    });
  }

  private readonly read = (key: Key, row: Row) => lookUp(this.context.store, key, row);

  /** Paints a view with `ofRecord`. Null if no field distinguishes the record, for example if it is the only one. */
  private recordView(source: ViewComponent, { list, said }: NonNullable<ViewComponent['ofRecord']>, place: Place) {
    const rows = this.rowsOf(list);
    const row = rows[this.context.place() ?? -1];
    noteDifferences(rows, [...(said ? [said] : []), ...distinguishingKeys(source)], this.read);
    return row?.telling ? this.paintByType({ ...source, ...place, row }, { ...place, row }) : null;
  }

  /** The name of the record that the canvas edits, for messages about it. Empty if its list has no other record. */
  nameOfRecord(canvas: Canvas): string {
    const [view] = [...objectsIn(canvas)].filter(({ ofRecord }) => ofRecord) as unknown as ViewComponent[];
    const { list, said } = view?.ofRecord ?? {};
    const row = list && this.rowsOf(list)[this.context.place() ?? -1];
    if (!view || !row || this.rowsOf(list).length < 2) return '';
    const painted = this.component(view, { id: '' }) as ViewComponent | null;
    const details = painted?.components.map((detail) => textsOf(detail, ' ').replace(': ', '')) ?? [];
    return [said ? String(this.read(said, row) ?? '') : '', ...details].filter(Boolean).join(', ');
  }

  private grid({ nCols = 4, elementWidth = 60, widthOffset = 0 }: Partial<ViewComponent>) {
    const free = this.context.width - widthOffset - nCols * elementWidth;
    return { nCols, elementWidth, cellMargin: Math.floor(free / (2 * nCols)) };
  }

  private text(source: TextComponent, place: Place): Component {
    const { macros, ...text } = this.withChildren(source, place);
    const values = new Map<string, string>();
    for (const { name, dataKey, enumKey } of macros ?? []) {
      const held = lookUp(this.context.store, dataKey, place.row) ?? '';
      const label = enumKey && this.context.schema.label(enumKey, held);
      values.set(name, label || String(held));
    }
    const value = fillIn(text.value ?? '', values);
    return { ...text, value: showText(text, value) };
  }

  private field(field: FieldComponent, place: Place): Component {
    const node = placeOf(field.node, place.row);
    const items = field.isNotGraphType && !field.graphTypeName ? undefined : this.choices(field);
    const isDate = !field.isNotGraphType && this.context.schema.isDate(field.node);
    const painted: FieldComponent = {
      ...this.withChildren(field, place),
      node,
      ...(items && { items }),
      ...(isDate && { fieldType: 'dateInput' }),
    };
    if (!field.granularMode) return painted;
    return this.openList(painted, this.toBoolean(field.granularMode.isExpanded, place.row));
  }

  /** Opens or closes the list of the parts of a total. */
  openList(field: FieldComponent, isExpanded: boolean): FieldComponent {
    const { table: _, granularMode, ...rest } = field;
    if (!granularMode) return field;
    const place = { id: `${field.id}/table`, ...(field.row && { row: field.row }) };
    const table = isExpanded ? this.component(granularMode.granularFields, place) : null;
    return {
      ...rest,
      granularMode: { ...granularMode, isExpanded },
      ...(table && { table: table as TableComponent }),
    };
  }

  private choices({ node, graphTypeName }: FieldComponent | PickerComponent) {
    return this.context.schema.choices(node, graphTypeName);
  }

  private picker(picker: PickerComponent, place: Place): Component {
    const { store } = this.context;
    const node = placeOf(picker.node, place.row);
    const items = picker.items?.filter(({ value }) => value !== 'NOT_INIT' && value !== 'NOT_INITIALIZED');
    const held = store.get(node);
    if (picker.defaultValue !== undefined && (held === undefined || held === null || held === '')) {
      store.set(node, picker.defaultValue);
    }
    return { ...picker, node, items: items ?? this.choices(picker) ?? [] };
  }

  /** Paints the fixed rows and a row for each element of the list, or an empty row if it has none. */
  table(table: TableComponent): TableComponent {
    const { listData, row } = table;
    const id = table.id as string;
    const place = { id, ...(row && { row }) };
    const painted = this.withChildren({ ...table, rows: undefined }, place);
    if (!listData) return painted;
    const path = placeOf(listData.listNode, row);
    const held = this.context.store.get(path);
    const length = Array.isArray(held) ? Math.max(held.length, 1) : 1;
    const rows = Array.from({ length }, (_, index) => {
      const entry: Row = { iterationNode: listData.listNode, index, path: `${path}.${index}`, isEntry: true };
      if (row) entry.parent = row;
      const cells = Object.entries(listData.data).flatMap(([column, cell]) => {
        const cellComponent = this.component(cell, { id: `${id}#${index}/${column}`, row: entry });
        return cellComponent ? [[column, cellComponent]] : [];
      });
      return Object.fromEntries(cells);
    });
    return { ...painted, rows };
  }

  /** Whether the validation result has a message for any part of a canvas. `row` is the record that it edits. */
  hasErrors(canvas: unknown, row?: Row): boolean {
    return [...objectsIn(canvas)].some(
      (part) =>
        part.errorDetails && this.errorText(part as unknown as Component, part.errorDetails as ErrorDetails, row),
    );
  }

  /**
   * The message of the validation result for a component. A card shows a general message if there is an error anywhere
   * below its key.
   */
  private errorText(component: Component, details: ErrorDetails, row?: Row): string | undefined {
    const { store } = this.context;
    if (details.condition && !this.isTrue(details.condition, row)) return undefined;
    const held = lookUp(store, details.errorKeyInStore);
    const messages = typeof held === 'string' ? parse(held) : held;
    const node = 'node' in component ? component.node : undefined;
    // In a table on the form of a record, "${index}" is the index of the record: the validation result has no row.
    const isOfRecord = !row || (row.isEntry && this.context.editsRecord);
    const index = isOfRecord ? lookUp(store, 'index') : row.index;
    const key = (details.componentKeyInErrorData ?? node)?.replace(/\$?\{index\}/g, () => String(index));
    if (!key || typeof messages !== 'object' || messages === null) return undefined;
    if (component.componentType === 'SimpleCard') {
      const isFaulty = Object.entries(messages).some(
        ([name, message]) => message && (name === key || name.startsWith(`${key}.`)),
      );
      return isFaulty ? ' There are errors in this section. Please fix them' : undefined;
    }
    const message = (messages as { [key: string]: unknown })[key];
    return message ? String(message) : undefined;
  }
}

/** Replaces all names in one pass, since a value may contain another name, such as "MG ROAD". */
function fillIn(text: string, values: Map<string, string>): string {
  if (values.size === 0) return text;
  const names = [...values.keys()].sort((a, b) => b.length - a.length);
  const pattern = new RegExp(names.map((name) => name.replace(/[^\w\s]/g, '\\$&')).join('|'), 'g');
  return text.replace(pattern, (name) => values.get(name) ?? name);
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** The text to show for a value: from `staticValueLookUp`, or formatted as an amount or a date. */
export function showText({ staticValueLookUp, attributes }: TextComponent, value: string): string {
  if (staticValueLookUp && Object.hasOwn(staticValueLookUp, value)) return staticValueLookUp[value] as string;
  const dated = attributes?.formatDate ? showDate(value) : value;
  return attributes?.formatRupee ? withRupeeSign(dated) : dated;
}
