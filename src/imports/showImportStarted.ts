import { rootNavigation } from '@/app/navigation/rootNavigation';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';

/** An import takes up to an hour, but can fail earlier: an old toast might be wrong. */
const VALID_MS = 5 * 60_000;

/** The button of a message that opens the status of the imports. */
export const VIEW_IMPORTS: Pick<ToastOptions, 'buttonText' | 'onClose'> = {
  buttonText: 'View',
  onClose: (reason) => reason === 'user' && rootNavigation.push(RouteNames.IMPORT_FUNDS_TRACKER),
};

/**
 * Tells a user who has left the screen that their import has started. A button opens its status. The address
 * distinguishes it from other imports.
 */
export function showImportStarted(email?: string): void {
  const text = email ? `Your import has begun for ${email}.` : 'Your import has begun.';
  if (rootNavigation.current()?.name === RouteNames.IMPORT_FUNDS_TRACKER) {
    toast.show({ text, validFor: VALID_MS });
    return;
  }
  toast.show({
    text,
    position: 'bottom',
    duration: 8000,
    validFor: VALID_MS,
    ...VIEW_IMPORTS,
  });
}
