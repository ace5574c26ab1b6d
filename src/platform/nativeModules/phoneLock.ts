import { emitNativeEvent } from './events';
import type { PhoneLockAuthentication } from './types';

interface Lock {
  isSecure(): Promise<boolean>;
  /** Resolves with whether the user unlocked. */
  unlock(): Promise<boolean>;
}

/** Reports the start and the outcome of each prompt as events, even if the prompt fails. */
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
