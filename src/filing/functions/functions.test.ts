import { beforeEach, describe, expect, it, vi } from 'vitest';
import { AnsweredError } from '@/api/failure';
import { fieldsOf } from '@/filing/blocks/fields';
import { itemList } from '@/filing/blocks/items';
import { Stage, settle } from '@/workflow/testing/stage';
import type {
  ActionOf,
  Canvas,
  Component,
  FieldComponent,
  RendererFunctionsHandler,
  SheetComponent,
} from '@/workflow/types';
import type { Call, RendererFunction } from './call';
import { checkDateValidity } from './dates';
import { forms } from './forms';
import { lists } from './lists';
import { lookups } from './lookups';
import { searches } from './searches';

/** Resolvers of the pending searches, by their text. Null makes a search fail. */
const answers = vi.hoisted(() => new Map<string, (hits: object[] | null) => void>());
vi.mock('@/services/search', () => {
  const index = {
    search: (text: string) =>
      new Promise((resolve, reject) => {
        answers.set(text, (hits) => (hits ? resolve({ hits }) : reject(new Error('No answer'))));
      }),
  };
  return { searchIndex: () => index, algoliaEmployerIndex: index, algoliaIFSCIndex: index, algoliaItrIsinIndex: index };
});
vi.mock('@/services/searchIndexes', () => ({ ALGOLIA_PIN_CODE_INDEX: 'pins', BANK_ATTRIBUTES: [] }));
vi.mock('@/services/errors', () => ({ logError: vi.fn() }));
vi.mock('@/services/analytics', () => ({ recordEvent: vi.fn() }));
vi.mock('./tracking', () => ({ trackEvent: vi.fn() }));

const call = (functionName: string, ...functionArguments: unknown[]) =>
  ({ actionType: 'RendererFunction', functionName, functionArguments }) as const;
const onChange = (functionName: string, ...args: unknown[]) => ({
  ...call(functionName, ...args),
  triggerOn: 'Change' as const,
});

const input = (node: string, more: Partial<FieldComponent> = {}): Component => ({
  componentType: 'Field',
  name: node,
  node,
  isNotGraphType: true,
  ...more,
});
const button = (name: string, ...actions: Component['actions'] & object): Component => ({
  componentType: 'Button',
  name,
  label: name,
  actions,
});

const { pinCode, checkedDate } = fieldsOf('home');
const save: ActionOf<'SaveAction'> = {
  actionType: 'SaveAction',
  mutations: [{ name: 'updateSalary', rootNode: 'user.baseEntity.salaries.salary' }],
};

const canvas: Canvas = {
  componentType: 'Canvas',
  name: 'Form',
  context: { canvasConstants: [{ name: 'tenants', value: [{ name: 'Asha' }, { name: 'Ravi' }, { name: 'Uma' }] }] },
  components: [
    input('query', { actions: [onChange('EmployerSearch', ['query', 'hits'])] }),
    {
      componentType: 'View',
      name: 'hits',
      components: [{ componentType: 'Text', value: 'TAN', macros: [{ name: 'TAN', dataKey: 'hits.tans' }] }],
      actions: [{ actionType: 'LoopedRender', iterationNode: 'hits', triggerOn: 'Render' }, call('SetEmployerInfo')],
    },
    { ...pinCode('pin', '', ['city', 'state']), name: 'pin', isNotGraphType: true },
    input('home.city'),
    checkedDate('since', 'Since', [], { name: 'since', isNotGraphType: true }),
    {
      componentType: 'View',
      name: 'tenants',
      components: [{ componentType: 'Text', value: 'NAME', macros: [{ name: 'NAME', dataKey: 'tenants.name' }] }],
      passDataDisabled: true,
      actions: [
        { actionType: 'LoopedRender', iterationNode: 'tenants', triggerOn: 'Render' },
        call('EditNarrationItem', 'tenants', 'count', [['name', 'Name']], save, false, true),
      ],
    },
    {
      ...button('add-tenant', call('EditNarrationItem', 'tenants', 'count', [['name', 'Name']], save)),
      passData: [['index', 'count']],
    },
    {
      ...itemList({
        list: 'months',
        count: 'monthCount',
        fields: [fieldsOf('months').amount('paid', 'Rent paid')],
        save,
        row: { title: 'Month' },
        add: 'Add a month',
        editTitle: 'Month',
      }),
      name: 'months',
    },
    input('secret', { attributes: { textContentType: 'password' } }),
    { componentType: 'Icon', name: 'eye', iconName: 'eye-off' },
    button('reveal', call('ShowPasswordToggle', 'secret', 'eye', 'isShown')),
  ],
};

