import { buildSchema, introspectionFromSchema } from 'graphql';
import { expect, it } from 'vitest';
import { withDataNodes } from '@/filing/withDataNodes';
import { checkWorkflow } from '@/workflow/check';
import { Schema } from '@/workflow/schema';
import type { Canvas } from '@/workflow/types';
import { text } from './cards';
import { fieldsOf } from './fields';
import { itemList } from './items';
import { saveRecord } from './saves';
import { sheetCopy } from './sheetCopy';

const schemaWith = (ofType: string, ofInput: string) => {
  const contract = buildSchema(`
    type Query { user: User }
    type User { house: House }
    type House { tenants: [Person] owner: Person }
    type Person { name: String ${ofType} }
    type Mutation { updateHouse(house: HouseInput): House }
    input HouseInput { tenants: [PersonInput] owner: PersonInput }
    input PersonInput { name: String ${ofInput} }
  `);
  return new Schema(introspectionFromSchema(contract), () => {});
};

const functions = ['EditNarrationItem', 'TrackEvent'];
const house = 'user.house';
const save = saveRecord({ mutation: 'updateHouse', record: house, isInList: false, onError: [] });
const owner = sheetCopy('ownerSheet', `${house}.owner`, [fieldsOf(`${house}.owner`).text('phone', 'Phone')]);

/** Each has a sheet with a field "phone" that occurs nowhere else on the canvas. */
const canvases: { [node: string]: Canvas['components'] } = {
  [`${house}.tenants.phone`]: [
    itemList({
      list: `${house}.tenants`,
      count: 'tenantCount',
      fields: [fieldsOf(`${house}.tenants`).text('phone', 'Phone')],
      save,
      row: { title: 'Tenant' },
      add: 'Add a tenant',
      editTitle: 'Tenant',
    }),
  ],
  [`${house}.owner.phone`]: [
    { componentType: 'BottomSheet', name: 'ownerSheet', isHidden: true, content: owner.fields },
    { ...text('Owner'), actions: owner.applyAndSave(save) },
  ],
};

it.each(Object.entries(canvases))(
  'what a sheet asks for is read and saved, or the check says why not: %s',
  (node, components) => {
    const canvas = withDataNodes({ componentType: 'Canvas', name: 'House', components });
    const problems = (ofType: string, ofInput: string) =>
      checkWorkflow({ name: 'test', version: '1', canvases: [canvas] }, schemaWith(ofType, ofInput), functions);
    const unknown = `House: unknown node "${node}": the schema needs a field "phone" in Person`;
    const lost = `House: what is entered into "${node}" is lost: the schema needs a field "phone" in PersonInput`;
    expect(canvas.context?.dataNodes).toContain(node);
    expect(problems('', '')).toEqual([unknown, lost]);
    expect(problems('phone: String', '')).toEqual([lost]);
    expect(problems('phone: String', 'phone: String')).toEqual([]);
  },
);
