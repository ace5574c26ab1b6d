import type { TrackingData } from '@/names/tracking';

/** The tracking data of a control's event. The caller's fields override the control's own. */
export const tracked = (
  eventName: string,
  ownFields: Record<string, unknown>,
  trackingData?: TrackingData,
): TrackingData => ({ eventName, extraInfo: { ...ownFields, ...trackingData?.extraInfo } });
