import { toast } from '@/platform/toast';

/**
 * Called right before a caller learns how its request has ended. Dismisses the error toast of the last try at the same
 * thing. If this try has failed as well, the toast that the caller shows right then is dismissed by the next one.
 */
export function renewErrorToast(thing: string, hasFailed: boolean): void {
  toast.dismiss(thing);
  if (hasFailed) toast.setDefaultAbout(thing);
}
