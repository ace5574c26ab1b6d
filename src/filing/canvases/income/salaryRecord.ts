import { text } from '@/filing/blocks/cards';
import { all, any, equal, isNone } from '@/filing/blocks/conditions';
import { one, zero } from '@/filing/blocks/constants';
import type { TextComponent } from '@/workflow/types';
import { baseTaxRecord } from '../nodes';
import { salary } from './nodes';

/** Places of the tabs of a salary. */
export const salaryTabs = { employer: 0, income: 1, tds: 2 } as const;

const count = `${baseTaxRecord}.salarySection.count`;

/**
 * A first record without an amount is still being entered, but it never hides the ones behind it. Whoever begins with the
 * tax that was kept back has entered one.
 */
export const isWithoutSalary = any(
  equal(count, zero.name),
  all(equal(count, one.name), isNone(`${salary}.grossSalaryTotal`), isNone(`${salary}.tdsSalary`)),
);

export const deleteSalaryQuestion = (word: 'salary' | 'Salary'): TextComponent =>
  text(`All ${word} details for EMP_NAME will be deleted.`, 'lightSubtitle', {
    macros: [{ name: 'EMP_NAME', dataKey: `${salary}.nameOfEmployer` }],
  });
