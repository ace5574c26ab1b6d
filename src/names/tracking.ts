import { names } from './names';

/** Kinds of interaction. */
export const EventType = names('Press', 'View', 'LongPress', 'Focus', 'Swipe');
export type EventType = keyof typeof EventType;

/** An analytics event as a control or a screen passes it on. */
export interface TrackingData {
  /** One of the fixed texts of `names/events`; a touchable records nothing without it. */
  eventName?: string;
  /** Properties of the event. A property `action` replaces the event's name as the action in the funnel. */
  extraInfo?: Record<string, unknown>;
  metadata?: Record<string, unknown>;
  /** Properties for the funnel only. */
  metabaseData?: Record<string, unknown>;
}
