import { Canvases, type CanvasName, names } from '@/filing/names';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import type { Component, Condition, Header, TabbedHeaderComponent, TextComponent } from '@/workflow/types';
import { goBackIcon, navigate, replaceComponent, toggleVisibility, trackAnalyticEvent, trackScreen } from './actions';

export function getSimpleHeader(title: string, right: Component[] = [], condition?: Condition): Header {
  return {
    componentType: 'SimpleHeader',
    name: 'header',
    title,
    left: [goBackIcon],
    right,
    ...(condition ? { condition: [condition] } : null),
  };
}

/** Opens the summary of the whole return. */
export const reviewMyItr: Component = {
  componentType: 'View',
  name: 'review-itr-cta',
  components: [{ componentType: 'Text', value: 'REVIEW', textType: 'action', color: 'cta' }],
  actions: [
    trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action: 'REVIEW' }),
    trackScreen(Canvases.taxSummary),
    navigate(Canvases.taxSummary, true),
  ],
};

export const gotForwardIconNoAction: Component = { componentType: 'Icon', iconName: 'chevron-right' };

/** "DELETE" at the right of a header: asks first, in the words of its record. The alert is `deleteIncomeAlert`. */
export const deleteHeaderItem = (question: TextComponent, action: string): Component => ({
  componentType: 'View',
  components: [{ componentType: 'Text', value: 'DELETE', textType: 'action', color: 'error' }],
  actions: [
    toggleVisibility('confirmDeleteElement', true),
    replaceComponent('confirmDelete', { ...question, name: 'confirmDelete' }),
    trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action, label: 'DELETE' }),
  ],
});

type Tab = [headText: string, canvas: CanvasName];

const tabbedHeader = (
  name: string,
  title: string,
  tabs: Tab[],
  open: CanvasName,
  right: Component[],
): TabbedHeaderComponent => ({
  componentType: 'TabbedHeader',
  name,
  title,
  left: [goBackIcon],
  right,
  tabs: tabs.map(([headText, canvasId]) => ({
    componentType: 'Tab',
    headText,
    canvasId,
    active: canvasId === open,
  })),
});

/** Header of the three canvases that edit one salary. */
export const getSalaryTabbedHeader = (open: CanvasName, deleteQuestion: TextComponent): Header =>
  tabbedHeader(
    names.salaryTab,
    'Your Salary',
    [
      ['Employer details', Canvases.employerDetails],
      ['Income details', Canvases.salaryFields],
      ['TDS Details', Canvases.tdsSalary],
    ],
    open,
    [deleteHeaderItem(deleteQuestion, 'deleteSalary')],
  );
