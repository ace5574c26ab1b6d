import { rootNavigation } from '@/app/navigation/rootNavigation';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';

/** For whoever is elsewhere while an import begins: how it goes is one press away, and nothing opens by itself. */
export function tellBegun(): void {
  const text = 'Your import has begun.';
  if (rootNavigation.current()?.name === RouteNames.IMPORT_FUNDS_TRACKER) {
    toast.show({ text });
    return;
  }
  toast.show({
    text,
    position: 'bottom',
    duration: 8000,
    buttonText: 'View',
    onClose: (reason) => reason === 'user' && rootNavigation.push(RouteNames.IMPORT_FUNDS_TRACKER),
  });
}
