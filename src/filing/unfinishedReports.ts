import { UNFINISHED_REPORTS } from '@/names/storageKeys';
import { storedValue } from '@/services/storedValue';
import { Context } from '@/workflow/stores';
import { names } from './names';

/**
 * A capital gains report whose sales are not in the return yet, since some of its funds lack details. Only the phone knows
 * by which numbers the server has kept it.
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

/** The canvases know it at once, the phone a moment later. */
function change(reports: UnfinishedReport[]): void {
  show(reports);
  stored.write(JSON.stringify(reports)).catch(console.debug);
}

/** The same file once more takes the place of the former one. Two brokers may name theirs alike. */
export const keepReport = (added: UnfinishedReport): void => {
  const isSame = ({ fileName, reportFileType }: UnfinishedReport) =>
    fileName === added.fileName && reportFileType === added.reportFileType;
  change([...shown().filter((report) => !isSame(report)), added]);
};

/** One that was read once the user had left, by what its record says. */
export const keepLeftReport = (fileName: string, taskId?: unknown, jsonKey?: unknown, reportFileType?: unknown): void =>
  keepReport({ taskId, jsonKey, reportFileType, fileName });

/** It is finished, or not wanted any more. */
export const forgetReport = (taskId: unknown): void => change(shown().filter((report) => report.taskId !== taskId));

/** After a start the canvases know nothing yet. */
export async function restoreReports(): Promise<void> {
  const reports = await stored
    .read()
    .then((text) => JSON.parse(text ?? 'null'))
    .catch(() => null);
  if (Array.isArray(reports)) show(reports);
}
