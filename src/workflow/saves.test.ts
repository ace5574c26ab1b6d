import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AnsweredError } from '@/api/failure';
import { returnChanged } from './changes';
import { importData } from './saveBlockers';
import { nextTick, noteNodesSaved } from './saves';
import { CanvasStore } from './stores';
import type { Salary } from './testing/server';
import { Stage, settle } from './testing/stage';
import { Typed } from './typed';
import type { Action, Canvas, Component, SaveMutation, TabComponent } from './types';

const saveSale: SaveMutation = { name: 'updateSale', rootNode: 'user.baseEntity.sale', returnValue: 'id' };
const saveSalary: SaveMutation = {
  name: 'updateSalary',
  rootNode: 'user.baseEntity.salaries.salary',
  extraArguments: [['index']],
};

/** A page or tab with fields of the record that its button saves. */
const form = (name: string, mutation: SaveMutation, ...fields: string[]): Canvas => ({
  componentType: 'Canvas',
  name,
  context: { queryArguments: [{ lookup: 'PassedData', dataKey: mutation === saveSale ? 'id' : 'index' }] },
  components: [
    ...fields.map(
      (field): Component => ({ componentType: 'Field', name: field, node: `${mutation.rootNode}.${field}` }),
    ),
    {
      componentType: 'Button',
      name: 'save',
      label: 'DONE',
      isfooter: true,
      actions: [{ actionType: 'SaveAction', mutations: [mutation] }],
    },
  ],
});

let stage: Stage;
const show = (...canvases: Canvas[]) => {
  stage = new Stage({ name: 'forms', version: '1', canvases });
};

const shown = (field: string) => stage.drawing.shown(stage.get(field, 'Field'));

const refuseRequestsWith = (value: string) => {
  const { host } = stage.runtime;
  const { send } = host;
  host.send = async (request) => {
    if (JSON.stringify(request.variables).includes(value)) throw new AnsweredError('Refused');
    return send(request);
  };
};

afterEach(() => {
  vi.useRealTimers();
});

