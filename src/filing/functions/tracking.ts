import { AppModule } from '@/names/enums';
import { EVENT_API_RESPONSE } from '@/names/events';
import { EventType, type TrackingData } from '@/names/tracking';
import { attribution } from '@/platform/attribution';
import { recordEvent, recordScreen } from '@/services/analytics';
import { showToast } from '@/workflow/showToast';
import type { KestrilInstance, Key, Row } from '@/workflow/types';
import type { Call } from './call';

export const makeAToast = (text: string, about?: unknown): void => showToast(text, { about });

export interface FilingEvent {
  eventInfo: TrackingData;
  eventType?: EventType;
}

/** Records the event, with each of `storeFields` whose key holds a value. `row`: the row that the user tapped. */
export function trackEvent(
  runtime: KestrilInstance,
  { eventInfo, eventType }: FilingEvent,
  storeFields: { [field: string]: Key } = {},
  row?: Row,
): void {
  const held = Object.entries(storeFields)
    .map(([field, key]) => [field, runtime.getFromCanvasStore(key, row)] as const)
    .filter(([, value]) => value !== undefined && value !== null && value !== '');
  const extraInfo = { ...eventInfo.extraInfo, ...Object.fromEntries(held) };
  recordEvent({ ...eventInfo, extraInfo }, eventType, AppModule.Filing);
}

interface FaultySection {
  item?: string;
}

export const tracking = {
  MakeAToast: ({ runtime }: Call, text: string, about?: unknown) => runtime.tell(text, about),
  TrackScreen: (_: Call, screen: string, previous?: string) => recordScreen(screen, previous, AppModule.Filing),
  TrackEvent: ({ runtime, component }: Call, event: FilingEvent, storeFields?: { [field: string]: Key }) =>
    trackEvent(runtime, event, storeFields, component.row),
  BranchEventLog: (_: Call, name: string) => attribution.logCustomEvent(name),

  /** Records one event for each section of the return that has errors. */
  trackFixErrors({ runtime }: Call, listKey: Key, texts: { [item: string]: string }) {
    const sections = runtime.getFromCanvasStore(listKey);
    for (const { item = '' } of Array.isArray(sections) ? (sections as FaultySection[]) : []) {
      const message = Object.hasOwn(texts, item) ? texts[item] : '';
      const extraInfo = { action: item, message, api: 'validationErrors' };
      recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo }, EventType.View, AppModule.Filing);
    }
  },
};
