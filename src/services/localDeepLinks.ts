import { createEventBus } from './eventBus';

/** Asks the Main screen to open a link, from a card or a result screen. Main listens while it is open. */
export const LocalDeepLinksEvent = createEventBus<{ deepLink: string }>();
