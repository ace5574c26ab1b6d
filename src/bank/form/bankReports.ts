import type { Lookup } from '@/app/forms/useLookup';
import { AppModule } from '@/names/enums';
import { EVENT_API_ERROR, EVENT_API_RESPONSE, EVENT_NO_RESULT } from '@/names/events';
import { EventType } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import type { Branch } from '@/services/places';

/** Reports the result of looking up a branch by its IFSC. */
export function recordIfscLookup(lookup: Lookup<Branch>, ifsc: string, extras: object = {}): void {
  if (lookup.is === 'found') {
    recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { success: true, query: 'IFSC Code Search' } });
  } else if (lookup.is === 'unknown') {
    const metadata = { userEnteredCode: ifsc, ...extras };
    const event = { eventName: EVENT_NO_RESULT, extraInfo: { query: 'IFSC Code' }, metadata };
    recordEvent(event, EventType.Press, AppModule.General);
  } else if (lookup.is === 'failed') {
    const extraInfo = { messgae: 'Failed to search IFSC code', IFSC: ifsc, ...extras };
    recordEvent({ eventName: EVENT_API_ERROR, extraInfo });
  }
}
