import { call, on } from '@/filing/blocks/actions';
import { text } from '@/filing/blocks/cards';
import { equal, notEqual } from '@/filing/blocks/conditions';
import { trueConstant } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { Canvases } from '@/filing/names';
import type { Canvas } from '@/workflow/types';

const versions = 'user.allEntities.entities.0.versionMap';
const node = 'user.allEntities.entities';
const hasFilings = 'hasFilings';
const pastFilings = 'pastFilings';

/** The filed returns of all years, with their reports. */
export const itrHistory: Canvas = {
  componentType: 'Canvas',
  name: Canvases.itrHistory,
  minSupportedVersion: 13,
  header: getSimpleHeader('Past returns'),
  context: {
    dataNodes: [`${node}.index`, `${node}.versionMap.assessmentYear`, `${node}.versionMap.filingDate`],
    operations: [
      {
        domain: 'List',
        operator: 'Any',
        lambda: 'isTrue',
        listNode: versions,
        subKey: 'hasFiled',
        resultKey: hasFilings,
      },
      {
        domain: 'List',
        operator: 'Filter',
        lambda: 'isTrue',
        listNode: versions,
        subKey: 'hasFiled',
        resultKey: pastFilings,
      },
    ],
  },
  components: [
    {
      componentType: 'View',
      condition: [notEqual(hasFilings, trueConstant.name)],
      style: { alignItems: 'center', gap: 16, paddingTop: 64 },
      components: [
        { componentType: 'Icon', iconName: 'no-past-return', size: 64, iconType: 'inactive' },
        text('No ITR filed on Vontra for past years', 'medium', { style: { textAlign: 'center' } }),
      ],
    },
    {
      componentType: 'View',
      condition: [equal(hasFilings, trueConstant.name)],
      rendererType: 'View',
      style: { gap: 0 },
      components: [
        {
          componentType: 'View',
          style: {
            flexDirection: 'row',
            alignItems: 'center',
            paddingVertical: 16,
            borderBottomWidth: 1,
            borderColor: 'Border1',
          },
          components: [
            {
              componentType: 'View',
              style: { flex: 1, gap: 4 },
              components: [
                text('AY MACRO', 'title', {
                  macros: [{ name: 'MACRO', dataKey: `${pastFilings}.assessmentYear` }],
                }),
                text('Filed on MACRO', 'lightSubtitle', {
                  macros: [{ name: 'MACRO', dataKey: `${pastFilings}.filingDate` }],
                }),
              ],
            },
            {
              componentType: 'Button',
              label: 'Download Report',
              buttonType: 'tertiary',
              attributes: { trackPress: false },
              actions: [
                call(
                  'DownloadWordReport',
                  `${pastFilings}.assessmentYear`,
                  'Download Report',
                  'CompleteReportVontra',
                  'pdf',
                ),
              ],
            },
          ],
        },
      ],
      actions: on('Render', { actionType: 'LoopedRender', iterationNode: pastFilings }),
    },
  ],
};
