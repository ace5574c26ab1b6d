import type { CurrentKycStatus, KycTrackerStep, SimplifiedKycTrackStatus } from '@/names/schemaEnums';
import { getDateAndAbbreviatedMonthStr } from '@/services/dates';
import type { KycCase } from './kyc';

interface MileStone {
  step: KycTrackerStep;
  status: SimplifiedKycTrackStatus;
  title: string;
  subTitle: string | null;
  description: string | null;
}

const STEPS = [
  { step: 'UPLOAD_DOCS', title: 'Documents uploaded' },
  { step: 'OPS_VERFIFICATION', title: 'Checked by our team', refused: 'Some documents could not be read.' },
  {
    step: 'KRA_VERIFICATION',
    title: 'With the KYC agency',
    refusedTitle: 'Refused by the KYC agency',
    refused: 'The address on your proof could not be read.',
    waits: 'The agency compares your documents with your PAN.',
  },
  { step: 'KYC_APPROVAL', title: 'KYC approved' },
] as const satisfies readonly { step: KycTrackerStep; title: string; [text: string]: string }[];

/** The number of completed steps, and the status of the next one. */
const STANDS: Record<CurrentKycStatus, [done: number, next: SimplifiedKycTrackStatus]> = {
  NOT_AVAILABLE: [0, 'NOT_INITIATED'],
  DOCUMENT_UPLOAD_PENDING: [0, 'NOT_INITIATED'],
  DOCUMENT_UPLOADED: [1, 'PROCESSING'],
  DOCUMENT_INCOMPLETE_MARKED_BY_SUPPORT_TEAM: [1, 'FAIL'],
  VERIFIED_BY_SUPPORT_TEAM: [2, 'PROCESSING'],
  UNDER_PROCESS_ON_KRA: [2, 'PROCESSING'],
  ACTION_REQUIRED_ON_KRA: [2, 'FAIL'],
  APPROVED_BY_KRA: [4, 'SUCCESS'],
  ALREADY_VERIFIED: [4, 'SUCCESS'],
};

const HEADINGS: Record<SimplifiedKycTrackStatus, [title: string, subTitle: string]> = {
  NOT_INITIATED: ['Your KYC has not begun', 'Upload your documents to begin.'],
  PROCESSING: ['Your documents are under review', 'This takes 1-2 business days.'],
  SUCCESS: ['Your KYC is complete', 'You can invest without limits.'],
  FAIL: ['Your documents need a second look', 'Upload them again to go on.'],
};

/** The steps of a KYC case, as the app shows them. */
export function trackingOf({ status, documentsSentAt }: KycCase) {
  const [done, next] = STANDS[status];
  const [title, subTitle] = HEADINGS[next];
  const mileStones = STEPS.map((texts, index): MileStone => {
    const state = index < done ? 'SUCCESS' : index === done ? next : 'NOT_INITIATED';
    const isRefused = state === 'FAIL';
    return {
      step: texts.step,
      status: state,
      title: (isRefused && 'refusedTitle' in texts && texts.refusedTitle) || texts.title,
      subTitle: index === 0 && done > 0 && documentsSentAt ? getDateAndAbbreviatedMonthStr(documentsSentAt) : null,
      description:
        (isRefused && 'refused' in texts && texts.refused) ||
        (state === 'PROCESSING' && 'waits' in texts && texts.waits) ||
        null,
    };
  });
  return { overallStatus: next, title, subTitle, reupload: next === 'FAIL', mileStones };
}
