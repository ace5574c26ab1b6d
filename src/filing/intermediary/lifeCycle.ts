import { type ItrTrackStep, TrackStatus } from '@/filing/enums';
import { MONTH_TEXT_MAP } from '@/services/dates';
import type { FiledReturn } from './types';

type StepName = keyof typeof ItrTrackStep;
type Status = keyof typeof TrackStatus;

interface StepCodes {
  step: StepName;
  successCodes: string[];
  inProgressCodes: string[];
  notInitiatedCodes: string[];
  errorCodes: string[];
}

/** The tax office's activity codes and what they mean for the steps of a return. The canvas provides them. */
export interface LifeCycleConfig {
  /** One code may count for several steps. */
  configCodes: StepCodes[];
  errorCodeMsgMap: { [code: string]: string };
}

export interface LifeCycleMilestone {
  status: Status;
  step: StepName;
  title: string;
  /** The canvas hides what is `NOTHING`. */
  subtitle: string;
  description: string;
  actionAvailable?: boolean;
  actionLabel?: string;
  actionTarget?: string;
  isLast?: boolean;
}

export interface LifeCycleFiling {
  title: string;
  subtitle: string;
  ackDate: string;
  ackNumber: string;
  type: string;
  mileStones: LifeCycleMilestone[];
  isLast?: boolean;
}

type Activity = FiledReturn['itrPanDetlList'][number];

const NOTHING = '--null';
const REFUND_DETERMINED = '62';
const HANDED_OVER = 'Your job is done! Let ITD take it further';
const ALL_DONE = 'Sit back & Relax now! All the stages are completed successfully';

/** Does not use `Date`, since a time zone could shift the day. */
function dateText(text: string): string {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(text) ?? [];
  const name = MONTH_TEXT_MAP[Number(month)];
  if (!name) throw new Error('A date of the tax office is not readable');
  return `${day} ${name.slice(0, 3)}, ${year}`;
}

interface StepEvent {
  status: Status;
  filing: FiledReturn;
  activity: Activity;
  /** It is the latest activity of the return. */
  isNewest: boolean;
  /** It belongs to the latest filing, the only one that offers actions. */
  isNewestFiling: boolean;
  /** Message for a failed step. */
  explanation: string;
}

type StepTexts = Omit<LifeCycleMilestone, 'status' | 'step' | 'isLast'>;

const action = (isAvailable: boolean, actionLabel: string, actionTarget: string) =>
  isAvailable ? { actionAvailable: true, actionLabel, actionTarget } : { actionAvailable: false };

const stepTexts: Record<StepName, (event: StepEvent) => StepTexts> = {
  EFILE({ status, filing, activity, isNewestFiling, explanation }) {
    const description = { SUCCESS: `Acknowledgement Number:\n${filing.ackNum}`, FAILED: explanation };
    return {
      title: filing.filingTypeCd === 'R' ? 'Revised e-Filing' : 'ITR e-Filed',
      subtitle: dateText(activity.activityDt),
      description: description[status as keyof typeof description] ?? NOTHING,
      ...action(status === 'SUCCESS' && isNewestFiling, 'Download Report', 'download-efile-report'),
    };
  },

  EVERIFY({ status, activity, isNewest, isNewestFiling, explanation }) {
    if (status === 'NOT_INITIATED') {
      return {
        title: 'e-Verification',
        subtitle: NOTHING,
        description:
          'If you have e-Filed on or before 31st July 2022, you must e-Verify within 120 days. If e-Filed after 31st July 2022, you must e-Verify within 30 days.',
        ...action(isNewestFiling, 'e-Verify Now', 'e-verify'),
      };
    }
    const description = { SUCCESS: isNewest ? HANDED_OVER : NOTHING, FAILED: explanation, IN_PROGRESS: NOTHING };
    return {
      title: status === 'SUCCESS' ? 'e-Verification Successful' : 'e-Verification',
      subtitle: dateText(activity.activityDt),
      description: description[status],
      actionAvailable: false,
    };
  },

  RETURNS({ status, activity, explanation }) {
    switch (status) {
      case 'NOT_INITIATED':
        return {
          title: 'Return Status Awaited',
          subtitle: NOTHING,
          description: HANDED_OVER,
          actionAvailable: false,
        };
      case 'SUCCESS':
        return {
          title: 'Return Processed',
          subtitle: dateText(activity.activityDt),
          description: activity.itrActivityCd === REFUND_DETERMINED ? NOTHING : ALL_DONE,
          actionAvailable: false,
        };
      case 'IN_PROGRESS':
        return {
          title: 'Return in Progress',
          subtitle: NOTHING,
          description:
            'Income Tax Dept. usually takes 30-45 days from the e-verification date to process the Income Tax returns.',
          ...action(true, 'Learn More', 'learn-more-returns'),
        };
      case 'FAILED':
        return {
          title: 'Return Processing',
          subtitle: NOTHING,
          description: explanation,
          actionAvailable: false,
        };
    }
  },

  REFUND({ status, activity, explanation }) {
    const texts: Record<Status, StepTexts> = {
      NOT_INITIATED: {
        title: 'Refund Processing',
        subtitle: NOTHING,
        description: 'Refund to be processed by IT department.',
      },
      SUCCESS: { title: 'Refund Successful', subtitle: dateText(activity.activityDt), description: ALL_DONE },
      IN_PROGRESS: {
        title: 'Refund in Progress',
        subtitle: NOTHING,
        description: 'Your refund is being processed by the Bank',
      },
      FAILED: { title: 'Refund failed', subtitle: NOTHING, description: explanation },
    };
    return texts[status];
  },
};

