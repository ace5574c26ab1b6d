import { EVENT_BUTTON_CLICKED } from '@/names/events';
import type { Component, GranularMode, Key } from '@/workflow/types';
import { setData, trackAnalyticEvent } from './actions';
import { equal } from './conditions';

interface Breakup {
  /** Node that remembers whether the list is open. Without one it begins open. */
  modeNode?: Key;
  /** Names the total in reports. */
  header: string;
  /** Parts that every record has. */
  fixed?: Component[];
  /** Parts that the user adds: what one is, and its amount. */
  listNode: Key;
  description: Component;
  amount: Component;
  /** Third column, for parts that have a date. */
  date?: Component;
}

/**
 * Lets the parts of a total be listed below it. A total that can be typed stays what it is. Where nothing but the parts
 * counts, the field should be `disabled`: it shows their sum.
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
    // In reports opening is called "collapse".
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
