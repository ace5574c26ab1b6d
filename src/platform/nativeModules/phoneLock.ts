import { emitNativeEvent } from './events';
import type { PhoneLockAuthentication } from './types';

interface Lock {
  isSecure(): Promise<boolean>;
  /** Resolves with whether the user unlocked. */
  unlock(): Promise<boolean>;
}

/** Tells the course of a prompt through events, however the prompt ends. */
export function phoneLock({ isSecure, unlock }: Lock): PhoneLockAuthentication {
  return {
    checkIfDeviceIsSecure: isSecure,
    authenticateApp() {
      emitNativeEvent('onAuthenticatedResult', { isPopUpShown: true, isAuthenticated: false });
      unlock()
        .catch((error) => {
          console.warn('The unlock prompt failed', error);
          return false;
        })
        .then((isAuthenticated) => {
          emitNativeEvent('onAuthenticatedResult', { isPopUpShown: false, isAuthenticated });
        });
    },
  };
}
