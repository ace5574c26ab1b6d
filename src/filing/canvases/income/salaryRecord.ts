import { text } from '@/filing/blocks/cards';
import { all, any, equal } from '@/filing/blocks/conditions';
import { nullConstant, one, zero, zeroString } from '@/filing/blocks/constants';
import type { TextComponent } from '@/workflow/types';
import { baseTaxRecord } from '../nodes';
import { salary } from './nodes';

/** Places of the tabs of a salary. */
export const salaryTabs = { employer: 0, income: 1, tds: 2 } as const;

const count = `${baseTaxRecord}.salarySection.count`;
const gross = `${salary}.grossSalaryTotal`;

/** A first record without an amount is still being entered, but it never hides the ones behind it. */
export const isWithoutSalary = any(
  equal(count, zero.name),
  all(equal(count, one.name), any(equal(gross, zeroString.name), equal(gross, nullConstant.name))),
);

export const deleteSalaryQuestion = (word: 'salary' | 'Salary'): TextComponent =>
  text(`All ${word} details for EMP_NAME will be deleted.`, 'lightSubtitle', {
    macros: [{ name: 'EMP_NAME', dataKey: `${salary}.nameOfEmployer` }],
  });
