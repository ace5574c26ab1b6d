/*
 * Asks the user for the ISIN or the fund type of each fund that a statement left incomplete, and
 * submits the answers together with the identifiers of the report. The fund cards share one search
 * sheet: a card notes its index in the store, then opens the sheet, where a picked hit triggers
 * `SetSelectedIsinResult`. What the canvas shows depends on the returned status and on the number
 * of listed funds. A successful status leads to a toast and back, an empty list without that
 * status to a message with "Done", and otherwise the user can submit.
 */
import {
  call,
  goBackAction,
  makeAToast,
  on,
  repaintCanvas,
  saveFailedToast,
  setData,
  toggleVisibility,
  trackAnalyticEvent,
  when,
} from '@/filing/blocks/actions';
import { stickyButton, text } from '@/filing/blocks/cards';
import { all, any, equal, not } from '@/filing/blocks/conditions';
import { zero } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { saveActionOnError, saveWithLoadingSheet } from '@/filing/blocks/saves';
import { searchMessages } from '@/filing/blocks/search';
import { loadingBottomSheet } from '@/filing/blocks/sheets';
import { CapitalGainUploadScreenState } from '@/filing/enums';
import { Canvases } from '@/filing/names';
import { EVENT_API_RESPONSE, EVENT_BUTTON_CLICKED, EVENT_CARD_CLICKED } from '@/names/events';
import type { Canvas, Component } from '@/workflow/types';
import { fundHit, query, results } from './fundSearch';
import { missingFunds } from './nodes';

/**
 * One sheet serves all the fund cards, so nothing in it names a fund; `clickedIndex` holds that
 * link. The search call gets this name as its last argument.
 */
const searchSheet = 'cgDoc.fundSearchSheet';
const hitList = 'cgDoc.fundResults';
/**
 * Goes both to `saveWithLoadingSheet` and to `loadingBottomSheet`; the two must agree, or the save
 * would address a sheet that is not on the canvas.
 */
const savingSheet = 'cgDoc.loadingSheet';
/** Store key: index of the fund whose ISIN the user is searching for. */
const clickedIndex = 'cgDoc.clickedIndex';
/**
 * Tests the field that "Submit" asks back as its `returnValue`. After a successful save the canvas
 * is just repainted; the toast, `forget` and the way back then come from the view that has this
 * condition. Without the repaint the user would stay on the form.
 */
const isFinished = equal(`${missingFunds}.status`, CapitalGainUploadScreenState.PARSE_SUCCESSFUL);

/**
 * Filled by the `Count` operation in the canvas context, which counts the entries of
 * `missingFunds`.
 */
const count = 'cgDoc.fundCount';
/**
 * The second test separates an empty list from a completed one. With a count of 0 and a successful
 * status this is false, so the toast branch runs alone and `forget` is not triggered twice.
 */
const isNothingMissing = all(equal(count, zero.name), not(isFinished));
const forget = call('ForgetUnfinishedReport', 'taskId');

/**
 * BOTH_REQUIRED satisfies either question. A fund in the state ISIN_REQUIRED gets the ISIN box
 * alone, one in FUND_TYPE_REQUIRED the picker alone, and one in BOTH_REQUIRED gets both.
 */
const isMissing = (state: string) =>
  any(equal(`${missingFunds}.fundState`, state), equal(`${missingFunds}.fundState`, 'BOTH_REQUIRED'));

/**
 * Looks like an input but only displays the ISIN; a tap opens the search. The index is stored and
 * the old query and hits are emptied before the sheet opens, so that it does not start with the
 * results for the previous fund.
 */
const isinBox: Component = {
  componentType: 'View',
  condition: [isMissing('ISIN_REQUIRED')],
  style: { gap: 4 },
  components: [
    text('Enter ISIN Code *', 'caption', { color: 'normal' }),
    {
      componentType: 'View',
      style: {
        flexDirection: 'row',
        alignItems: 'center',
        minHeight: 46,
        paddingHorizontal: 8,
        borderRadius: 4,
        backgroundColor: 'InputBg',
      },
      components: [
        text('FUN_ISIN', 'medium', {
          macros: [{ name: 'FUN_ISIN', dataKey: `${missingFunds}.isin` }],
          style: { flex: 1 },
        }),
        { componentType: 'Icon', iconName: 'search', size: 20 },
      ],
    },
  ],
  actions: [
    setData(clickedIndex, 'index'),
    // Clears the search for another fund.
    setData(query, ''),
    setData(results, []),
    toggleVisibility(hitList, false),
    trackAnalyticEvent({
      eventName: EVENT_BUTTON_CLICKED,
      label: 'Enter ISIN',
      storeFields: { header: `${missingFunds}.fundName` },
    }),
    toggleVisibility(searchSheet, true),
  ],
};

