import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AnsweredError } from '@/api/failure';
import { failedSave, unreachableSave } from './failures';
import { actionType, ConditionType, componentType } from './names';
import { Context, DataDictionary } from './stores';
import { Stage, settle } from './testing/stage';
import { everything } from './testing/workflow';
import { Unreachable } from './transport';
import type {
  Action,
  Canvas,
  Component,
  FieldComponent,
  PickerComponent,
  TabbedHeaderComponent,
  TabComponent,
  TextComponent,
} from './types';

const salary = 'user.baseEntity.salaries.salary';
const text = (name: string, dataKey: string): TextComponent => ({
  componentType: 'Text',
  value: name,
  macros: [{ name, dataKey }],
});
let stage: Stage;

beforeEach(() => {
  stage = new Stage(everything);
});
afterEach(() => {
  vi.useRealTimers();
});

const lotus = { employer: 'Lotus Mills', category: 'PSU', gross: '1200000', parts: [{ amount: '5' }, { amount: '6' }] };
const rose = { employer: 'Rose & Co', category: 'PRIVATE_COMPANY', gross: null, parts: [] };

it('is tested with every component, condition and action', () => {
  const written = JSON.stringify(everything);
  const missing = [componentType, ConditionType, actionType]
    .flatMap((names) => Object.keys(names))
    .filter((name) => !written.includes(`"${name}"`));
  expect(missing).toEqual([]);
});

describe('drawing', () => {
  it('reads all nodes with one query, and paints the components whose conditions are true', async () => {
    await stage.open();
    expect(stage.server.requests).toHaveLength(1);
    expect(stage.texts).toContain('Hello Asha, Asha! Today 05/08/2022');
    expect(stage.has('start')).toBe(true);
    expect(stage.has('list')).toBe(false);
    expect(stage.has('banner')).toBe(false);
    expect(stage.drawing.getData('sum')).toBe(1_231_500);
    expect(stage.drawing.getData('allEmpty')).toBe(true);
    expect(stage.calls).toEqual([['TrackEvent', 'Home shown']]);
    const header = stage.drawing.canvas.header as TabbedHeaderComponent;
    expect(header.tabs.map(({ active }) => active)).toEqual([true, false]);
    expect(stage.errors).toEqual([]);
  });

  it('shows the title and the tabs while it is loading, and the tabs work already', async () => {
    stage.server.disturbed.set('userName', new Promise(() => {}));
    await stage.open('Home');
    const header = { title: 'My return', right: [{ disabled: true }], tabs: [{ active: true }, { active: false }] };
    expect(stage.runtime.display.getView()).toMatchObject({
      isLoading: true,
      canvas: { header, components: [{ label: 'NEXT' }] },
    });
    stage.drawing.openTab((stage.get('main-tab') as TabbedHeaderComponent).tabs[1]!);
    await settle();
    expect(stage.drawing.canvas.name).toBe('Widgets');
  });

  it('repeats rows, also nested ones, each with its own element', async () => {
    stage.server.salaries = [lotus, rose];
    stage.server.validationResult = { 'salaries.1.gross': 'Too high' };
    await stage.open('Home');
    expect(stage.texts.slice(2)).toEqual([
      'Lotus Mills',
      'Public Sector Unit',
      '₹ 12,00,000',
      'part 5',
      'part 6',
      'Rose & Co',
      'Private company',
    ]);
    expect(stage.drawing.getData('rows')).toBe(2);
    expect(stage.drawing.getData('anyPublic')).toBe(true);
    expect(stage.drawing.getData('publicOnes')).toMatchObject([{ employer: 'Lotus Mills' }]);
    expect(stage.get('validity').errorText).toBe(' There are errors in this section. Please fix them');
    stage.server.validationResult = { 'salaries.10.gross': 'Too high' };
    await stage.open('Home');
    expect(stage.get('validity').errorText).toBeUndefined();
  });

  it('paints components that depend on constants, versions and dates', async () => {
    await stage.open('Widgets');
    expect(stage.get('grid', 'View')).toMatchObject({ cellMargin: Math.floor((360 - 32 - 240) / 6) });
    expect(stage.get('grid', 'View').components).toHaveLength(5);
    expect(stage.get('image', 'Image').source).toBe('ItrHome');
    expect(stage.get('static', 'Text').value).toBe('Second screen');
    expect(stage.has('late')).toBe(true);
    expect([stage.has('old'), stage.has('coming')]).toEqual([false, false]);
    expect((stage.get('picker') as PickerComponent).items).toHaveLength(2);
  });

  it('shows when a canvas needs a newer app, and reports and skips unknown parts', async () => {
    await stage.open('Future');
    expect(stage.texts[0]).toMatch('Please update to the latest version');
    await stage.open('Nowhere');
    expect(stage.texts[0]).toMatch('not supported');
    await stage.open('Wrong');
    expect(stage.get('still-here', 'Text').value).toBe('Asha');
    await stage.press('wrong');
    expect(stage.drawing.getData('went')).toBe('on');
    expect(stage.errors).toEqual([
      'Unknown canvas "Nowhere"',
      'Unknown node "user.nickname"',
      'Unknown component "Hologram"',
      'Unknown action "Teleport"',
      'A save failed: Unknown mutation "dropEverything"',
    ]);
    expect(stage.toasts).toEqual([failedSave]);
  });

  it('shows why the data could not be loaded, and retries', async () => {
    stage.server.disturbed.set('userName', 'refuse');
    await stage.open('Home');
    expect(stage.texts[0]).toMatch('We could not load your details at the moment.');
    stage.server.disturbed.clear();
    await stage.drawing.press(
      stage.drawing.canvas.components.flatMap((card) => ('components' in card ? (card.components ?? []) : []))[1]!,
    );
    await settle();
    expect(stage.has('hello')).toBe(true);
    stage.server.disturbed.set('userName', 'unreachable');
    await stage.open('Home');
    expect(stage.texts[0]).toMatch('Unable to connect to the server.');
    stage.server.disturbed.clear();
    stage.isFirstRoute = true;
    stage.runtime.goBack();
    await settle();
    expect(stage.has('hello')).toBe(true);
  });

  it('retries by itself while the error is shown, without a loading placeholder', async () => {
    stage.server.disturbed.set('userName', 'refuse');
    await stage.open('Home');
    const seen: boolean[] = [];
    stage.runtime.display.subscribe(() => seen.push(stage.runtime.display.getView().isLoading));
    await stage.runtime.bringUpToDate();
    expect(stage.runtime.display.getView().hasReadFailed).toBe(true);
    expect(stage.texts[0]).toMatch('We could not load your details at the moment.');
    stage.server.disturbed.clear();
    await stage.runtime.bringUpToDate();
    expect(stage.has('hello')).toBe(true);
    expect(stage.runtime.display.getView().hasReadFailed).toBe(false);
    expect(seen).not.toContain(true);
  });
});