const functions: { [name: string]: RendererFunction } = { ...forms, ...lists, ...lookups, ...searches };
const handler: RendererFunctionsHandler = (runtime, { functionName, functionArguments = [] }, component) => {
  const run = functions[functionName] as (call: Call, ...args: unknown[]) => unknown;
  void run({ runtime, component }, ...functionArguments);
};

let stage: Stage;
beforeEach(async () => {
  answers.clear();
  stage = new Stage({ name: 'test', version: '1', canvases: [canvas] });
  stage.functions = Object.fromEntries(Object.keys(functions).map((name) => [name, handler]));
  await stage.open('Form');
});

const answer = async (text: string, hits: object[] | null) => {
  answers.get(text)?.(hits);
  await settle();
};
const rowsOf = (name: string) => stage.get(name, 'View').components;

describe('searching an employer', () => {
  const lotus = { company: 'Lotus Mills', tans: ['AHML02648J', 'MUML00001K'], address: 'Ahmedabad' };

  it('lists only hits for the current text', async () => {
    await stage.type('query', 'Lo');
    await stage.type('query', 'Lot');
    await answer('Lot', [lotus]);
    await answer('Lo', [{ company: 'Loom', tans: ['X'] }]);
    expect(stage.texts.slice(0, 2)).toEqual(lotus.tans);
    await stage.type('query', '');
    expect(rowsOf('hits')).toEqual([]);
  });

  it('lists hits although the field was left meanwhile, which trims the space after the text', async () => {
    await stage.type('query', 'Lot ');
    await stage.drawing.blur(stage.get('query', 'Field'));
    await answer('Lot', [lotus]);
    expect(stage.texts.slice(0, 2)).toEqual(lotus.tans);
  });

  it('says that there are no hits, also above an earlier list', async () => {
    await stage.type('query', 'Lot');
    await answer('Lot', [lotus]);
    expect(stage.drawing.getData('hitsFoundNothing')).toBe(false);
    await stage.type('query', 'Lotx');
    await answer('Lotx', []);
    expect(stage.drawing.getData('hitsFoundNothing')).toBe(true);
    expect(rowsOf('hits')).toHaveLength(2);
  });

  it.each([
    ['the number that was tapped', lotus.tans, 1, 'MUML00001K'],
    ['no number for a company without one', [], 0, null],
  ])('fills in %s', async (_what, tans, at, tanOfEmployer) => {
    const salary = 'user.baseEntity.baseTaxRecord.salarySection.salary';
    await stage.type('query', 'Lot');
    await answer('Lot', [{ ...lotus, tans }]);
    await stage.drawing.press(rowsOf('hits')[at] as Component);
    expect(stage.drawing.getData(salary)).toEqual({ nameOfEmployer: 'Lotus Mills', tanOfEmployer });
    // Saved even if it is empty, so that the number of the former employer does not stay.
    expect(stage.drawing.typed.hasUnsaved(`${salary}.tanOfEmployer`)).toBe(true);
  });
});

