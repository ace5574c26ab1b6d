import { afterEach, describe, expect, it, vi } from 'vitest';
import { Stage, settle } from './testing/stage';
import type { Canvas, Component, SaveMutation, TabComponent } from './types';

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

it('saves the input of another tab with the next tap if that has failed', async () => {
  show(form('Employer', saveSalary, 'employer'), form('Amounts', saveSalary, 'gross'));
  stage.server.salaries = [{ employer: 'Lotus' }];
  await stage.open(['Employer', { index: 0 }]);
  await stage.type('employer', 'Lotus Mills');
  stage.drawing.openTab({ componentType: 'Tab', canvasId: 'Amounts' } as TabComponent);
  await settle();
  await stage.type('gross', '5');
  stage.server.disturbed.set('updateSalary', 'refuse');
  await stage.press('save');
  stage.server.disturbed.clear();
  await stage.press('save');
  expect(stage.server.salaries).toEqual([{ employer: 'Lotus Mills', gross: '5' }]);
});
