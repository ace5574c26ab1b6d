import { expect, it } from 'vitest';
import { checkWorkflow } from './check';
import { Schema } from './schema';
import { introspection } from './testing/server';
import { everything } from './testing/workflow';

it('names everything that a canvas asks for and nobody has', () => {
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
    'Wrong: nobody asks for node "user.baseEntity.summary.refund"',
    'Wrong: nobody asks for node "user.baseEntity.summary.taxDue"',
  ]);
});
