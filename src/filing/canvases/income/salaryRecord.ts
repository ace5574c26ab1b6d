import { text } from '@/filing/blocks/cards';
import type { Component, TextComponent } from '@/workflow/types';
import { salary } from './nodes';

/** Places of the tabs of a salary. */
export const salaryTabs = { employer: 0, income: 1, tds: 2 } as const;

/** Hands the number of the record to the next canvas. */
export const passIndexOn: NonNullable<Component['passData']> = [['index', ['index', 'PassedData']]];

export const deleteSalaryQuestion = (word: 'salary' | 'Salary'): TextComponent =>
  text(`All ${word} details for EMP_NAME will be deleted.`, 'lightSubtitle', {
    macros: [{ name: 'EMP_NAME', dataKey: `${salary}.nameOfEmployer` }],
  });
