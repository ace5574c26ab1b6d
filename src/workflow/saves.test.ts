import { afterEach, describe, expect, it, vi } from 'vitest';
import { Stage, settle } from './testing/stage';
import type { Action, Canvas, FieldComponent, TabComponent } from './types';

const sale = 'user.baseEntity.sale';
const salary = 'user.baseEntity.salaries.salary';

const field = (name: string, node: string): FieldComponent => ({ componentType: 'Field', name, node });
const form = (name: string, fields: FieldComponent[], actions: Action[]): Canvas => ({
  componentType: 'Canvas',
  name,
  components: [...fields, { componentType: 'Button', name: 'save', label: 'DONE', isfooter: true, actions }],
});

let stage: Stage;
const open = async (...canvases: Canvas[]) => {
  stage = new Stage({ name: 'forms', version: '1', canvases });
  stage.server.salaries = [{ employer: 'Lotus' }];
  await stage.open([canvases[0]!.name, { index: 0 }]);
};
afterEach(() => {
  vi.useRealTimers();
});

describe('a record with an id', () => {
  const openSale = () =>
    open(
      form(
        'Sale',
        [field('buyer', `${sale}.buyer`), field('units', `${sale}.units`)],
        [{ actionType: 'SaveAction', mutations: [{ name: 'updateSale', rootNode: sale, returnValue: 'id' }] }],
      ),
    );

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
});