function statusOf(code: string, codes: StepCodes): Status | null {
  if (codes.successCodes.includes(code)) return TrackStatus.SUCCESS;
  if (codes.inProgressCodes.includes(code)) return TrackStatus.IN_PROGRESS;
  if (codes.notInitiatedCodes.includes(code)) return TrackStatus.NOT_INITIATED;
  return codes.errorCodes.includes(code) ? TrackStatus.FAILED : null;
}

function milestones(filing: FiledReturn, config: LifeCycleConfig, isNewestFiling: boolean): LifeCycleMilestone[] {
  const bySteps = new Map<StepName, LifeCycleMilestone>();
  const [newest] = filing.itrPanDetlList;
  for (const activity of [...filing.itrPanDetlList].reverse()) {
    const { itrActivityCd: code, statusDesc } = activity;
    const message = Object.hasOwn(config.errorCodeMsgMap, code) ? config.errorCodeMsgMap[code] : statusDesc;
    const explanation = message || 'Unable to fetch status';
    for (const codes of config.configCodes) {
      const status = statusOf(code, codes);
      if (!status || !Object.hasOwn(stepTexts, codes.step)) continue;
      const event = { status, filing, activity, isNewest: activity === newest, isNewestFiling, explanation };
      bySteps.set(codes.step, { status, step: codes.step, ...stepTexts[codes.step](event) });
    }
  }
  return markLast([...bySteps.values()]);
}

const markLast = <T>(all: T[]): T[] =>
  all.map((each, at) => (at === all.length - 1 ? { ...each, isLast: true } : each));

/** Formats the filings for the canvas, newest first. Throws if a date is not readable. */
export function formatFilings(filings: FiledReturn[], config: LifeCycleConfig): LifeCycleFiling[] {
  // "2021-12-28 19:55:23.49": sorting these texts sorts by time. A filing without a time comes last.
  const submitted = ({ submitTmstmp }: FiledReturn) => submitTmstmp ?? '';
  const sorted = [...filings].sort((a, b) => (submitted(a) < submitted(b) ? 1 : submitted(a) > submitted(b) ? -1 : 0));
  return markLast(
    sorted.map((filing, at): LifeCycleFiling => {
      const ackDate = dateText(filing.ackDt);
      return {
        title: filing.filingTypeCd === 'R' ? 'Revised Filing' : 'Original Filing',
        subtitle: `Filed on ${ackDate}`,
        ackDate,
        ackNumber: filing.ackNum,
        type: filing.filingTypeCd,
        mileStones: milestones(filing, config, at === 0),
      };
    }),
  );
}
