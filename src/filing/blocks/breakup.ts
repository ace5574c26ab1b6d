import { EVENT_BUTTON_CLICKED } from '@/names/events';
import type { Component, GranularMode, Key } from '@/workflow/types';
import { setData, trackAnalyticEvent } from './actions';
import { equal } from './conditions';

interface Breakup {
  /** Node that stores whether the list is open. Without one, the list is open at first. */
  modeNode?: Key;
  /** Name of the total in analytics. */
  header: string;
  /** Parts that every record has. */
  fixed?: Component[];
  /** The list of parts that the user adds, each with a description and an amount. */
  listNode: Key;
  description: Component;
  amount: Component;
  /** Third column, for parts that have a date. */
  date?: Component;
}

/**
 * Lists the parts of a total below its field. An editable total keeps its own value; a `disabled` one shows the sum of
 * its parts.
 */
export function breakupOf({ modeNode, header, fixed = [], listNode, ...cells }: Breakup): GranularMode {
  const toggleIcon = (iconName: string, mode: string, action: string, label: string) => ({
    componentType: 'Icon' as const,
    iconName,
    iconType: 'active' as const,
    actions: [
      ...(modeNode ? [setData(modeNode, mode)] : []),
      trackAnalyticEvent({ eventName: EVENT_BUTTON_CLICKED, action, label, header }),
    ],
  });
  return {
    isExpanded: modeNode ? equal(modeNode, 'BREAKUP_SPECIFIED') : true,
    // Analytics calls opening the list "collapse".
    collapsedIcon: toggleIcon('chevron-down', 'BREAKUP_SPECIFIED', 'collapse', 'Collapse Section'),
    expandedIcon: toggleIcon('chevron-up', 'ONLY_CHARGEABLE', 'expand', 'Expand Section'),
    granularFields: {
      componentType: 'Table',
      tableType: 'NarrationListEntry',
      columns: [
        { dataIndex: 'desc', title: 'Description' },
        { dataIndex: 'amt', title: 'Amount' },
        ...(cells.date ? [{ dataIndex: 'date', title: 'Date of Receipt' }] : []),
      ],
      staticData: fixed.map((amt) => ({ amt })),
      listData: {
        listNode,
        data: { desc: cells.description, amt: cells.amount, ...(cells.date ? { date: cells.date } : null) },
      },
      trackingData: { extraInfo: { header } },
    },
  };
}
