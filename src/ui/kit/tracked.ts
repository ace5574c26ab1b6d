import type { TrackingData } from '@/names/tracking';

/** The event of a control: its own fields first, and the caller's fields of the same name win. */
export const tracked = (
  eventName: string,
  ownFields: Record<string, unknown>,
  trackingData?: TrackingData,
): TrackingData => ({ eventName, extraInfo: { ...ownFields, ...trackingData?.extraInfo } });
