/*
 * Draws a card for each report whose funds still lack details, with one button to discard it and
 * one to complete it. "Add details" copies three identifiers of the report to `PassedData` and
 * then opens the canvas for the missing details, which uses them as its query arguments; they have
 * to be set before the navigation. The server's code for the platform is shown as a name by a
 * lookup built from the table of platforms, so that KARVY appears as KFintech.
 */
import { call, navigate, on, setData } from '@/filing/blocks/actions';
import { nodeText, text } from '@/filing/blocks/cards';
import { Canvases, names } from '@/filing/names';
import type { Component } from '@/workflow/types';
import { platforms } from './platforms';

/**
 * The list that the cards loop over. The keys below it are written without an index and refer to
 * the report of the current card.
 */
const reports = names.unfinishedReports;

/**
 * Cards for reports with missing details, whose sales are not in the return yet. Shown where the user looks for sales.
 */
export const unfinishedReportCards: Component = {
  componentType: 'SimpleCard',
  components: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
      components: [
        { componentType: 'Icon', iconName: 'warning', iconType: 'warning' },
        {
          componentType: 'View',
          style: { flex: 1, gap: 4 },
          components: [
            text('Your report is not finished', 'title'),
            text(
              'The sales in FILE_NAME are not in your return yet: some of its funds lack details.',
              'lightSubtitle',
              {
                macros: [{ name: 'FILE_NAME', dataKey: `${reports}.fileName` }],
              },
            ),
            nodeText(`${reports}.reportFileType`, 'subtitle', {
              tells: `${reports}.reportFileType`,
              staticValueLookUp: Object.fromEntries(platforms.map(({ code, name }) => [code, name])),
            }),
          ],
        },
      ],
    },
    {
      componentType: 'View',
      style: { flexDirection: 'row', gap: 12, marginTop: 8 },
      components: [
        {
          componentType: 'Button',
          label: 'Discard',
          buttonType: 'tertiary',
          style: { flex: 1 },
          passDataDisabled: true,
          actions: [call('ForgetUnfinishedReport', 'taskId')],
        },
        {
          componentType: 'Button',
          label: 'Add details',
          style: { flex: 1 },
          passDataDisabled: true,
          actions: [
            ...['taskId', 'jsonKey', 'reportFileType'].map((key) => setData(key, `${reports}.${key}`, 'PassedData')),
            navigate(Canvases.cgDocAdditionalDetails, true),
          ],
        },
      ],
    },
  ],
  actions: on('Render', { actionType: 'LoopedRender', iterationNode: reports }),
};