describe('a record with an id', () => {
  const openSale = () => {
    show(form('Sale', saveSale, 'buyer', 'units'));
    return stage.open();
  };

  it.each([
    ['the first attempt', ['updateSale']],
    // Both names are in the request. Each fault hits one of the two attempts.
    ['both attempts', ['updateSale', 'SaleInput']],
  ])('is created only once if the server carries out %s late, after a correction', async (_, parts) => {
    vi.useFakeTimers();
    await openSale();
    await stage.type('buyer', 'Asha');
    for (const part of parts) stage.server.disturbed.set(part, 'late');
    await stage.press('save');
    await stage.type('buyer', 'Nina');
    await stage.press('save');
    await stage.server.carryOutOverdue();
    await vi.advanceTimersByTimeAsync(60_000);
    await settle();
    expect(stage.server.sales).toMatchObject([{ buyer: 'Nina' }]);
  });

  it('is created only once if the server is so busy that it also carries out the third attempt late', async () => {
    vi.useFakeTimers();
    await openSale();
    await stage.type('buyer', 'Asha');
    for (const part of ['updateSale', 'SaleInput']) stage.server.disturbed.set(part, 'late');
    await stage.press('save');
    await vi.advanceTimersByTimeAsync(60_000);
    await stage.type('buyer', 'Nina');
    stage.server.disturbed.set('updateSale', 'late');
    await stage.press('save');
    await stage.server.carryOutOverdue();
    await vi.advanceTimersByTimeAsync(60_000);
    await settle();
    expect(stage.server.sales).toMatchObject([{ buyer: 'Nina' }]);
  });

  it('is created only once if the phone sleeps while the lost request is sent again', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    await openSale();
    await stage.type('buyer', 'Asha');
    stage.server.disturbed.set('updateSale', 'lose');
    await stage.press('save');
    await stage.type('buyer', 'Nina');
    let wake = () => {};
    stage.server.disturbed.set('updateSale', new Promise<void>((go) => (wake = go)));
    await stage.press('save');
    vi.setSystemTime(Date.now() + 3_600_000);
    stage.server.disturbed.clear();
    wake();
    await settle();
    await stage.press('save');
    expect(stage.server.sales).toMatchObject([{ buyer: 'Nina' }]);
  });

  it('is sent as a whole again if another tap saves it before the response', async () => {
    const canvas = form('Sale', saveSale, 'buyer', 'units');
    const save = canvas.components.at(-1) as Component;
    show({ ...canvas, components: [...canvas.components, { ...save, name: 'again' }] });
    await stage.open();
    await stage.type('buyer', 'Asha');
    let answer = () => {};
    stage.server.disturbed.set('updateSale', new Promise<void>((resolve) => (answer = resolve)));
    await stage.press('save');
    await stage.press('again');
    answer();
    await settle();
    // The server recognises the second request by its values.
    const sent = stage.server.requests.filter(({ query }) => query.includes('updateSale'));
    expect(sent.map(({ variables }) => variables)).toEqual(Array(2).fill({ sale: { buyer: 'Asha' } }));
  });

  it('keeps its id after a save without a response', async () => {
    await openSale();
    await stage.type('buyer', 'Asha');
    await stage.press('save');
    await stage.type('buyer', 'Nina');
    stage.server.disturbed.set('updateSale', 'unreachable');
    await stage.press('save');
    stage.server.disturbed.clear();
    await stage.press('save');
    await stage.type('buyer', 'Ravi');
    await stage.press('save');
    expect(stage.server.sales).toMatchObject([{ buyer: 'Ravi' }]);
  });

  it('can be corrected if the server refuses the request that got no response before', async () => {
    await openSale();
    await stage.type('buyer', 'Asha');
    stage.server.disturbed.set('updateSale', 'unreachable');
    await stage.press('save');
    stage.server.disturbed.clear();
    refuseRequestsWith('Asha');
    await stage.type('buyer', 'Nina');
    await stage.press('save');
    expect(stage.server.sales).toMatchObject([{ buyer: 'Nina' }]);
  });

  it('has no value, instead of 0, for a number that the user has removed', async () => {
    await openSale();
    await stage.type('units', '5');
    await stage.press('save');
    expect(stage.server.sales).toMatchObject([{ units: 5 }]);
    await stage.type('units', '');
    await stage.press('save');
    expect(stage.server.sales).toMatchObject([{ units: null }]);
  });
});

it('keeps the choice of the user where a picker has a default', async () => {
  const node = `${saveSalary.rootNode}.category`;
  const canvas = form('Salary', saveSalary, 'employer');
  canvas.components.unshift({ componentType: 'Picker', name: 'category', node, defaultValue: 'GOVERNMENT' });
  show(canvas);
  stage.server.salaries = [{ employer: 'Lotus', category: 'PSU' }];
  await stage.open(['Salary', { index: 0 }]);
  await stage.press('save');
  expect(stage.server.salaries).toMatchObject([{ category: 'PSU' }]);
});

it('creates no record of which the canvas itself has set all, such as which list is open', async () => {
  const openList: Component = {
    componentType: 'Button',
    name: 'list',
    label: 'list',
    actions: [{ actionType: 'SetData', key: `${saveSalary.rootNode}.category`, value: 'PSU' }],
  };
  const canvas = form('Salary', saveSalary, 'employer');
  show({ ...canvas, components: [...canvas.components, openList] });
  await stage.open();
  await stage.press('list');
  await stage.press('save');
  expect(stage.server.salaries).toEqual([]);
  await stage.type('employer', 'Lotus');
  await stage.press('save');
  expect(stage.server.salaries).toMatchObject([{ employer: 'Lotus', category: 'PSU' }]);
});