describe('a form', () => {
  const open = async (index?: number) => {
    await stage.open('Home');
    if (index !== undefined) Context.setToPassStore('index', index);
    stage.runtime.push('Form');
    await settle();
  };

  it('saves the changes to the tapped row, then goes back and shows them', async () => {
    stage.server.salaries = [lotus, rose];
    await stage.open('Home');
    const rows = stage.get('list', 'View').components;
    void stage.drawing.press(rows[1]!);
    await settle();
    expect(stage.drawing.shown(stage.get('employer', 'Field'))).toBe('Rose & Co');
    await stage.type('gross', '₹ 12,50,000.509');
    expect(stage.drawing.shown(stage.get('gross', 'Field'))).toBe('₹ 12,50,000.50');
    await stage.press('save');
    const [request] = stage.server.asked('updateSalary');
    // Unchanged values are not sent, since another device may have changed them. The country is a constant of the
    // canvas.
    expect(request?.variables).toEqual({
      entityIndex: 0,
      financialYear: 2022,
      index: 1,
      salary: {
        gross: '1250000.50',
        address: { city: null, street: null, country: 'INDIA' },
      },
    });
    expect(stage.moves.at(-1)).toEqual(['goBack']);
    expect(stage.texts).toContain('₹ 12,50,000.50');
    expect(stage.errors).toEqual([]);
  });

  it('completes a half-typed amount when the user taps a button', async () => {
    await open(0);
    await stage.type('gross', '₹ 12,500.');
    await stage.press('save');
    expect(stage.server.asked('updateSalary')[0]?.variables).toMatchObject({ salary: { gross: '12500' } });
  });

  it('closes only after a successful save, and ignores taps until then', async () => {
    await open(0);
    await stage.type('employer', 'Lotus Mills');
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('updateSalary', new Promise((done) => (answer = done)));
    await stage.press('save');
    await stage.press('save');
    expect(stage.get('save').isBusy).toBe(true);
    expect(stage.moves.at(-1)).not.toEqual(['goBack']);
    answer(null);
    await settle();
    expect(stage.moves.filter(([move]) => move === 'goBack')).toHaveLength(1);
    expect(stage.server.asked('updateSalary')).toHaveLength(1);

    await open(0);
    stage.server.disturbed.set('updateSalary', 'refuse');
    await stage.type('employer', 'Rose');
    await stage.press('save');
    expect(stage.toasts).toEqual([failedSave]);
    expect(stage.drawing.shown(stage.get('employer', 'Field'))).toBe('Rose');
    expect(stage.get('save')).toMatchObject({ disabled: false });
    expect(stage.get('save').isBusy).toBeUndefined();
  });

  it('says that the connection was the reason if it was', async () => {
    await open(0);
    await stage.type('employer', 'Lotus');
    stage.server.disturbed.set('updateSalary', 'unreachable');
    await stage.press('save');
    expect(stage.toasts).toEqual([unreachableSave]);
    // The same if the canvas has its own message for errors.
    await stage.press('save-gently');
    stage.server.disturbed.set('updateSalary', 'refuse');
    await stage.press('save-gently');
    const said = stage.calls.filter(([name]) => name === 'MakeAToast');
    expect(said.map(([, text]) => text)).toEqual([unreachableSave, 'Check your input']);
  });

  it('dismisses the error toast once another press has saved it', async () => {
    await open(0);
    stage.functions.MakeAToast = (runtime, { functionArguments: [text, about] = [] }) =>
      runtime.tell(String(text), about);
    await stage.type('employer', 'Lotus');
    stage.server.disturbed.set('updateSalary', 'refuse');
    await stage.press('save-gently');
    expect(stage.dismissed).toEqual([]);
    stage.server.disturbed.clear();
    await stage.press('save');
    expect(stage.dismissed).toEqual(['Check your input']);
  });

  it('dismisses the error toast if a save that was sent meanwhile has stored the same input', async () => {
    await open(0);
    await stage.type('employer', 'Lotus');
    let fail = (_: Error) => {};
    stage.server.disturbed.set('updateSalary', new Promise((_, refuse) => (fail = refuse)));
    void stage.drawing.blur(stage.get('since'));
    await settle();
    await stage.press('save');
    stage.server.disturbed.clear();
    fail(new AnsweredError('Refused'));
    await settle();
    expect(stage.server.salaries).toMatchObject([{ employer: 'Lotus' }]);
    expect([stage.toasts, stage.dismissed]).toEqual([[failedSave], [failedSave]]);
  });

  it('leaves the message that a deletion has failed if a save ends after it', async () => {
    stage.server.salaries = [lotus];
    await open(0);
    let fail = (_: Error) => {};
    stage.server.disturbed.set('deleteSalary', new Promise((_, refuse) => (fail = refuse)));
    await stage.press('delete');
    await stage.press('yes');
    stage.drawing.setHidden(stage.get('confirm'), true);
    await stage.type('employer', 'Lotus Mills');
    await stage.press('save-gently');
    fail(new AnsweredError('Refused'));
    await settle();
    expect([stage.toasts.length, stage.dismissed]).toEqual([1, []]);
  });

  it('leaves the error toast of another record, though it has the same words', async () => {
    stage.server.salaries = [lotus, rose];
    await open(0);
    await stage.type('employer', 'Lotus');
    let fail = (_: Error) => {};
    stage.server.disturbed.set('updateSalary', new Promise((_, refuse) => (fail = refuse)));
    await stage.press('save');
    await open(1);
    fail(new AnsweredError('Refused'));
    await settle();
    await stage.type('employer', 'Rose');
    stage.server.disturbed.set('updateSalary', 'refuse');
    await stage.press('save');
    stage.server.disturbed.clear();
    await stage.press('save');
    expect([stage.toasts, stage.dismissed]).toEqual([[`Your salary: ${failedSave}`, failedSave], [failedSave]]);
  });

  it.each([
    ['closes after a correction that was typed meanwhile is saved, too', false],
    ["stays open if the correction can't be saved", true],
  ])('%s', async (_, isRefused) => {
    await open(0);
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('updateSalary', new Promise((done) => (answer = done)));
    await stage.type('employer', 'Lotus');
    await stage.press('save');
    await stage.type('employer', 'Lotus Mills');
    if (isRefused) stage.server.disturbed.set('updateSalary', 'refuse');
    else stage.server.disturbed.clear();
    answer(null);
    await settle();
    expect(stage.server.salaries[0]?.employer).toBe(isRefused ? 'Lotus' : 'Lotus Mills');
    expect(stage.drawing.canvas.name).toBe(isRefused ? 'Form' : 'Home');
    expect(stage.toasts).toEqual(isRefused ? [failedSave] : []);
  });

  it('does not overwrite newer text by the retry of an older save', async () => {
    await open(0);
    vi.useFakeTimers();
    let giveUp = (_: Error) => {};
    stage.server.disturbed.set('updateSalary', new Promise((_, fail) => (giveUp = fail)));
    await stage.type('employer', 'Lotus');
    await stage.press('save-gently');
    stage.server.disturbed.clear();
    await stage.type('employer', 'Lotus Mills');
    await stage.press('save');
    await vi.advanceTimersByTimeAsync(20_000);
    await settle();
    giveUp(new Unreachable('No connection'));
    await settle();
    expect(stage.server.salaries[0]?.employer).toBe('Lotus Mills');
  });

  it('is named in the error message if the user has left it', async () => {
    await open(0);
    let fail = (_: Error) => {};
    stage.server.disturbed.set('updateSalary', new Promise((_, refuse) => (fail = refuse)));
    await stage.type('employer', 'Lotus');
    await stage.press('save');
    await stage.leave();
    fail(new AnsweredError('Refused'));
    await settle();
    expect(stage.toasts).toEqual([`Your salary: ${failedSave}`]);
  });

  it('keeps the input if the user leaves another page before that has loaded', async () => {
    await open(0);
    await stage.type('employer', 'Lotus');
    stage.server.disturbed.set('userName', new Promise(() => {}));
    stage.runtime.push('Home');
    await settle();
    await stage.leave();
    expect(stage.drawing.shown(stage.get('employer', 'Field'))).toBe('Lotus');
  });

  it('is shown again if only one of two readings at once has failed', async () => {
    stage.server.salaries = [rose];
    await open(0);
    await stage.type('employer', 'Lotus');
    const { host } = stage.runtime;
    stage.runtime.push('Widgets');
    await settle();
    let readings = 0;
    host.send = (request) => {
      readings += 1;
      return readings === 1 ? Promise.reject(new AnsweredError('Refused')) : stage.server.send(request);
    };
    await Promise.all([stage.leave(), stage.runtime.bringUpToDate()]);
    await settle();
    expect(stage.drawing.shown(stage.get('employer', 'Field'))).toBe('Lotus');
  });

  it("keeps the input if the data can't be loaded again", async () => {
    const typed = () => stage.drawing.shown(stage.get('employer', 'Field'));
    await open(0);
    await stage.type('employer', 'Lotus');
    stage.server.disturbed.set('query', 'unreachable');
    await stage.drawing.refresh();
    expect([typed(), stage.runtime.display.getView().hasReadFailed]).toEqual(['Lotus', true]);
    stage.runtime.push('Widgets');
    await settle();
    await stage.leave();
    expect(stage.texts[0]).toMatch('Unable to connect to the server.');
    stage.server.disturbed.clear();
    await stage.runtime.bringUpToDate();
    expect([typed(), stage.runtime.display.getView().hasReadFailed]).toEqual(['Lotus', false]);
  });

  it('is restored with its input after a failed reload, and is then updated', async () => {
    stage.server.salaries = [{ employer: 'Basil' }];
    await open(0);
    await stage.type('gross', '5');
    stage.runtime.push('Widgets');
    await settle();
    stage.server.salaries = [{ employer: 'Lotus' }];
    stage.server.disturbed.set('query', 'unreachable');
    await stage.leave();
    stage.server.disturbed.clear();
    stage.runtime.goBack();
    await settle();
    const shown = (name: string) => stage.drawing.shown(stage.get(name, 'Field'));
    expect([shown('gross'), shown('employer')]).toEqual(['₹ 5', 'Lotus']);
  });

  it('waits until the user is back on its screen before it closes', async () => {
    await open(0);
    await stage.type('employer', 'Lotus');
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('updateSalary', new Promise((done) => (answer = done)));
    await stage.press('save');
    await stage.cover(true);
    answer(null);
    await settle();
    expect(stage.moves.at(-1)).not.toEqual(['goBack']);
    await stage.cover(false);
    expect(stage.moves.at(-1)).toEqual(['goBack']);
  });

  it('closes no other page that a link has shown in its place while the user was away', async () => {
    await open(0);
    await stage.type('employer', 'Lotus');
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('updateSalary', new Promise((done) => (answer = done)));
    await stage.press('save');
    await stage.cover(true);
    answer(null);
    await settle();
    await stage.runtime.open('Widgets');
    await stage.cover(false);
    expect(stage.moves.at(-1)).not.toEqual(['goBack']);
  });

  it('stays open if the user has opened a sheet before the response', async () => {
    await open(0);
    await stage.type('employer', 'Lotus');
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('updateSalary', new Promise((done) => (answer = done)));
    await stage.press('save');
    await stage.press('delete');
    answer(null);
    await settle();
    expect(stage.drawing.canvas.name).toBe('Form');
    expect(stage.get('confirm').isHidden).toBe(false);
  });

  it('runs `onResult` or `onError` after a save, and keeps what was typed meanwhile', async () => {
    await open(0);
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('updateSalary', new Promise((done) => (answer = done)));
    await stage.type('employer', 'Lotus');
    await stage.press('save-gently');
    expect(stage.get('save-gently').isBusy).toBe(true);
    await stage.type('employer', 'Lotus Mills');
    answer(null);
    await settle();
    expect(stage.get('outcome', 'Text').value).toBe('Saved');
    expect(stage.drawing.shown(stage.get('employer', 'Field'))).toBe('Lotus Mills');
    stage.server.disturbed.set('updateSalary', 'unreachable');
    await stage.press('save-gently');
    expect(stage.get('outcome', 'Text').value).toBe('Not saved');
    expect(stage.toasts).toEqual([]);
  });

  it('saves and refreshes when a field loses focus, and keeps the input of the next field', async () => {
    stage.server.salaries = [{ ...lotus, address: { country: 'INDIA' } }];
    await open(0);
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('updateSalary', new Promise((done) => (answer = done)));
    await stage.type('since', '1/4/2021');
    expect(stage.drawing.getData(`${salary}.since`)).toBe('01/04/2021');
    void stage.drawing.blur(stage.get('since'));
    await stage.type('employer', 'Typed late');
    answer(null);
    await settle();
    expect(stage.server.asked('salary(')).toHaveLength(2);
    expect(stage.drawing.shown(stage.get('employer', 'Field'))).toBe('Typed late');
  });

  it('saves a field once if the phone reports its blur after the tap', async () => {
    stage.server.salaries = [lotus];
    await open(0);
    await stage.type('since', '1/4/2021');
    await stage.press('delete');
    await stage.drawing.blur(stage.get('since'));
    expect(stage.server.asked('updateSalary')).toHaveLength(1);
  });

  it('saves a field when the user leaves it after another tab, if the tap on that tab could not save it', async () => {
    stage.server.salaries = [lotus];
    await open(0);
    await stage.type('since', '1/4/2021');
    stage.server.disturbed.set('updateSalary', 'refuse');
    for (const canvasId of ['Widgets', 'Form']) {
      stage.drawing.openTab({ componentType: 'Tab', canvasId } as TabComponent);
      await settle();
    }
    stage.server.disturbed.clear();
    await stage.drawing.blur(stage.get('since'));
    expect(stage.server.asked('updateSalary')).toHaveLength(2);
  });

  it('completes a half-typed date when the user taps a button', async () => {
    await open(0);
    const refreshed = stage.drawing.refresh();
    await stage.drawing.type(stage.get('since', 'Field'), '1/4/21');
    // The form is drawn again after the last key.
    await refreshed;
    await stage.press('save-gently');
    expect(stage.drawing.getData(`${salary}.since`)).toBe('01/04/2021');
  });

  it('is refreshed only after the user has closed the sheet that they opened meanwhile', async () => {
    await open(0);
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('updateSalary', new Promise((done) => (answer = done)));
    void stage.drawing.blur(stage.get('since'));
    await stage.press('delete');
    const before = stage.server.asked('query').length;
    answer(null);
    await settle();
    // A look-up on the page ends meanwhile.
    stage.drawing.paintBelowSheets();
    await settle();
    expect(stage.get('confirm').isHidden).toBe(false);
    expect(stage.server.asked('query')).toHaveLength(before);
    stage.drawing.setHidden(stage.get('confirm'), true);
    await settle();
    expect(stage.server.asked('query')).toHaveLength(before + 1);
  });

  it('carries out a tap during a refresh', async () => {
    await open(0);
    void stage.drawing.blur(stage.get('since'));
    let read = (_: unknown) => {};
    stage.server.disturbed.set('query', new Promise((done) => (read = done)));
    await settle();
    let saved = (_: unknown) => {};
    stage.server.disturbed.set('updateSalary', new Promise((done) => (saved = done)));
    await stage.type('employer', 'Rose');
    await stage.press('save');
    read(null);
    await settle();
    saved(null);
    await settle();
    expect(stage.moves.at(-1)).toEqual(['goBack']);
    expect(stage.server.salaries[0]?.employer).toBe('Rose');
  });

  it('tests the condition of an action right before it runs', async () => {
    stage.functions.IsDateValid = (runtime) => runtime.setToCanvasStore('isDateInvalid', true);
    await open(0);
    await stage.type('since', '99');
    expect(stage.get('save')).toMatchObject({ disabled: true });
  });

  it('reports a function that throws, and runs the next actions', async () => {
    stage.functions.TrackEvent = () => {
      throw new Error('No network');
    };
    await stage.open('Home');
    await stage.press('add-first');
    expect(stage.errors).toContain('Kestril failed to run custom function: TrackEvent: No network');
    expect(stage.drawing.canvas.name).toBe('Form');
  });

  it('opens the list of parts of a total, and adds and removes parts', async () => {
    stage.server.salaries = [lotus];
    stage.server.validationResult = { 'salaries.0.gross': 'Too high', 'salaries.0.parts.amount': 'Too low' };
    await open(0);
    expect(stage.get('gross').errorText).toBe('Too high');
    expect(stage.has('parts')).toBe(false);
    await stage.drawing.toggleList(stage.get('gross', 'Field'));
    const table = () => stage.get('parts', 'Table');
    const amounts = () => table().rows?.map((row) => stage.drawing.shown(row.amt as FieldComponent));
    expect(amounts()).toEqual(['₹ 5', '₹ 6']);
    expect(table().rows?.[1]?.amt?.errorText).toBe('Too low');
    expect(stage.drawing.getData('mode')).toBe('OPEN');
    stage.drawing.addRow(table());
    await stage.drawing.type(table().rows?.[2]?.amt as FieldComponent, '7');
    stage.drawing.removeRow(table(), 0);
    expect(amounts()).toEqual(['₹ 6', '₹ 7']);
    stage.drawing.removeRow(table(), 0);
    stage.drawing.removeRow(table(), 0);
    expect(amounts()).toEqual(['']);
    expect(stage.drawing.getData(`${salary}.parts`)).toEqual([{ description: 'Others' }]);
    await stage.drawing.toggleList(stage.get('gross', 'Field'));
    expect(stage.has('parts')).toBe(false);
  });

  it('does not change an editable total when its parts change', async () => {
    stage.server.salaries = [structuredClone(lotus)];
    await open(0);
    const gross = () => stage.get('gross', 'Field');
    await stage.drawing.toggleList(gross());
    const table = stage.get('parts', 'Table');
    await stage.drawing.type(table.rows?.[0]?.amt as FieldComponent, '70');
    expect(stage.drawing.shown(gross())).toBe('₹ 12,00,000');
    stage.drawing.removeRow(table, 0);
    stage.drawing.removeRow(table, 0);
    await stage.drawing.toggleList(gross());
    expect(stage.drawing.shown(gross())).toBe('₹ 12,00,000');
    await stage.press('save');
    expect(stage.server.salaries[0]).toMatchObject({ gross: '1200000' });
  });

  it('adds up the parts of a total that can not be edited, also if the server sends them with commas', async () => {
    stage.server.salaries = [{ ...lotus, parts: [{ amount: '1,50,000' }, { amount: '500.50' }] }];
    await open(0);
    await stage.drawing.toggleList(stage.get('gross', 'Field'));
    expect(stage.drawing.shown({ ...stage.get('gross', 'Field'), disabled: true })).toBe('₹ 1,50,501');
  });

  it('saves the removal of a row during an earlier save', async () => {
    stage.server.salaries = [structuredClone(lotus)];
    await open(0);
    await stage.drawing.toggleList(stage.get('gross', 'Field'));
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('updateSalary', new Promise((done) => (answer = done)));
    await stage.press('save');
    stage.drawing.removeRow(stage.get('parts', 'Table'), 0);
    stage.server.disturbed.clear();
    answer(null);
    await settle();
    expect(stage.server.salaries[0]?.parts).toMatchObject([{ amount: '6' }]);
    expect(stage.drawing.canvas.name).toBe('Home');
  });

  it('keeps added and removed rows when it is loaded again', async () => {
    stage.server.salaries = [structuredClone(lotus)];
    await open(0);
    await stage.drawing.toggleList(stage.get('gross', 'Field'));
    const table = () => stage.get('parts', 'Table');
    stage.drawing.addRow(table());
    await stage.drawing.type(table().rows?.[2]?.amt as FieldComponent, '7');
    stage.drawing.removeRow(table(), 0);
    stage.runtime.push('Form');
    await settle();
    await stage.leave();
    expect(stage.drawing.getData(`${salary}.parts`)).toMatchObject([{ amount: '6' }, { amount: '7' }]);
  });

  it('deletes a record after a question, which stays open if that fails', async () => {
    stage.server.salaries = [{ ...lotus }];
    await open(0);
    await stage.press('delete');
    expect(stage.get('confirm').isHidden).toBe(false);
    expect(stage.get('confirm-text', 'Text').value).toBe('Lotus Mills goes');
    stage.server.disturbed.set('deleteSalary', 'refuse');
    await stage.press('yes');
    expect(stage.get('yes')).toMatchObject({ disabled: false });
    expect(stage.toasts).toEqual([failedSave]);
    stage.server.disturbed.clear();
    await stage.press('yes');
    expect(stage.has('start')).toBe(true);
  });
});

