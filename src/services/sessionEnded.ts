import { createEventBus } from './eventBus';

/**
 * Raised with the session id when one of the maker's servers no longer knows the session that a request was sent with.
 * Every piece that sends requests to these servers raises it. The app then signs out, unless another session has begun
 * meanwhile.
 */
export const SessionEndedEvent = createEventBus<string>();
