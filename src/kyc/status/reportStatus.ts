import { EVENT_API_ERROR, EVENT_API_RESPONSE } from '@/names/events';
import { recordEvent } from '@/services/analytics';

/** Both versions of the status screen report under this name. */
const api = 'GetPendingActionsAndKycStatus';

export function reportStatus(error: Error | undefined, answer: { status?: string | null } | undefined): void {
  if (error) recordEvent({ eventName: EVENT_API_ERROR, extraInfo: { api, message: error.message } });
  else if (answer) recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { api, status: answer.status } });
}
