import { PENNYDROP_BANK_STATUS } from '@/names/constants';
import { EVENT_API_RESPONSE } from '@/names/events';
import { recordEvent } from '@/services/analytics';

const record = (extraInfo: object) =>
  recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { api: 'Penny drop', ...extraInfo } });

export const recordCheckStart = () => record({ status: 'initiated' });

export const recordCheckResult = (status: string) =>
  record(
    status === PENNYDROP_BANK_STATUS.ACCOUNT_ACTIVE ? { status: 'success' } : { status: 'fail', failureReason: status },
  );
