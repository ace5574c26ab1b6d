import { UNFINISHED_REPORTS } from '@/names/storageKeys';
import { storedValue } from '@/services/storedValue';
import { Context } from '@/workflow/stores';
import { names } from './names';

/**
 * A capital gains report that is not in the return yet, since details of some of its funds are missing. The ids by
 * which the server keeps it are stored only on the phone.
 */
export interface UnfinishedReport {
  taskId: unknown;
  jsonKey: unknown;
  reportFileType: unknown;
  fileName: string;
}

const stored = storedValue(UNFINISHED_REPORTS);

const show = (reports: UnfinishedReport[]) => Context.setGlobalContext(names.unfinishedReports, reports);
const shown = () => (Context.getData(names.unfinishedReports, 'GlobalData') ?? []) as UnfinishedReport[];

/** Updates the canvases at once, then the stored list. */
function change(reports: UnfinishedReport[]): void {
  show(reports);
  stored.write(JSON.stringify(reports)).catch(console.debug);
}

/** Replaces an earlier report with the same file name and type. Two brokers may use the same file name. */
export const keepReport = (added: UnfinishedReport): void => {
  const isSame = ({ fileName, reportFileType }: UnfinishedReport) =>
    fileName === added.fileName && reportFileType === added.reportFileType;
  change([...shown().filter((report) => !isSame(report)), added]);
};

/** Keeps a report that was read after the user had left the page, by the fields of its record. */
export const keepLeftReport = (fileName: string, taskId?: unknown, jsonKey?: unknown, reportFileType?: unknown): void =>
  keepReport({ taskId, jsonKey, reportFileType, fileName });

/** For a report that is finished, or that the user has discarded. */
export const forgetReport = (taskId: unknown): void => change(shown().filter((report) => report.taskId !== taskId));

/** After a start of the app: shows the stored reports on the canvases again. */
export async function restoreReports(): Promise<void> {
  const reports = await stored
    .read()
    .then((text) => JSON.parse(text ?? 'null'))
    .catch(() => null);
  if (Array.isArray(reports)) show(reports);
}
