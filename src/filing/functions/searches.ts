import { foundNothing, searchFailed } from '@/filing/blocks/search';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { EventType } from '@/names/tracking';
import { logError } from '@/services/errors';
import { algoliaEmployerIndex, algoliaIFSCIndex, algoliaItrIsinIndex } from '@/services/search';
import { pause } from '@/services/sessionSpan';
import { getComponentSignature, setComponentSignature } from '@/workflow/components';
import type { Component, KestrilInstance, Key, SheetComponent } from '@/workflow/types';
import { type Call, type Row, readText, tappedRow } from './call';
import { trackEvent } from './tracking';

const SALARY = 'user.baseEntity.baseTaxRecord.salarySection.salary';
const BANK_ACCOUNT = 'user.baseEntity.bankAccountSection.bankAccount';
const MISSING_FUNDS = 'user.baseEntity.capitalGainMissingFundInfos';

const WAIT_IFSC_MS = 400;
const WAIT_FUNDS_MS = 500;
const MOST_FUNDS = 20;
const SEARCH_AGAIN_MS = 5000;

const withoutHighlights = { attributesToHighlight: [] };

/**
 * Searches for the typed text. Resolves with no hits for an empty text, and with null if the text has changed
 * meanwhile. A failed search shows a message and is repeated while the text stays the same.
 */
async function newestHits(
  runtime: KestrilInstance,
  input: Key,
  results: Key,
  search: (text: string) => Promise<Row[]>,
  show = () => runtime.paintBelowSheets(),
): Promise<Row[] | null> {
  // Keyboards add a space after a word, which the field trims when the user leaves it.
  const typed = () => readText(runtime, input).trim();
  const text = typed();
  const isUnchanged = () => runtime.isCurrent && typed() === text;
  while (isUnchanged()) {
    const rows = text ? await search(text).catch(() => null) : [];
    if (!isUnchanged()) return null;
    runtime.setToCanvasStore(searchFailed(results), !rows);
    if (rows) return rows;
    runtime.setToCanvasStore(foundNothing(results), false);
    show();
    await pause(SEARCH_AGAIN_MS);
  }
  return null;
}

async function listHits(runtime: KestrilInstance, input: Key, results: Key, search: (text: string) => Promise<Row[]>) {
  const rows = await newestHits(runtime, input, results, search);
  if (!rows) return;
  const isWithoutHit = rows.length === 0 && readText(runtime, input).trim() !== '';
  // Without a hit the old list stays, since the last letter was probably a typo.
  if (!isWithoutHit) runtime.setToCanvasStore(results, rows);
  runtime.setToCanvasStore(foundNothing(results), isWithoutHit);
  runtime.paintBelowSheets();
}

/** Debounce: runs the latest call once the user stops typing. */
function afterPause(wait: number): (run: () => Promise<void>) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (run) => {
    clearTimeout(timer);
    timer = setTimeout(() => run().catch((error) => logError(error, { message: 'filing search' })), wait);
  };
}

const afterIfscPause = afterPause(WAIT_IFSC_MS);
const afterFundPause = afterPause(WAIT_FUNDS_MS);

async function employersNamed(company: string): Promise<Row[]> {
  const { hits } = await algoliaEmployerIndex.search(company, {
    ...withoutHighlights,
    restrictSearchableAttributes: ['company'],
    attributesToRetrieve: ['company', 'tans', 'address', 'pincode'],
  });
  // A company may deduct tax under several numbers: the user picks the one on their payslip. It may also have none.
  return hits.flatMap(({ company, tans, address }) =>
    [tans?.length ? tans : null].flat().map((tan) => ({ company, tans: tan, address })),
  );
}

async function branchesLike(text: string): Promise<Row[]> {
  const { hits } = await algoliaIFSCIndex.search(text, {
    ...withoutHighlights,
    restrictSearchableAttributes: ['BANK', 'BRANCH', 'ADDRESS', 'IFSC'],
  });
  return hits.map(({ IFSC, BANK, BRANCH, ADDRESS }) => ({ ifsc: IFSC, bank: BANK, branch: BRANCH, address: ADDRESS }));
}

async function fundsLike(text: string): Promise<Row[]> {
  const { hits } = await algoliaItrIsinIndex.search(text, { ...withoutHighlights, hitsPerPage: MOST_FUNDS });
  return hits.map(({ isin, fund_name, objectID }) => ({ isin, fund_name, objectID }));
}

/** Repaints the list of hits below the search field of an open sheet. */
function showInSheet(runtime: KestrilInstance, sheetName: string, list: Component): void {
  const copy = runtime.getCopyOfCanvas();
  const sheet = getComponentSignature(copy, sheetName) as SheetComponent | undefined;
  const painted = runtime.paint(list);
  if (!sheet || !painted) return;
  const [field, , ...rest] = sheet.content;
  setComponentSignature(copy, sheetName, {
    ...sheet,
    content: [...(field ? [field] : []), { ...painted, isHidden: false }, ...rest],
  });
  runtime.showCanvas(copy);
}

export const searches = {
  EmployerSearch: ({ runtime }: Call, [input, results]: [Key, Key]) =>
    listHits(runtime, input, results, employersNamed),

  SetEmployerInfo(call: Call) {
    const row = tappedRow(call);
    if (!row) return;
    // Counts as typed, and is then also saved if it is empty: the TAN of the former employer must not stay.
    const fill = call.runtime.filler();
    fill(`${SALARY}.nameOfEmployer`, row.company);
    fill(`${SALARY}.tanOfEmployer`, row.tans);
  },

  IfscSearch: ({ runtime }: Call, [input, results]: [Key, Key]) =>
    afterIfscPause(() => listHits(runtime, input, results, branchesLike)),

  SetIfscBankInfo(call: Call) {
    const row = tappedRow(call);
    if (!row) return;
    const { ifsc, bank } = row;
    call.runtime.setToCanvasStore(`${BANK_ACCOUNT}.iFSCCode`, ifsc);
    call.runtime.setToCanvasStore(`${BANK_ACCOUNT}.nameOfBank`, bank);
    const eventInfo = { eventName: EVENT_CARD_CLICKED, extraInfo: { label: 'ifscBankInfoCard', ifsc, bank } };
    trackEvent(call.runtime, { eventInfo, eventType: EventType.Press });
  },

  SearchItrFund: ({ runtime }: Call, query: Key, results: Key, list?: Component, sheet?: string) =>
    afterFundPause(async () => {
      const show = () => (list && sheet ? showInSheet(runtime, sheet, list) : runtime.paintBelowSheets());
      const rows = await newestHits(runtime, query, results, fundsLike, show);
      if (!rows) return;
      runtime.setToCanvasStore(results, rows);
      runtime.setToCanvasStore(foundNothing(results), rows.length === 0 && readText(runtime, query).trim() !== '');
      show();
    }),

  /** Gives the unidentified fund of a statement the ISIN and the name of the tapped hit. */
  SetSelectedIsinResult(call: Call) {
    const row = tappedRow(call);
    const index = call.runtime.getFromCanvasStore('cgDoc.clickedIndex');
    if (!row || index === undefined || index === null) return;
    call.runtime.setToCanvasStore(`${MISSING_FUNDS}.${index}.isin`, row.isin);
    call.runtime.setToCanvasStore(`${MISSING_FUNDS}.${index}.utilityFundName`, row.fund_name);
    call.runtime.rePaintCanvas();
  },
};
