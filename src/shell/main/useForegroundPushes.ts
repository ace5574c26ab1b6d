import { useEffect } from 'react';
import { push } from '@/platform/push';
import { showNotification } from '../showNotification';

/** The system shows no push for an open app, so the app does. */
export function useForegroundPushes() {
  useEffect(() => push.onMessage(showNotification), []);
}
