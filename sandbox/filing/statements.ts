import { randomUUID } from 'node:crypto';
import { platforms } from '@/filing/canvases/gainsByStatement/platforms';
import { type Context, refusal, signedIn } from '../domain';
import { SANDBOX_PASSWORD } from '../people';
import { perPerson } from '../world';
import type { Sale } from './capitalGains';
import type { Stored } from './merging';
import { rupees } from './money';
import { changeReturn } from './mutations';
import type { TaxReturn } from './records';
import { type ReturnArgs, returnOf } from './returns';
import { putSaleOnce } from './sales';
import type { MissingFundInput, ShareInput, StatementStatus } from './schema.generated';

type Fund = Stored<MissingFundInput>;

interface Task {
  id: string;
  taxReturn: TaxReturn;
  fileName: string;
  company: string;
  password: string | null;
  /** How many more status queries find the task in progress. */
  waits: number;
  missing: Fund[];
  isDone: boolean;
}

const tasksOf = perPerson(() => new Map<string, Task>());

const fund = (fundName: string, fundState: Fund['fundState']): Fund => ({
  fundName,
  fundState,
  isin: null,
  shareType: null,
  utilityFundName: null,
});

const UNKNOWN_FUNDS: readonly Fund[] = [
  fund('BLUECHIP GROWTH REG', 'ISIN_REQUIRED'),
  fund('SHORT DURATION DIR', 'FUND_TYPE_REQUIRED'),
  fund('BALANCED ADV FUND G', 'BOTH_REQUIRED'),
];

/** The sales in the broker's statement of the year. */
export const SALES_ELSEWHERE: readonly ShareInput[] = [
  {
    shareType: 'LISTED_SECURITIES',
    descriptionOfAsset: 'Annapurna Foods',
    dateOfPurchase: '12/01/2021',
    dateOfSale: '06/09/2022',
    purchasePrice: '80000',
    totalSalePrice: '104000',
    transferExpenses: '400',
    isSttPaid: true,
  },
  {
    shareType: 'EQUITY_ORIENTED_MUTUAL_FUND',
    descriptionOfAsset: 'Mid Cap Fund',
    dateOfPurchase: '04/04/2022',
    dateOfSale: '15/12/2022',
    purchasePrice: '50000',
    totalSalePrice: '56500',
    transferExpenses: '0',
    isSttPaid: true,
  },
];

/** The sale of a fund that the user has completed. It costs as much as the known fund, but was sold on another day. */
const saleOf = ({ fundName, isin, shareType }: MissingFundInput): ShareInput => ({
  ...SALES_ELSEWHERE[1],
  dateOfSale: '16/12/2022',
  descriptionOfAsset: fundName,
  isinCode: isin,
  shareType: shareType ?? 'EQUITY_ORIENTED_MUTUAL_FUND',
});

/** Whether the user has typed this sale: it has the same dates and prices. */
const isTyped = ({ kind, record, importedAs }: Sale, read: ShareInput): boolean =>
  kind === 'share' &&
  !importedAs &&
  record.dateOfPurchase === read.dateOfPurchase &&
  record.dateOfSale === read.dateOfSale &&
  rupees(record.purchasePrice) === rupees(read.purchasePrice) &&
  rupees(record.totalSalePrice) === rupees(read.totalSalePrice);

export function importSales(taxReturn: TaxReturn, found = SALES_ELSEWHERE): void {
  const { sales } = taxReturn;
  for (const sale of found) {
    // A sale that the user has typed, or corrected after an earlier import, is not added again.
    if (sales.some(({ importedAs }) => importedAs?.descriptionOfAsset === sale.descriptionOfAsset)) continue;
    const existing = sales.find((one) => isTyped(one, sale)) ?? putSaleOnce(taxReturn, 'share', sale);
    existing.importedAs = sale;
    // A checkbox that the user has overlooked has no value.
    if (existing.kind === 'share') existing.record.isSttPaid ??= sale.isSttPaid ?? null;
  }
  taxReturn.hasBegun = true;
}

type Outcome = Pick<StatementStatus, 'status'> & Partial<StatementStatus>;

