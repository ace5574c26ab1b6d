import { network } from '@/platform/network';
import { toast } from '@/platform/toast';
import { pause } from '@/services/sessionSpan';

const TOLD_MS = 30_000;
const LOOK_EVERY_MS = 5000;

/** Asks for as long as a doubt stands there. True once it is known, and so told no more. */
export async function waitUntilKnown(text: string, isKnown: () => Promise<boolean>): Promise<boolean> {
  const isDoubt = (one: { text: string }) => one.text === text;
  for (;;) {
    await pause(LOOK_EVERY_MS);
    if (!toast.holds(isDoubt)) return false;
    // Asking would only tell, in place of the doubt, that there is no connection.
    if (network.current() === 'offline' || !(await isKnown())) continue;
    toast.dismiss(isDoubt);
    return true;
  }
}

/** Tells that nobody knows yet, and follows it. */
export function toastUntilKnown(text: string, isKnown: () => Promise<boolean>): Promise<boolean> {
  toast.show({ text, buttonText: 'CLOSE', duration: TOLD_MS });
  return waitUntilKnown(text, isKnown);
}
