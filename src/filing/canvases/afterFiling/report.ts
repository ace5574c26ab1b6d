import { call } from '@/filing/blocks/actions';
import { season } from '@/filing/season';
import type { Action } from '@/workflow/types';

/** Name of the download button. `DownloadWordReport` gives it its label back. */
export const REPORT_BUTTON = 'word-report-cta';

/** Downloads the computation of this season's return as a PDF. For the button named `REPORT_BUTTON`. */
export const downloadReport = (waiting: string): Action[] => [
  { actionType: 'UpdateButtonProp', componentName: REPORT_BUTTON, fieldName: 'Disabled', value: true },
  { actionType: 'UpdateButtonProp', componentName: REPORT_BUTTON, fieldName: 'Label', value: waiting },
  call('DownloadWordReport', season.path, 'Download Report', 'CompleteReportVontra', 'pdf', REPORT_BUTTON),
];