const fund: Component = {
  componentType: 'SimpleCard',
  components: [
    text('FUND_NAME', 'title', { macros: [{ name: 'FUND_NAME', dataKey: `${missingFunds}.fundName` }] }),
    isinBox,
    {
      componentType: 'Picker',
      name: `${missingFunds}.shareType`,
      condition: [isMissing('FUND_TYPE_REQUIRED')],
      title: 'Type of Mutual fund *',
      pickerType: 'DropDown',
      node: `${missingFunds}.shareType`,
      isNotGraphType: true,
      items: [
        { label: 'Mutual fund (Equity)', value: 'EQUITY_ORIENTED_MUTUAL_FUND' },
        { label: 'Mutual fund (Non Equity)', value: 'NON_EQUITY_ORIENTED_MUTUAL_FUND' },
      ],
      defaultValue: 'EQUITY_ORIENTED_MUTUAL_FUND',
      onChange: { updateContext: true },
    },
  ],
  actions: on('Render', { actionType: 'LoopedRender', iterationNode: missingFunds }),
};

/**
 * Starts hidden, and `isinBox` hides it again by name. The search field passes a copy with
 * `isHidden: false` to `SearchItrFund`, so that the list can appear once there is something to
 * show.
 */
const hits: Component = {
  componentType: 'View',
  name: hitList,
  isHidden: true,
  components: [
    ...searchMessages(results),
    fundHit([
      trackAnalyticEvent({
        eventName: EVENT_CARD_CLICKED,
        header: 'Search ISIN sheet',
        storeFields: { label: `${results}.fund_name` },
      }),
      call('SetSelectedIsinResult'),
    ]),
  ],
};

/**
 * "success" means that the mutation answered, not that the report is complete. If details are
 * still missing, one submit tracks "in-progress" and "success", and the user still sees the
 * failure toast.
 */
const track = (status: string) =>
  trackAnalyticEvent({
    eventName: EVENT_API_RESPONSE,
    label: 'Update P&L parse missing info',
    extraInfo: { status },
  });

/** The user adds the missing details of funds. The server then finishes reading the statement. */
export const missingFundDetails: Canvas = {
  componentType: 'Canvas',
  name: Canvases.cgDocAdditionalDetails,
  minSupportedVersion: 23,
  header: getSimpleHeader('Additional Details'),
  context: {
    queryArguments: ['jsonKey', 'taskId', 'reportFileType'].map((dataKey) => ({ lookup: 'PassedData', dataKey })),
    dataNodes: [`${missingFunds}.shareType`, `${missingFunds}.utilityFundName`],
    operations: [{ domain: 'List', operator: 'Count', listNode: missingFunds, resultKey: count }],
  },
  components: [
    {
      componentType: 'View',
      condition: [isFinished],
      components: [],
      actions: on('Render', makeAToast('Details saved successfully'), forget, goBackAction),
    },
    // The report was finished on the web site, or the server has deleted it.
    {
      componentType: 'View',
      condition: [isNothingMissing],
      components: [
        text('This report needs no more details. Please compare it with the sales in your return.', 'lightSubtitle'),
      ],
      actions: on('Render', forget),
    },
    { ...stickyButton('Done', [goBackAction]), condition: [isNothingMissing] },
    fund,
    {
      componentType: 'BottomSheet',
      name: searchSheet,
      isHidden: true,
      trackingData: { extraInfo: { label: 'Search ISIN sheet' } },
      heading: [text('Search ISIN', 'title')],
      content: [
        {
          componentType: 'Field',
          title: 'Enter Name / ISIN',
          node: query,
          isNotGraphType: true,
          actions: on('Change', call('SearchItrFund', query, results, { ...hits, isHidden: false }, searchSheet)),
        },
        hits,
      ],
    },
    loadingBottomSheet(savingSheet),
    {
      ...stickyButton('Submit', [
        track('in-progress'),
        ...saveWithLoadingSheet(savingSheet, {
          mutation: 'updateMissingFundInfo',
          record: missingFunds,
          isInList: false,
          returnValue: 'status',
          arguments: [
            ['reportFileType', 'PassedData'],
            ['taskId', 'PassedData'],
            ['jsonKey', 'PassedData'],
          ],
          onResult: [
            track('success'),
            ...when(isFinished, repaintCanvas),
            // Something is still missing.
            ...when(not(isFinished), saveFailedToast),
          ],
          onError: [track('fail'), ...saveActionOnError],
        }),
      ]),
      condition: [not(isNothingMissing)],
    },
  ],
};
