import { text } from '@/filing/blocks/cards';
import { all, any, equal, isNone } from '@/filing/blocks/conditions';
import { one, zero } from '@/filing/blocks/constants';
import type { TextComponent } from '@/workflow/types';
import { baseTaxRecord } from '../nodes';
import { salary } from './nodes';

/** Indexes of the tabs of a salary. */
export const salaryTabs = { employer: 0, income: 1, tds: 2 } as const;

const count = `${baseTaxRecord}.salarySection.count`;

/** There is no salary, or only one that the user has just begun: it has neither an amount nor deducted tax. */
export const isWithoutSalary = any(
  equal(count, zero.name),
  all(equal(count, one.name), isNone(`${salary}.grossSalaryTotal`), isNone(`${salary}.tdsSalary`)),
);

export const deleteSalaryQuestion = (word: 'salary' | 'Salary'): TextComponent =>
  text(`All ${word} details for EMP_NAME will be deleted.`, 'lightSubtitle', {
    macros: [{ name: 'EMP_NAME', dataKey: `${salary}.nameOfEmployer` }],
  });
