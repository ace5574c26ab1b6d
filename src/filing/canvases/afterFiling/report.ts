import { call } from '@/filing/blocks/actions';
import { season } from '@/filing/season';
import type { Action } from '@/workflow/types';

/** The function that downloads gives this button its label back. */
export const REPORT_BUTTON = 'word-report-cta';

/** The computation of this season's return as a PDF, from the button that carries its name. */
export const downloadReport = (waiting: string): Action[] => [
  { actionType: 'UpdateButtonProp', componentName: REPORT_BUTTON, fieldName: 'Disabled', value: true },
  { actionType: 'UpdateButtonProp', componentName: REPORT_BUTTON, fieldName: 'Label', value: waiting },
  call('DownloadWordReport', season.path, 'Download Report', 'CompleteReportVontra', 'pdf', REPORT_BUTTON),
];
