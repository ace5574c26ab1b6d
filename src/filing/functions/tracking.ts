import { AppModule } from '@/names/enums';
import { EVENT_API_RESPONSE } from '@/names/events';
import { EventType, type TrackingData } from '@/names/tracking';
import { attribution } from '@/platform/attribution';
import { recordEvent, recordScreen } from '@/services/analytics';
import { dismissToasts, showToast } from '@/workflow/showToast';
import type { KestrilInstance, Key, Row } from '@/workflow/types';
import type { Call } from './call';

export const makeAToast = (text: string): void => showToast(text);
export const dismissToast = (text: string): void => dismissToasts([text]);

export interface FilingEvent {
  eventInfo: TrackingData;
  eventType?: EventType;
}

/** Adds each field whose key holds a value, read from the row that was used, and records the event. */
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
  MakeAToast: ({ runtime }: Call, text: string) => runtime.tell(text),
  TrackScreen: (_: Call, screen: string, previous?: string) => recordScreen(screen, previous, AppModule.Filing),
  TrackEvent: ({ runtime, component }: Call, event: FilingEvent, storeFields?: { [field: string]: Key }) =>
    trackEvent(runtime, event, storeFields, component.row),
  BranchEventLog: (_: Call, name: string) => attribution.logCustomEvent(name),

  /** One record for each section of the return that has errors. */
  trackFixErrors({ runtime }: Call, listKey: Key, texts: { [item: string]: string }) {
    const sections = runtime.getFromCanvasStore(listKey);
    for (const { item = '' } of Array.isArray(sections) ? (sections as FaultySection[]) : []) {
      const message = Object.hasOwn(texts, item) ? texts[item] : '';
      const extraInfo = { action: item, message, api: 'validationErrors' };
      recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo }, EventType.View, AppModule.Filing);
    }
  },
};
