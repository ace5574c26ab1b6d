import { goBackIcon } from '@/filing/blocks/actions';
import { equal } from '@/filing/blocks/conditions';
import { reviewMyItr } from '@/filing/blocks/headers';
import { Canvases, type CanvasName, names } from '@/filing/names';
import type { Section, TabComponent } from '@/workflow/types';

const tab = (headText: string, canvasId: CanvasName, name?: string): TabComponent => ({
  componentType: 'Tab',
  headText,
  canvasId,
  ...(name ? { name } : null),
  active: equal(names.currentCanvasName, canvasId),
});

/** Places of the tabs that buttons lead to. */
export const mainTabs = { personalInfo: 0, income: 1, deductions: 2, taxesPaid: 3, bankInfo: 4 } as const;

/** Header of the five dashboards of a return. Each tells it its own name by `addGeneralConstants`. */
export const paytaxHeader: Section = {
  componentType: 'Section',
  name: Canvases.paytaxHeader,
  header: {
    componentType: 'TabbedHeader',
    name: names.mainTab,
    title: 'My ITR',
    left: [goBackIcon],
    right: [reviewMyItr],
    tabs: [
      tab('Personal Info', Canvases.personalInfoDashboard, 'permanent-tab'),
      tab('Income Sources', Canvases.incomeDashboard),
      tab('Deductions', Canvases.deductionsDashboard),
      tab('Taxes Paid', Canvases.taxesPaidDashboard),
      tab('Bank Info', Canvases.bankInfo),
    ],
  },
};
