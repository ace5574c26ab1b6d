import { rootNavigation } from '@/app/navigation/rootNavigation';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';

/** An import takes an hour, or fails before. */
const HOLDS_FOR_MS = 5 * 60_000;

/**
 * For whoever is elsewhere while an import begins: how it goes is one press away, and nothing opens by itself. The
 * address tells it from another one that the user has asked for since.
 */
export function tellBegun(email?: string): void {
  const text = email ? `Your import has begun for ${email}.` : 'Your import has begun.';
  if (rootNavigation.current()?.name === RouteNames.IMPORT_FUNDS_TRACKER) {
    toast.show({ text, validFor: HOLDS_FOR_MS });
    return;
  }
  toast.show({
    text,
    position: 'bottom',
    duration: 8000,
    validFor: HOLDS_FOR_MS,
    buttonText: 'View',
    onClose: (reason) => reason === 'user' && rootNavigation.push(RouteNames.IMPORT_FUNDS_TRACKER),
  });
}
