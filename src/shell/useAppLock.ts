import { useEffect, useState } from 'react';
import { ProfileSettingsUtils } from '@/account/profileSettings';
import { EVENT_BOTTOM_SHEET_STATE_CHANGE } from '@/names/events';
import { appState } from '@/platform/appState';
import { backButton } from '@/platform/backButton';
import { onNativeEvent, PhoneLockAuthenticationModule, VontraSplashScreen } from '@/platform/nativeModules';
import { recordEvent } from '@/services/analytics';
import { logError } from '@/services/errors';
import { isAndroid } from '@/services/platformChecks';

/** True if it can't be read: an unneeded prompt is better than an unprotected app. */
async function isLockWanted(): Promise<boolean> {
  try {
    if (!(await PhoneLockAuthenticationModule.checkIfDeviceIsSecure())) return false;
    return await ProfileSettingsUtils.getIsAppLockEnabled();
  } catch (error) {
    logError(error, { message: 'app lock' });
    return true;
  }
}

/**
 * Asks the user to unlock the app with the device's own lock. If they refuse, the app closes. If they leave the app
 * while the prompt is open, they are asked again on their return. Only the prompt's own result ends it, and not a
 * return to the app: older phones show the prompt on a page that covers the app.
 */
function watchLock(onUnlocked: () => void): () => void {
  let isAsking = false;
  let hasLeft = false;
  const prompt = () => {
    if (isAsking || !appState.isInFront()) return;
    isAsking = true;
    hasLeft = false;
    PhoneLockAuthenticationModule.authenticateApp();
  };
  const stopResults = onNativeEvent('onAuthenticatedResult', ({ isPopUpShown, isAuthenticated }) => {
    const extraInfo = { label: 'Unlock App', state: isPopUpShown, value: isAuthenticated };
    recordEvent({ eventName: EVENT_BOTTOM_SHEET_STATE_CHANGE, extraInfo });
    if (isPopUpShown) return;
    isAsking = false;
    if (isAuthenticated) {
      stop();
      onUnlocked();
    } else if (hasLeft) prompt();
    else backButton.exitApp();
  });
  const stopReturns = appState.onChange((change) => {
    if (change === 'background') hasLeft = true;
    else prompt();
  });
  const stop = () => {
    stopResults();
    stopReturns();
  };
  prompt();
  return stop;
}

/** True once the user has unlocked the app. Only Android has this lock. */
export function useAppLock(): boolean {
  const [isUnlocked, setUnlocked] = useState(!isAndroid());

  useEffect(() => {
    if (!isAndroid()) return undefined;
    let isGone = false;
    let stop = () => {};
    const timer = setTimeout(async () => {
      const isWanted = await isLockWanted();
      if (isWanted) await VontraSplashScreen.hide().catch(() => undefined);
      if (isGone) return;
      if (isWanted) stop = watchLock(() => setUnlocked(true));
      else setUnlocked(true);
    }, 0);
    return () => {
      isGone = true;
      clearTimeout(timer);
      stop();
    };
  }, []);

  useEffect(() => {
    if (isUnlocked) VontraSplashScreen.hide().catch(() => undefined);
  }, [isUnlocked]);

  return isUnlocked;
}