describe('actions and repeated cards', () => {
  const show = async (components: Component[], context = {}) => {
    const page: Canvas = { componentType: 'Canvas', name: 'Page', context, components };
    const next: Canvas = { componentType: 'Canvas', name: 'Next', components: [] };
    stage = new Stage({ name: 'page', version: '1', canvases: [page, next] });
    stage.server.salaries = [lotus, rose];
    await stage.open();
  };
  const all = 'user.baseEntity.salaries.all';

  it('does not enable a button that a function has disabled', async () => {
    stage.functions = {};
    await show([
      {
        componentType: 'Button',
        name: 'send-code',
        label: 'Send',
        actions: [{ actionType: 'RendererFunction', functionName: 'SendCode' }],
      },
    ]);
    stage.functions.SendCode = (runtime) => {
      const copy = runtime.getCopyOfCanvas();
      runtime.showCanvas({
        ...copy,
        components: copy.components.map((each) => ({ ...each, disabled: true }) as never),
      });
    };
    await stage.press('send-code');
    expect(stage.get('send-code')).toMatchObject({ disabled: true });
  });

  it('does not send a code again when the user comes back from reading the message with it', async () => {
    const sendCode: Action = { actionType: 'RendererFunction', functionName: 'SendCode', triggerOn: 'Render' };
    const dataNodes = ['user.userName'];
    await show([{ componentType: 'View', components: [], actions: [sendCode] }], { dataNodes });
    await stage.runtime.bringUpToDate();
    expect(stage.calls).toEqual([['SendCode']]);
  });

  const open: Action = { actionType: 'NavigateToCanvas', canvasName: 'Next', isNewRoute: true };
  const askAndOpen: Component = {
    componentType: 'Button',
    name: 'ask',
    label: 'Ask',
    actions: [{ actionType: 'RunQuery', nodes: ['user.userName'], onResult: [open] }],
  };

  it('sends a query again whose response was lost', async () => {
    await show([askAndOpen]);
    stage.server.disturbed.set('userName', 'late');
    await stage.press('ask');
    expect(stage.moves).toHaveLength(1);
  });

  it('opens only one page after two taps on a slow query', async () => {
    await show([askAndOpen]);
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('userName', new Promise((done) => (answer = done)));
    await stage.press('ask');
    await stage.press('ask');
    answer(null);
    await settle();
    expect(stage.moves).toHaveLength(1);
  });

  it('repeats a card for a filtered list, and passes no index if `passDataDisabled`', async () => {
    await show(
      [
        {
          componentType: 'View',
          passDataDisabled: true,
          components: [
            {
              componentType: 'SimpleCard',
              name: 'public',
              title: text('NAME', `${all}.employer`),
              actions: [
                { actionType: 'LoopedRender', triggerOn: 'Render', iterationNode: 'publicOnes' },
                { actionType: 'NavigateToCanvas', canvasName: 'Next', isNewRoute: true },
              ],
            },
          ],
        },
      ],
      {
        dataNodes: [`${all}.employer`, `${all}.category`],
        operations: [
          {
            domain: 'List',
            operator: 'Filter',
            listNode: all,
            subKey: 'category',
            lambda: 'isEqual',
            value: 'PSU',
            resultKey: 'publicOnes',
          },
        ],
      },
    );
    Context.setToPassStore('index', 7);
    const cards = stage.get('public', 'View').components;
    expect(cards).toMatchObject([{ componentType: 'SimpleCard', title: { value: 'Lotus Mills' } }]);
    await stage.drawing.press(cards[0]!);
    await settle();
    expect(stage.drawing.canvas.name).toBe('Next');
    expect(Context.getFromPassStore('index')).toBe(7);
  });
});

