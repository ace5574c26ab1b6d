import type { RouteName } from '@/names/routes';
import { createEventBus } from '@/services/eventBus';

/** Tells the tabs of the main screen whether they are visible: tab 0 is Home, tab 3 the dashboard. */
export const ScreenInFocusEvent = createEventBus<{ screenName: RouteName; isFocused: boolean; tabIndex: number }>();