/** Words in the file's name that simulate a problem with it. */
const SIMULATED_PROBLEMS: readonly (readonly [
  word: string,
  outcome: Outcome,
  lasts?: (task: Task, ignorePan: boolean) => boolean,
])[] = [
  ['protected', { status: 'DOCUMENT_SERVICE_FAILURE' }, ({ password }) => password !== SANDBOX_PASSWORD],
  ['wrong-format', { status: 'UNKNOWN_DOCUMENT_TYPE_DOCUMENT_SERVICE' }],
  ['wrong-pan', { status: 'PAN_MISMATCH_OR_INVALID_PERIOD', error: 'The PAN of this report is not yours.' }],
  ['many-pans', { status: 'MULTIPLE_PANS', error: 'This report names more than one PAN.' }],
  [
    'missing-pan',
    { status: 'MISSING_PAN', error: 'This report names no PAN. Is it yours?' },
    (_task, ignorePan) => !ignorePan,
  ],
  ['unreadable', { status: 'INCORRECT_FILE' }],
  ['missing-isin', { status: 'PROMPT_FUND_TYPE_AND_ISIN_EXCEL' }, ({ missing }) => missing.length > 0],
];

const FAILED_ROWS = ['Row 7: the date of sale lies outside the year', 'Row 12: there is no purchase price'];

function finish(task: Task, sales = SALES_ELSEWHERE): Outcome {
  if (!task.isDone) importSales(task.taxReturn, sales);
  task.isDone = true;
  const failed = task.fileName.includes('failed-rows') ? FAILED_ROWS : null;
  return { status: 'PARSE_SUCCESSFUL', failedRowsErrors: failed, failedRowsCount: failed?.length ?? 0 };
}

function read(task: Task, ignorePan: boolean): Outcome {
  const trouble = SIMULATED_PROBLEMS.find(
    ([word, , lasts]) => task.fileName.includes(word) && (lasts?.(task, ignorePan) ?? true),
  );
  return trouble?.[1] ?? finish(task);
}

function statusOf(task: Task, ignorePan: boolean): StatementStatus {
  const isUnderWay = task.waits > 0;
  const hasFailed = task.fileName.includes('no-answer');
  task.waits -= 1;
  return {
    taskId: task.id,
    taskStatus: isUnderWay ? 'TASK_IN_PROGRESS' : hasFailed ? 'TASK_FAILED' : 'TASK_SUCCESS',
    error: null,
    failedRowsCount: 0,
    failedRowsErrors: null,
    jsonKey: `statements/${task.id}`,
    fileType: task.company,
    missingFundInfos: task.missing,
    ...(isUnderWay || hasFailed ? { status: null } : read(task, ignorePan)),
  };
}

interface Upload extends ReturnArgs {
  file: File;
  excelType?: string | null;
  password?: string | null;
}

type AboutTask = ReturnArgs & { taskId?: string | null };

const taskOf = (context: Context, { taskId }: AboutTask): Task | null =>
  tasksOf(signedIn(context), context.world).get(taskId ?? '') ?? null;

export const statementQueries = {
  capitalGainExcelParsingStatus: (
    _: unknown,
    args: AboutTask & { ignoreMissingPan?: boolean | null },
    context: Context,
  ) => {
    const task = taskOf(context, args);
    return task && statusOf(task, args.ignoreMissingPan === true);
  },
  capitalGainMissingFundInfos: (_: unknown, args: AboutTask, context: Context) => taskOf(context, args)?.missing ?? [],
};

export const statementMutations = {
  uploadFile: async (_: unknown, { file, excelType, password, ...which }: Upload, context: Context) => {
    if (excelType && !platforms.some(({ code }) => code === excelType)) throw refusal('No broker has this code.');
    const id = randomUUID();
    const fileName = file.name.toLowerCase();
    tasksOf(signedIn(context), context.world).set(id, {
      id,
      taxReturn: returnOf(context, which),
      fileName,
      company: excelType ?? 'TALLIX',
      password: password ?? null,
      waits: fileName.includes('slow') ? 2 : 0,
      missing: fileName.includes('missing-isin') ? UNKNOWN_FUNDS.map((unknown) => ({ ...unknown })) : [],
      isDone: false,
    });
    const statusQuery = 'capitalGainExcelParsingStatus';
    return { name: file.name, mimeType: file.type || null, taskId: id, statusQuery, error: null };
  },
  /** Completes the import when every fund has the missing information. */
  updateMissingFundInfo: changeReturn((_taxReturn, args: AboutTask & { funds: MissingFundInput[] }, context) => {
    const task = taskOf(context, args);
    if (!task) throw refusal('This report was not uploaded here.');
    const isKnown = ({ fundState, isin, shareType }: MissingFundInput) =>
      (fundState === 'FUND_TYPE_REQUIRED' || Boolean(isin)) && (fundState === 'ISIN_REQUIRED' || Boolean(shareType));
    if (!args.funds.every(isKnown)) return { status: 'MISSING_FUNDS_VALIDATION_FAILED' };
    task.missing = [];
    return { status: finish(task, args.funds.map(saleOf)).status };
  }),
};
