import { toast } from '@/platform/toast';
import { pause } from '@/services/sessionSpan';

const TOLD_MS = 30_000;
const LOOK_EVERY_MS = 5000;

/** Tells that nobody knows yet, and asks for as long as that stands there. True once it is known, and so told no more. */
export async function tellDoubt(text: string, isKnown: () => Promise<boolean>): Promise<boolean> {
  toast.show({ text, buttonText: 'CLOSE', duration: TOLD_MS });
  for (;;) {
    await pause(LOOK_EVERY_MS);
    if (toast.current()?.text !== text) return false;
    if (!(await isKnown())) continue;
    toast.takeBack((one) => one.text === text);
    return true;
  }
}
