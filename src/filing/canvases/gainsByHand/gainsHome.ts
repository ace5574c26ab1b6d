import { navigate, setData, trackScreen } from '@/filing/blocks/actions';
import { nodeText, text } from '@/filing/blocks/cards';
import { notEqual } from '@/filing/blocks/conditions';
import { trueConstant } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { CapitalAssetType } from '@/filing/enums';
import { Canvases, type CanvasName, names } from '@/filing/names';
import type { Canvas, Component, Style } from '@/workflow/types';
import { unfinishedReportCards } from '../gainsByStatement/unfinishedReports';
import { summary } from '../nodes';
import { gainSection, gainTotals, longTermGain, shortTermGain } from './nodes';
import { missingSttNote } from './shareSale';

const from = Canvases.cgEntry;
const isEmpty = 'isCapitalGainSectionEmpty';
const total = `${summary}.capGainTotal`;

const row = (label: string, node: string, isTotal = false): Component => ({
  componentType: 'View',
  style: { flexDirection: 'row', alignItems: 'baseline', paddingVertical: 4 },
  components: [
    text(label, isTotal ? 'subtitle' : 'lightSubtitle', { style: { flex: 1 } }),
    nodeText(node, isTotal ? 'title' : 'subtitle', { attributes: { formatRupee: true } }),
  ],
});

const line = (style: Style): Component => ({ componentType: 'View', components: [], style });

const heading = (title: string) => text(title, 'title', { style: { marginTop: 8 } });

const gainsSummary: Component = {
  componentType: 'SimpleCard',
  condition: [notEqual(isEmpty, trueConstant.name)],
  trackingData: { extraInfo: { label: 'Capital Gain Details' } },
  components: [
    text('Capital gain summary', 'title'),
    row('Long term funds', longTermGain),
    row('Short term funds', shortTermGain),
    line({ height: 4, borderTopWidth: 1, borderBottomWidth: 1, borderColor: 'Border2' }),
    row('Total', total, true),
    missingSttNote(gainSection, 'Some shares count'),
    line({ height: 1, backgroundColor: 'Border1' }),
    text('View details', 'action', { color: 'cta' }),
  ],
  actions: [trackScreen(Canvases.capitalGains, from), navigate(Canvases.capitalGains, true)],
};

/** Card that starts an entry for one class of assets. */
const cgItemEntry = (title: string, icon: string, asset: string, target: CanvasName): Component => ({
  componentType: 'SimpleCard',
  title,
  icon,
  attributes: { type: 'navigation' },
  trackingData: { extraInfo: { label: title } },
  actions: [
    setData(names.selectedCapitalAssetType, asset, 'PassedData'),
    navigate(target, true),
    trackScreen(target, from),
  ],
});

/** Start page of the capital gains: the totals, and a card for each class of assets. */
export const gainsHome: Canvas = {
  componentType: 'Canvas',
  name: from,
  minSupportedVersion: 23,
  header: getSimpleHeader('Add capital gains income'),
  context: {
    dataNodes: ['all.id', 'lacksStt', 'costOfLackingStt'].map((field) => `${gainSection}.${field}`),
    operations: [
      ...gainTotals,
      {
        domain: 'List',
        operator: 'Every',
        listNode: `${gainSection}.all`,
        lambda: 'isNullOrEmpty',
        resultKey: isEmpty,
      },
    ],
  },
  components: [
    unfinishedReportCards,
    gainsSummary,
    heading('Equity shares or mutual funds'),
    cgItemEntry('Equity shares', 'cg-equity', CapitalAssetType.EQUITY_SHARES, Canvases.capitalGainEntryScreen),
    cgItemEntry('Mutual funds', 'cg-mf', CapitalAssetType.MUTUAL_FUNDS, Canvases.capitalGainEntryScreen),
    heading('Other capital gain entries'),
    cgItemEntry('Stock Options/RSUs', 'cg-rsu', CapitalAssetType.STOCK_RSUS, Canvases.cgNewInput),
    cgItemEntry('Land or building property', 'cg-land', CapitalAssetType.LAND_PROPERTY, Canvases.cgNewInput),
    cgItemEntry('Any other assets', 'cg-other', CapitalAssetType.OTHER_ASSETS, Canvases.cgNewInput),
  ],
};
