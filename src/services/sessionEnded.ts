import { createEventBus } from './eventBus';

/**
 * A server no longer knows the session that a request was sent with. Whoever talks to a server of the maker says so
 * here; the app signs out, unless another session has begun meanwhile.
 */
export const SessionEndedEvent = createEventBus<string>();