it('fills town and state from a whole PIN code, unless it has been changed meanwhile', async () => {
  await stage.type('pin', '60000');
  expect(answers.size).toBe(0);
  await stage.type('pin', '600001');
  await answer('600001', [{ Districtname: 'Chennai', statename: 'Tamil Nadu' }]);
  expect(stage.drawing.getData('home')).toMatchObject({ city: 'Chennai', state: 'TamilNadu' });
  // The town counts as typed, so its old validation error disappears.
  expect(stage.drawing.typed.has('home.city')).toBe(true);
  await stage.type('pin', '744101');
  await answer('744101', [{ Districtname: 'South Andaman', statename: 'Andaman & Nicobar Islands' }]);
  expect(stage.drawing.getData('home')).toMatchObject({ city: 'South Andaman', state: 'AndamanAndNicobarIslands' });
  // The state of the last town is not that of the new one.
  await stage.type('pin', '180001');
  await answer('180001', [{ Districtname: 'Jammu', statename: 'Jammu & Kashmir' }]);
  expect(stage.drawing.getData('home')).toMatchObject({ city: 'Jammu', state: null });
  await stage.type('pin', '560001');
  await stage.type('pin', '56000');
  await answer('560001', [{ Districtname: 'Bengaluru', statename: 'Karnataka' }]);
  expect(stage.drawing.getData('home')).toMatchObject({ city: 'Jammu' });
});

it('leaves alone what was typed while a PIN code was looked up, and the sheet that was opened', async () => {
  await stage.type('pin', '560001');
  await stage.type('home.city', 'Whitefield');
  await stage.press('add-tenant');
  await answer('560001', [{ Districtname: 'Bengaluru', statename: 'Karnataka' }]);
  expect(stage.drawing.getData('home')).toMatchObject({ city: 'Whitefield', state: 'Karnataka' });
  expect(stage.texts).toContain('Edit Details');
  // A newly typed code fills the fields again.
  await stage.type('pin', '600001');
  await answer('600001', [{ Districtname: 'Chennai', statename: 'Tamil Nadu' }]);
  expect(stage.drawing.getData('home')).toMatchObject({ city: 'Chennai', state: 'TamilNadu' });
});

it('calls a date invalid if it is left unfinished, but not if it is left blank', async () => {
  const leave = async () => {
    await stage.drawing.blur(stage.get('since'));
    return stage.texts.includes('Invalid Date!');
  };
  expect(await leave()).toBe(false);
  await stage.type('since', '12/04');
  expect(stage.texts).not.toContain('Invalid Date!');
  expect(await leave()).toBe(true);
});

it('keeps the sheet that was opened while a date had the focus', async () => {
  await stage.press('add-tenant');
  // Phones report this only when the keyboard closes.
  await stage.drawing.blur(stage.get('since'));
  expect(stage.texts).toContain('Edit Details');
});

it('looks a code up again after a failure, while the code stays the same', async () => {
  vi.useFakeTimers();
  await stage.type('pin', '560001');
  await answer('560001', null);
  answers.clear();
  await vi.advanceTimersByTimeAsync(5000);
  await stage.type('home.city', 'Whitefield');
  vi.useRealTimers();
  await answer('560001', [{ Districtname: 'Bengaluru', statename: 'Karnataka' }]);
  expect(stage.drawing.getData('home')).toMatchObject({ city: 'Whitefield', state: 'Karnataka' });
});

