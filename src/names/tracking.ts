import { names } from './names';

/** Kinds of interaction. */
export const EventType = names('Press', 'View', 'LongPress', 'Focus', 'Swipe');
export type EventType = keyof typeof EventType;

/** One analytics event as a control or a screen hands it over. */
export interface TrackingData {
  /** One of the fixed texts of `names/events`; a touchable records nothing without it. */
  eventName?: string;
  /** Properties of the event. A member `action` replaces the event's name in the funnel's action. */
  extraInfo?: Record<string, unknown>;
  metadata?: Record<string, unknown>;
  /** Properties for the funnel only. */
  metabaseData?: Record<string, unknown>;
}