describe('navigation', () => {
  it('passes the index of a new record, and updates the canvas below when the user goes back', async () => {
    stage.server.salaries = [lotus];
    await stage.open('Home');
    await stage.press('add-next');
    expect(Context.getFromPassStore('index')).toBe(1);
    expect(stage.drawing.shown(stage.get('employer', 'Field'))).toBe('');
    stage.server.salaries = [lotus, rose];
    await stage.leave();
    expect(stage.texts).toContain('Rose & Co');
  });

  it('keeps the input on a canvas below another one, unless that one has saved newer values', async () => {
    stage.server.salaries = [lotus];
    await stage.open('Home');
    stage.runtime.push('Form');
    await settle();
    await stage.type('since', '1/4/2021');
    await stage.type('employer', 'Typed below');
    stage.runtime.push('Form');
    await settle();
    await stage.type('employer', 'Lotus Mills');
    await stage.press('save');
    expect(stage.drawing.shown(stage.get('employer', 'Field'))).toBe('Lotus Mills');
    expect(stage.drawing.shown(stage.get('since', 'Field'))).toBe('01/04/2021');
  });

  it('shows another tab on the same route, and repaints without a request', async () => {
    await stage.open('Home');
    await stage.press('next');
    expect(stage.drawing.canvas.name).toBe('Widgets');
    const switchBefore = stage.get('switch');
    await stage.drawing.enter(stage.get('picker', 'Picker'), 'NEW');
    expect(stage.has('new-regime')).toBe(true);
    // An unchanged component keeps its identity, so that React does not render it again.
    expect(stage.get('switch')).toBe(switchBefore);
    expect(stage.server.requests).toHaveLength(1);
  });

  it('runs only the first action that leaves, with stored values as parameters', async () => {
    await stage.open('Widgets');
    await stage.press('leave');
    expect(stage.moves).toEqual([['push', 'ITR_WEB_VIEW', { uri: 'https://example.test', screen: 'second' }]]);
    await stage.press('look-up');
    expect(stage.drawing.canvas.name).toBe('Upload');
  });

  it('reads the data again when the user comes back, and keeps the old data if that fails', async () => {
    await stage.open('Home');
    const reads = () => stage.server.asked('query').length;
    await stage.runtime.bringUpToDate();
    expect(reads()).toBe(2);
    stage.server.disturbed.set('query', 'unreachable');
    await stage.runtime.bringUpToDate();
    expect(reads()).toBe(3);
    expect(stage.has('hello')).toBe(true);
  });

  it('updates the canvas below after a screen of the app that has replaced the one above', async () => {
    stage.server.salaries = [lotus];
    await stage.open('Home');
    await stage.press('add-next');
    stage.runtime.exit('UPLOAD_FORM16', {}, true);
    await stage.leave();
    stage.server.salaries = [lotus, rose];
    await stage.runtime.bringUpToDate();
    expect(stage.texts).toContain('Rose & Co');
  });

  it('runs the other kinds of actions', async () => {
    await stage.open('Widgets');
    expect(stage.get('refund', 'Text').value).toBe('Refund ');
    await stage.press('various');
    expect(DataDictionary.device.get('kept')).toBe('yes');
    expect(stage.drawing.getData('screen')).toBeUndefined();
    expect([stage.get('sheet').isHidden, stage.has('terms')]).toEqual([false, false]);
    await stage.press('ask');
    expect(stage.get('refund', 'Text').value).toBe('Refund 12,31,500');
    // The repaint after the query drops the changes made before it.
    expect([stage.get('sheet').isHidden, stage.has('terms')]).toEqual([true, true]);
    await stage.drawing.select(stage.get('delete-all'));
    expect(stage.drawing.getData('chosen')).toBe('all');
    await stage.press('home');
    expect(stage.moves).toEqual([['popToTop']]);
  });

  it('ignores late responses for a canvas that was replaced', async () => {
    let answer = (_: unknown) => {};
    stage.server.disturbed.set('userName', new Promise((done) => (answer = done)));
    await stage.open('Home');
    expect(stage.runtime.display.getView()).toMatchObject({ isLoading: true });
    void stage.runtime.draw('Widgets');
    await settle();
    const old = stage.drawing;
    answer(null);
    await settle();
    expect(stage.drawing).toBe(old);
    void stage.runtime.draw('Upload');
    await settle();
    old.setToCanvasStore('user.baseEntity.parsing.status', 'WRONG');
    old.setGlobalContext('zero', 7);
    old.rePaintCanvas();
    expect(stage.texts).toEqual(['NEW']);
    expect(Context.getData('zero')).toBe(0);
  });

  it('does not reopen a canvas that the user has just left', async () => {
    const summary = {
      componentType: 'Canvas' as const,
      name: 'Summary',
      components: [
        {
          componentType: 'Button' as const,
          name: 'again',
          label: 'Again',
          actions: [{ actionType: 'RepaintCanvas' as const }],
        },
      ],
      actions: [
        {
          actionType: 'NavigateToCanvas' as const,
          triggerOn: 'Render' as const,
          canvasName: 'Errors',
          isNewRoute: true,
        },
      ],
    };
    const errors = { componentType: 'Canvas' as const, name: 'Errors', components: [] };
    stage = new Stage({ name: 'loop', version: '1', canvases: [summary, errors] });
    await stage.open();
    expect(stage.drawing.canvas.name).toBe('Errors');
    stage.runtime.goBack();
    await settle();
    expect(stage.drawing.canvas.name).toBe('Summary');
    await stage.press('again');
    expect(stage.drawing.canvas.name).toBe('Errors');
  });

  it('clears the memory after signing out', async () => {
    stage.server.salaries = [lotus];
    await stage.open('Home');
    const { drawing } = stage;
    DataDictionary.device.set('kept', 'on the device');
    Context.clearAll();
    drawing.setToCanvasStore('late', 'answer');
    expect(['user', 'late', 'zero'].map((key) => drawing.getData(key))).toEqual([undefined, undefined, undefined]);
    expect(DataDictionary.device.get('kept')).toBeUndefined();
  });
});

