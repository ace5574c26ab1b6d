import { EVENT_BOTTOM_SHEET_STATE_CHANGE } from '@/names/events';
import { onNativeEvent, PhoneLockAuthenticationModule } from '@/platform/nativeModules';
import { recordEvent } from '@/services/analytics';

/**
 * The open prompt. A second tap may come before it covers the button, and must not open another one: Android refuses
 * that, which would look like the result of the first.
 */
let prompt: Promise<'unlocked' | 'refused'> | undefined;

/** Asks the user to unlock the phone. "noLock": the phone has no lock. Rejects if that can't be found out. */
export async function unlockPhone(): Promise<'unlocked' | 'refused' | 'noLock'> {
  if (!(await PhoneLockAuthenticationModule.checkIfDeviceIsSecure())) return 'noLock';
  prompt ??= new Promise<'unlocked' | 'refused'>((resolve) => {
    const stop = onNativeEvent('onAuthenticatedResult', ({ isPopUpShown, isAuthenticated }) => {
      const extraInfo = { label: 'Unlock App', state: isPopUpShown, value: isAuthenticated };
      recordEvent({ eventName: EVENT_BOTTOM_SHEET_STATE_CHANGE, extraInfo });
      if (isPopUpShown) return;
      stop();
      resolve(isAuthenticated ? 'unlocked' : 'refused');
    });
    PhoneLockAuthenticationModule.authenticateApp();
  }).finally(() => {
    prompt = undefined;
  });
  return prompt;
}
