import { createEventBus } from '@/services/eventBus';

/** What has changed the return. */
type By = 'page' | 'document';

/** The return was changed by a request whose page the user has left. The visible page refreshes itself. */
export const lateChange = createEventBus<By>();