describe('a long task', () => {
  beforeEach(() => vi.useFakeTimers());

  it('is polled until it ends, and its record is stored', async () => {
    stage.server.tasks = [
      { taskStatus: 'TASK_IN_PROGRESS' },
      { taskStatus: 'TASK_SUCCESS', status: 'WAITING' },
      { taskStatus: 'TASK_SUCCESS', status: 'DONE', rows: ['first', 'second'] },
    ];
    await stage.open('Upload');
    await stage.press('upload');
    expect(stage.texts).toEqual(['BUSY']);
    expect(stage.server.requests[0]).toMatchObject({
      variables: { file: null },
      files: { file: { name: 'folder/Report.PDF', uri: 'file:///report', type: 'application/pdf' } },
    });
    for (let poll = 0; poll < 3; poll++) {
      expect(stage.texts).toEqual(['BUSY']);
      await vi.advanceTimersByTimeAsync(3000);
      await settle();
    }
    expect(stage.texts).toEqual(['DONE', '• first', '• second']);
    // `onLoad` runs once, not after each poll.
    expect(stage.calls).toEqual([['TrackEvent', 'Reading']]);

    // A lost response does not mean that the task has failed.
    stage.server.tasks = [{ taskStatus: 'TASK_SUCCESS', status: 'AGAIN' }];
    stage.server.disturbed.set('uploadStatus', 'unreachable');
    await stage.press('follow');
    stage.server.disturbed.clear();
    await vi.advanceTimersByTimeAsync(3000);
    await settle();
    expect(stage.texts[0]).toBe('AGAIN');
    expect(stage.server.requests.at(-1)?.variables).toMatchObject({ taskId: 't1', ignorePan: true });
  });

  it("does not count as failed while the server can't be reached", async () => {
    const pass = async (seconds: number) => {
      await vi.advanceTimersByTimeAsync(seconds * 1000);
      await settle();
    };
    await stage.open('Upload');
    stage.server.disturbed.set('uploadStatus', 'unreachable');
    await stage.press('upload');
    await pass(3);
    expect(stage.texts).toEqual(['BUSY']);
    await pass(600);
    expect(stage.texts).toEqual(['SILENT']);
    stage.server.tasks = [{ taskStatus: 'TASK_IN_PROGRESS' }, { taskStatus: 'TASK_SUCCESS', status: 'DONE' }];
    stage.server.disturbed.clear();
    await pass(3);
    expect(stage.texts).toEqual(['BUSY']);
    await pass(3);
    expect(stage.texts).toEqual(['DONE']);
  });

  it('uploads the document again if the phone has slept meanwhile', async () => {
    await stage.open('Upload');
    let lose = (_: Error) => {};
    stage.server.disturbed.set('uploadFile', new Promise((_, fail) => (lose = fail)));
    await stage.press('upload');
    stage.server.disturbed.clear();
    vi.setSystemTime(Date.now() + 3_600_000);
    lose(new Unreachable('Cut off'));
    await settle();
    expect([stage.texts, stage.server.asked('uploadFile').length]).toEqual([['BUSY'], 2]);
  });

  it('refuses unsupported files, shows a failure, and stops polling when the canvas is closed', async () => {
    await stage.open('Upload');
    stage.drawing.setToCanvasStore('doc.name', 'report.xls');
    await stage.press('upload');
    expect(stage.texts).toEqual(['UNSUPPORTED_FILE']);
    expect(stage.server.requests).toEqual([]);

    stage.drawing.setToCanvasStore('doc.name', 'report.csv');
    stage.server.tasks = [{ taskStatus: 'TASK_FAILED' }];
    await stage.press('upload');
    await vi.advanceTimersByTimeAsync(3000);
    await settle();
    expect(stage.texts).toEqual(['FAILED']);

    await stage.press('upload');
    const sent = stage.server.requests.length;
    await stage.leave();
    await vi.advanceTimersByTimeAsync(9000);
    expect(stage.server.requests).toHaveLength(sent);
  });

  it.each([
    ['TASK_SUCCESS', null, 'was read.'],
    ['TASK_SUCCESS', ['3'], 'was read in part.'],
    ['TASK_FAILED', null, 'was not read.'],
  ])('tells a user who has left the page how it ended: %s, %j', async (taskStatus, rows, told) => {
    await stage.open('Home');
    await stage.open('Upload');
    stage.server.tasks = [{ taskStatus, status: 'DONE', rows }];
    await stage.press('uploadBehind');
    await stage.leave();
    await vi.advanceTimersByTimeAsync(3000);
    await settle();
    expect(stage.toasts).toEqual([`folder/Report.PDF ${told}`]);
  });
});
