import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toast } from '@/platform/toast';
import { tellOffline } from './offlineNotice';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  toast.dismissAll();
  vi.useRealTimers();
});

it('says that there is no connection once for several reads, and again for each press of the user', () => {
  tellOffline(true);
  const first = toast.current();
  vi.advanceTimersByTime(2000);
  tellOffline(true);
  expect(toast.current()).toBe(first);
  tellOffline(false);
  vi.advanceTimersByTime(2000);
  expect(toast.current()).not.toBeNull();
});