it('sends what a tap removes, also while the save that adds it is still running', async () => {
  const sets = (name: string, value: string | null): Component => ({
    componentType: 'Button',
    name,
    label: name,
    actions: [
      { actionType: 'SetData', key: `${saveSalary.rootNode}.gross`, value },
      { actionType: 'SaveAction', mutations: [saveSalary] },
    ],
  });
  const canvas = form('Salary', saveSalary, 'gross');
  show({ ...canvas, components: [...canvas.components, sets('add', '5'), sets('remove', null)] });
  stage.server.salaries = [{ gross: null }];
  await stage.open(['Salary', { index: 0 }]);
  let answer = () => {};
  stage.server.disturbed.set('updateSalary', new Promise<void>((resolve) => (answer = resolve)));
  await stage.press('add');
  await stage.press('remove');
  answer();
  await settle();
  expect(stage.server.salaries).toEqual([{ gross: null }]);
});

it('counts a field as saved with its record, but not because the name of a saved one begins like it', () => {
  const typed = new Typed(new CanvasStore());
  const written = ['salary.perquisitesBreakup', 'salary.parts.10', 'salary.address.city'];
  for (const key of written) typed.write(key, '5');
  noteNodesSaved(['salary.perquisites', 'salary.parts.1', 'salary.address'], nextTick());
  typed.writeList('salary.part', []);
  expect(written.map((key) => typed.hasUnsaved(key))).toEqual([true, true, false]);
});

describe('what was picked on another page', () => {
  beforeEach(async () => {
    show(form('Salary', saveSalary, 'employer', 'gross'));
    stage.server.salaries = [{ employer: 'Old' }];
    await stage.open(['Salary', { index: 0 }]);
    await stage.type('gross', '5');
    await stage.type('employer', 'Lot');
    stage.runtime.push('Salary');
    await settle();
    await stage.type('employer', 'Lotus Mills');
  });

  it.each(['before', 'after'])('stays if the form is saved %s the response', async (when) => {
    let answer = () => {};
    const answered = new Promise<void>((resolve) => (answer = resolve));
    if (when === 'before') stage.server.disturbed.set('updateSalary', answered);
    await stage.press('save');
    // The form is not read again before it is saved.
    stage.server.disturbed.set('query', answered);
    await stage.leave();
    await stage.press('save');
    answer();
    await settle();
    expect(stage.server.salaries).toEqual([{ employer: 'Lotus Mills', gross: '5' }]);
  });

  it('is shown if the form can only be read on the second attempt', async () => {
    await stage.press('save');
    stage.server.disturbed.set('query', 'unreachable');
    await stage.leave();
    stage.server.disturbed.clear();
    stage.runtime.backToTyped();
    await settle();
    expect(['employer', 'gross'].map(shown)).toEqual(['Lotus Mills', '5']);
  });
});

it('still shows what was saved while it was read again', async () => {
  show(form('Salary', saveSalary, 'employer'));
  stage.server.salaries = [{ employer: 'Old' }];
  await stage.open(['Salary', { index: 0 }]);
  const { host } = stage.runtime;
  const { send } = host;
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  host.send = async (request) => {
    host.send = send;
    const read = await send(request);
    await answered;
    return read;
  };
  void stage.runtime.bringUpToDate();
  await settle();
  await stage.type('employer', 'Lotus Mills');
  await stage.press('save');
  answer();
  await settle();
  expect(shown('employer')).toBe('Lotus Mills');
});

it('keeps a value that the user has changed back after a save without a response', async () => {
  show(form('Salary', saveSalary, 'employer', 'address.city'));
  const read = { employer: 'Lotus', address: { city: 'Pune' } };
  stage.server.salaries = [read];
  await stage.open(['Salary', { index: 0 }]);
  await stage.type('employer', 'Rose');
  await stage.type('address.city', 'Surat');
  stage.server.disturbed.set('updateSalary', 'lose');
  await stage.press('save');
  stage.server.disturbed.clear();
  await stage.type('employer', 'Lotus');
  await stage.type('address.city', 'Pune');
  await stage.runtime.bringUpToDate();
  await stage.press('save');
  expect(stage.server.salaries).toMatchObject([read]);
});

