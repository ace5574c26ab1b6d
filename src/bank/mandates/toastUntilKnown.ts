import { network } from '@/platform/network';
import { toast } from '@/platform/toast';
import { pause } from '@/services/sessionSpan';

const SHOWN_MS = 30_000;
const CHECK_EVERY_MS = 5000;

/**
 * Shows that an outcome is unknown, and asks the server again and again until the toast is gone. Once the outcome is
 * known, dismisses it and returns true.
 */
export async function toastUntilKnown(text: string, isKnown: () => Promise<boolean>): Promise<boolean> {
  const shown = toast.show({ text, buttonText: 'CLOSE', duration: SHOWN_MS });
  for (;;) {
    await pause(CHECK_EVERY_MS);
    if (!toast.holds(shown)) return false;
    // Without a connection, the request would only replace the toast by one that says so.
    if (network.current() === 'offline' || !(await isKnown())) continue;
    toast.dismiss(shown);
    return true;
  }
}
