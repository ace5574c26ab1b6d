import { createEventBus } from '@/services/eventBus';

/** By what the return was changed. */
type By = 'page' | 'document';

/** The return was changed by something that nobody waits for on its own page any more: what is on view may be older. */
export const lateChange = createEventBus<By>();
