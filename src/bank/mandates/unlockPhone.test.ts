import { expect, test, vi } from 'vitest';
import { unlockPhone } from './unlockPhone';

type Told = (result: { isPopUpShown: boolean; isAuthenticated: boolean }) => void;

const phone = vi.hoisted(() => {
  const listeners = new Set<Told>();
  const tell = (isPopUpShown: boolean, isAuthenticated: boolean) => {
    for (const listener of [...listeners]) listener({ isPopUpShown, isAuthenticated });
  };
  const played = {
    listeners,
    isPrompting: false,
    /** As Android does: a second prompt is refused at once while there is one. */
    authenticateApp() {
      tell(true, false);
      if (played.isPrompting) tell(false, false);
      played.isPrompting = true;
    },
    finger(isKnown: boolean) {
      played.isPrompting = false;
      tell(false, isKnown);
    },
  };
  return played;
});

vi.mock('@/services/analytics', () => ({ recordEvent: vi.fn() }));
vi.mock('@/platform/nativeModules', () => ({
  onNativeEvent: (_name: string, listener: Told) => {
    phone.listeners.add(listener);
    return () => phone.listeners.delete(listener);
  },
  PhoneLockAuthenticationModule: {
    checkIfDeviceIsSecure: async () => true,
    authenticateApp: phone.authenticateApp,
  },
}));

const prompted = () => vi.waitFor(() => expect(phone.isPrompting).toBe(true));

test('two quick taps are unlocked by one prompt, and the next tap asks again', async () => {
  const taps = [unlockPhone(), unlockPhone()];
  await prompted();
  phone.finger(true);
  expect(await Promise.all(taps)).toEqual(['unlocked', 'unlocked']);

  const next = unlockPhone();
  await prompted();
  phone.finger(false);
  expect(await next).toBe('refused');
});