it('keeps a value that the user has changed back while a late save is being corrected', async () => {
  vi.useFakeTimers();
  show(form('Salary', saveSalary, 'employer'));
  stage.server.salaries = [{ employer: 'Lotus' }];
  await stage.open(['Salary', { index: 0 }]);
  await stage.type('employer', 'Iris');
  stage.server.disturbed.set('updateSalary', 'late');
  await stage.press('save');
  await stage.type('employer', 'Rose');
  await stage.press('save');
  await stage.type('employer', 'Iris');
  await stage.server.carryOutOverdue();
  await stage.runtime.bringUpToDate();
  await vi.advanceTimersByTimeAsync(60_000);
  await settle();
  await stage.runtime.bringUpToDate();
  expect(stage.server.salaries).toMatchObject([{ employer: 'Rose' }]);
  expect(shown('employer')).toBe('Iris');
});

describe('a form with tabs', () => {
  const openTab = async (canvasId: string) => {
    stage.drawing.openTab({ componentType: 'Tab', canvasId } as TabComponent);
    await settle();
  };
  const openEmployer = async (...salaries: Salary[]) => {
    show({ ...form('Employer', saveSalary, 'employer'), namedBy: 'employer' }, form('Amounts', saveSalary, 'gross'));
    stage.server.salaries = salaries;
    await stage.open(['Employer', { index: 0 }]);
  };

  it('saves the input of another tab with the next tap if that has failed', async () => {
    await openEmployer({ employer: 'Lotus' });
    await stage.type('employer', 'Lotus Mills');
    await openTab('Amounts');
    await stage.type('gross', '5');
    stage.server.disturbed.set('updateSalary', 'refuse');
    await stage.press('save');
    stage.server.disturbed.clear();
    await stage.press('save');
    expect(stage.server.salaries).toEqual([{ employer: 'Lotus Mills', gross: '5' }]);
  });

  it('is not left if the input of another tab could not be saved', async () => {
    await openEmployer({ employer: 'Lotus' });
    await stage.type('employer', 'Lotus Mills');
    await openTab('Amounts');
    refuseRequestsWith('Lotus Mills');
    const save: Action = { actionType: 'SaveAction', mutations: [saveSalary], onResult: [{ actionType: 'GoBack' }] };
    stage.drawing.changeNamed('save', (button) => ({ ...button, actions: [save] }));
    await stage.press('save');
    expect(stage.moves).toEqual([]);
  });

  describe('whose field could not be saved when the user left it', () => {
    const tap = async (...actions: Action[]) => {
      stage.drawing.changeNamed('save', (button) => ({ ...button, actions }));
      await stage.press('save');
    };
    const review = () => tap({ actionType: 'NavigateToCanvas', canvasName: 'Amounts', isNewRoute: true });
    const leaveField = async () => {
      const actions: Action[] = [{ actionType: 'SaveAction', mutations: [saveSalary], triggerOn: 'Blur' }];
      stage.drawing.changeNamed('employer', (field) => ({ ...field, actions }));
      await stage.drawing.blur(stage.get('employer'));
    };
    const saves = () => stage.server.asked('updateSalary').length;

    beforeEach(async () => {
      await openEmployer({ employer: 'Lotus' });
      await stage.type('employer', 'Lotus Mills');
      stage.server.disturbed.set('updateSalary', 'refuse');
      await leaveField();
      await settle();
    });

    it.each<[string, () => unknown]>([
      ['opens another page', review],
      ['opens one from another tab', () => openTab('Amounts').then(review)],
      ['goes back', () => stage.runtime.goBack()],
    ])('saves it once the user %s', async (_, goOn) => {
      stage.server.disturbed.clear();
      await goOn();
      await settle();
      expect(stage.server.salaries).toEqual([{ employer: 'Lotus Mills' }]);
      expect([saves(), stage.moves.length]).toEqual([2, 1]);
    });

    it('opens no other page before that, and does not save it twice', async () => {
      await review();
      expect([saves(), stage.moves.length]).toEqual([2, 0]);
      stage.server.disturbed.clear();
      void leaveField();
      await review();
      expect([saves(), stage.moves.length]).toEqual([3, 1]);
    });

    it('sends nothing more when a saved form closes while the field has the focus, as on phones', async () => {
      stage.server.disturbed.clear();
      await stage.type('employer', 'Lotus Fabrics');
      await tap({ actionType: 'SaveAction', mutations: [saveSalary] }, { actionType: 'GoBack' });
      await settle();
      expect([saves(), stage.moves.length]).toEqual([2, 1]);
    });
  });

  it('keeps the input of a tab to which the user goes back before its save fails', async () => {
    await openEmployer({ employer: 'Lotus' });
    await stage.type('employer', 'Lotus Mills');
    await openTab('Amounts');
    let refuse = (_: Error) => {};
    stage.server.disturbed.set('updateSalary', new Promise((_, fail) => (refuse = fail)));
    await stage.press('save');
    await openTab('Employer');
    refuse(new AnsweredError('Refused'));
    await settle();
    expect(shown('employer')).toBe('Lotus Mills');
  });

  it.each<[string, typed: string, Salary[]]>([
    [
      'the record that was added',
      '',
      [
        { employer: 'Basil', gross: '8' },
        { employer: 'Lotus', gross: '5' },
      ],
    ],
    [
      'no record of the same name',
      'Basil',
      [{ employer: 'Basil', gross: '8' }, { employer: 'Lotus' }, { employer: 'Basil', gross: '5' }],
    ],
  ])('of a new record changes %s if an existing one was changed meanwhile', async (_, name, expected) => {
    await openEmployer({ employer: 'Basil', gross: '7' });
    await stage.open(['Employer', { index: 1 }]);
    stage.runtime.exit('UPLOAD_FORM16', {}, false);
    if (name) await stage.type('employer', name);
    await openTab('Amounts');
    await stage.type('gross', '5');
    stage.server.salaries = [{ employer: 'Basil', gross: '8' }, { employer: 'Lotus' }];
    await stage.press('save');
    expect(stage.server.salaries).toEqual(expected);
  });

  describe.each(['before', 'after'])('saved %s a document has been read', (moment) => {
    const read = { employer: 'Lotus Private Limited', gross: '900000' };
    it.each<[string, stored: Salary[], typed: string[], Salary[]]>([
      ['changes its record, without a name', [], ['employer=T', 'employer=', 'gross=5'], [{ ...read, gross: '5' }]],
      ['changes its record, with the same name', [], ['employer=Lotus Ltd.'], [{ ...read, employer: 'Lotus Ltd.' }]],
      ['adds another name', [], ['gross=5', 'employer=Lotus Oil'], [read, { employer: 'Lotus Oil', gross: '5' }]],
      ['keeps its amount where none was before', [{ employer: 'Lotus' }], ['gross=5', 'gross='], [read]],
      ['removes an amount', [{ employer: 'Lotus', gross: '7' }], ['gross='], [{ ...read, gross: '' }]],
    ])('%s', async (_, stored, typed, expected) => {
      await openEmployer(...stored);
      stage.runtime.exit('UPLOAD_FORM16', {}, false);
      let answer = () => {};
      const reading = importData('user.baseEntity.salaries', async () => {
        await new Promise<void>((resolve) => (answer = resolve));
        stage.server.salaries[0] = read;
      });
      await stage.runtime.bringUpToDate();
      for (const [field = '', text = ''] of typed.map((each) => each.split('='))) {
        if (!stage.has(field)) await openTab(field === 'gross' ? 'Amounts' : 'Employer');
        await stage.type(field, text);
      }
      if (moment === 'before') await stage.press('save');
      answer();
      await reading;
      returnChanged.notifyChanged();
      await settle();
      if (moment === 'after') await stage.press('save');
      expect(stage.server.salaries).toEqual(expected);
    });
  });
});
