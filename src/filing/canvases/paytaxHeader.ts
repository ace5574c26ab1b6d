import { equal } from '@/filing/blocks/conditions';
import { getMainTabbedHeader } from '@/filing/blocks/headers';
import { Canvases, names } from '@/filing/names';
import type { Section } from '@/workflow/types';

/** Indexes of the tabs, for buttons that lead to one. */
export const mainTabs = { personalInfo: 0, income: 1, deductions: 2, taxesPaid: 3, bankInfo: 4 } as const;

/** Header that the dashboards of the return share. Each dashboard names itself with `addGeneralConstants`. */
export const paytaxHeader: Section = {
  componentType: 'Section',
  name: Canvases.paytaxHeader,
  header: getMainTabbedHeader((canvas) => equal(names.currentCanvasName, canvas)),
};
