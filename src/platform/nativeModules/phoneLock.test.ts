import { expect, it, vi } from 'vitest';
import { phoneLock } from './phoneLock';

const emitNativeEvent = vi.hoisted(() => vi.fn());
vi.mock('./events', () => ({ emitNativeEvent }));

it('counts a prompt that fails as refused', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const unlock = () => Promise.reject(new Error('No fragment manager'));
  phoneLock({ isSecure: async () => true, unlock }).authenticateApp();
  await expect
    .poll(() => emitNativeEvent.mock.lastCall)
    .toEqual(['onAuthenticatedResult', { isPopUpShown: false, isAuthenticated: false }]);
});
