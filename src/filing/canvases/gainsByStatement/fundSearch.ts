import { call, goBackAction, on, saveFailedToast, setData } from '@/filing/blocks/actions';
import { nodeText, text } from '@/filing/blocks/cards';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { saveWithLoadingSheet } from '@/filing/blocks/saves';
import { searchWithResults } from '@/filing/blocks/search';
import { loadingBottomSheet } from '@/filing/blocks/sheets';
import { Canvases } from '@/filing/names';
import type { Action, Canvas, Component } from '@/workflow/types';
import { leaveWithoutSale, ofPassedSale } from '../gainsByHand/entry';
import { share } from '../gainsByHand/nodes';

/** Store keys of the typed text and of the matching funds. */
export const query = 'input.fundQuery';
export const results = 'funds.results';

const hit = [
  nodeText(`${results}.fund_name`, 'subtitle'),
  text('ISIN: MACRO', 'caption', { macros: [{ name: 'MACRO', dataKey: `${results}.isin` }] }),
];

/** One card for each fund that was found. */
export const fundHit = (onSelect: Action[]): Component => ({
  componentType: 'SimpleCard',
  passDataDisabled: true,
  components: hit,
  actions: [...on('Render', { actionType: 'LoopedRender', iterationNode: results }), ...onSelect],
});

const savingSheet = 'isinSearch.saving';

/** Searches for the security that was sold. */
export const isinSearch: Canvas = {
  componentType: 'Canvas',
  name: Canvases.isinSearch,
  header: getSimpleHeader('Search Fund/ISIN'),
  context: {
    queryArguments: ofPassedSale,
    // Without the ISIN, so that the picked one is saved even if the return has it: the form below may show another.
    dataNodes: ['id', 'shareType'].map((field) => `${share}.${field}`),
  },
  components: [
    leaveWithoutSale(share),
    ...searchWithResults({
      title: 'Enter Fund Name / ISIN',
      input: query,
      find: call('SearchItrFund', query, results),
      results,
      hit,
      trackingData: { extraInfo: { selectedIsin: `${share}.isinCode` } },
      onSelect: [
        setData(`${share}.isinCode`, `${results}.isin`),
        ...saveWithLoadingSheet(savingSheet, {
          mutation: 'updateShare',
          record: share,
          nodes: ['isinCode', 'id', 'shareType'],
          isInList: false,
          returnValue: 'id',
          onResult: [setData('cgId', `${share}.id`, 'PassedData'), goBackAction],
          onError: [saveFailedToast],
        }),
      ],
    }),
    loadingBottomSheet(savingSheet),
  ],
};
