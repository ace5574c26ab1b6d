import { expect, it } from 'vitest';
import { checkWorkflow } from './check';
import { Schema } from './schema';
import { introspection } from './testing/server';
import { everything } from './testing/workflow';

it('reports unknown names, nodes that are shown but not read, and inputs that are not saved', () => {
  expect(
    checkWorkflow(everything, new Schema(introspection, () => {}), ['TrackEvent', 'IsDateValid', 'MakeAToast']),
  ).toEqual([
    'Form: unknown field of updateSalary "tan"',
    'Form: what is entered into "user.baseEntity.salaries.salary.since" is lost: "updateSalary" has to pick it',
    'Widgets: unknown component name "nobody"',
    'Wrong: unknown node "user.nickname": the schema needs a field "nickname" in User',
    'Wrong: unknown component "Hologram"',
    'Wrong: unknown action "Teleport"',
    'Wrong: unknown function "Vanish"',
    'Wrong: unknown mutation "dropEverything"',
    'Wrong: shows or tests node "user.baseEntity.summary.refund" without reading it',
    'Wrong: shows or tests node "user.baseEntity.summary.taxDue" without reading it',
  ]);
});
