import { EVENT_BOTTOM_SHEET_STATE_CHANGE } from '@/names/events';
import { onNativeEvent, PhoneLockAuthenticationModule } from '@/platform/nativeModules';
import { recordEvent } from '@/services/analytics';

/** A second tap may come before the prompt covers the button. The phone takes another one for the end of the first. */
let prompt: Promise<'unlocked' | 'refused'> | undefined;

/** Asks for the phone's own unlocking. "noLock": there is none to ask for. Fails where that can't be told. */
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
