import { names } from '@/filing/names';
import { forgetReport, keepLeftReport, keepReport } from '@/filing/unfinishedReports';
import type { Key } from '@/workflow/types';
import { type Call, readText } from './call';

export const unfinishedReports = {
  /** Keeps the report whose missing details the user is about to enter. */
  KeepUnfinishedReport({ runtime }: Call, fileName: Key) {
    const [taskId, jsonKey, reportFileType] = ['taskId', 'jsonKey', 'reportFileType'].map((key) =>
      runtime.getFromPassStore(key),
    );
    keepReport({ taskId, jsonKey, reportFileType, fileName: readText(runtime, fileName) });
  },

  KeepLeftReport: (_: Call, ...read: Parameters<typeof keepLeftReport>) => keepLeftReport(...read),

  /** Removes the report of the tapped card, or else the one with the passed id. */
  ForgetUnfinishedReport({ runtime, component: { row } }: Call, taskId: Key) {
    forgetReport(row ? runtime.getData(`${row.path}.${taskId}`, 'GlobalData') : runtime.getFromPassStore(taskId));
    if (row?.iterationNode === names.unfinishedReports) runtime.paintBelowSheets();
  },
};