describe('a list whose items are edited in a sheet', () => {
  const openSheet = () => {
    const isOpen = ({ componentType, isHidden }: Component) => componentType === 'BottomSheet' && !isHidden;
    return stage.drawing.canvas.components.find(isOpen) as SheetComponent | undefined;
  };
  const open = async (row: number) => {
    await stage.drawing.press(rowsOf('tenants')[row] as Component);
    await settle();
  };
  const type = (text: string) => stage.drawing.type(openSheet()?.content[0] as FieldComponent, text);
  const done = async () => {
    void stage.drawing.press(openSheet()?.footer?.[0] as Component);
    await settle();
  };
  const add = async (name: string) => {
    await stage.press('add-tenant');
    await type(name);
    await done();
  };
  const close = () => stage.drawing.setHidden(openSheet() as Component, true);
  const names = () => (stage.drawing.getData('tenants') as { name: string }[]).map(({ name }) => name);
  const shown = () => stage.texts.filter((text) => /^[A-Z][a-z]+( Kumar)?$/.test(text));
  /** Holds back the answers to all further saves. */
  const holdAnswers = () => {
    let [take, refuse] = [() => {}, () => {}];
    const answered = new Promise<void>((resolve, reject) => {
      take = resolve;
      refuse = () => reject(new AnsweredError('Refused'));
    });
    answered.catch(() => undefined);
    stage.server.disturbed.set('updateSalary', answered);
    const letGo = (end: () => void) => async () => {
      end();
      await answered.catch(() => undefined);
      stage.server.disturbed.clear();
      await vi.waitFor(() => expect(stage.drawing.taps.busy).toEqual([]));
    };
    return { take: letGo(take), refuse: letGo(refuse) };
  };

  it('changes the list once "DONE" is pressed, and leaves no gap for a deleted item', async () => {
    await open(1);
    await type('Ravi Kumar');
    expect(names()).toEqual(['Asha', 'Ravi', 'Uma']);
    await done();
    expect(names()).toEqual(['Asha', 'Ravi Kumar', 'Uma']);
    await vi.waitFor(() => expect(openSheet()).toBeUndefined());

    await open(1);
    await stage.press('delete-item');
    expect(names()).toEqual(['Asha', 'Uma']);
  });

  it('reads a sum as an amount, whatever its key is called', async () => {
    const [, addMonth] = rowsOf('months');
    await stage.drawing.press(addMonth as Component);
    await settle();
    await type('abc15000');
    const [paid] = openSheet()?.content ?? [];
    expect(stage.drawing.shown(paid as FieldComponent)).toBe('');
    await type('Rs. 15,000');
    await done();
    expect(stage.drawing.getData('months')).toMatchObject([{ paid: '15000' }]);
  });

  it('adds a first item to a record that was never saved', async () => {
    stage.drawing.setToCanvasStore('tenants', null);
    stage.drawing.setToCanvasStore('count', null);
    await stage.press('add-tenant');
    await type('Asha');
    expect(stage.drawing.getData('tenants')).toBeNull();
    await done();
    expect(names()).toEqual(['Asha']);
  });

  it('changes the right item although its position has changed since the sheet opened', async () => {
    const { take } = holdAnswers();
    await add('Mohan');
    close();
    await add('Divya');
    close();
    expect(names()).toEqual(['Asha', 'Ravi', 'Uma', 'Mohan', 'Divya']);
    await open(0);
    await stage.press('delete-item');
    // Its "DONE" can't add the item again.
    expect(openSheet()).toBeUndefined();
    // The rows show the remaining items, so that a tap opens the right one.
    expect(shown()).toEqual(['Ravi', 'Uma', 'Mohan', 'Divya']);
    await open(0);
    await type('Ravi Kumar');
    await take();
    // The late answers belong to sheets that are closed already.
    await done();
    expect(names()).toEqual(['Ravi Kumar', 'Uma', 'Mohan', 'Divya']);
  });

  it('keeps what the server has refused, since a later save may have sent it again', async () => {
    const { refuse } = holdAnswers();
    await add('Mohan');
    close();
    await open(2);
    await type('Uma Kumar');
    await refuse();
    await done();
    expect(names()).toEqual(['Asha', 'Ravi', 'Uma Kumar', 'Mohan']);
  });
});

it('shows and hides a password', async () => {
  const look = () => [stage.get('secret', 'Field').attributes?.textContentType, stage.get('eye', 'Icon').iconName];
  await stage.press('reveal');
  expect(look()).toEqual(['none', 'eye']);
  await stage.press('reveal');
  expect(look()).toEqual(['password', 'eye-off']);

  // A statement whose password was wrong asks for it again.
  await stage.press('reveal');
  stage.drawing.rePaintCanvas();
  expect(look()).toEqual(['password', 'eye-off']);
  await stage.press('reveal');
  expect(look()).toEqual(['none', 'eye']);
});

it.each([
  ['01/02/1990', false],
  ['31-12-1921', false],
  ['1/2/1990', false],
  ['32/01/1990', true],
  ['31/04/1990', true],
  ['29/02/2000', false],
  ['01/13/1990', true],
  ['01/01/1920', true],
  ['ab/cd/efgh', true],
  [undefined, false],
])('calls the date %s invalid: %s', (text, isInvalid) => {
  expect(checkDateValidity(text)).toBe(isInvalid);
});
