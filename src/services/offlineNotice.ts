import { toast } from '@/platform/toast';

export const OFFLINE_TEXT = 'Unstable internet connection? Try again in sometime.';

/** What says on a screen that there is no connection, and whether the user sees it. */
const notices = new Set<() => boolean>();

/** Screens ask for several things at once; the user is told once. What they did themselves is always answered. */
export function tellOffline(isRead: boolean): void {
  if (isRead && [...notices].some((isOnView) => isOnView())) return;
  if (toast.current()?.text !== OFFLINE_TEXT) toast.show({ text: OFFLINE_TEXT, type: 'warning', duration: 2500 });
}

/** For a screen that says it in its own place: until the answer is called, no toast says it over it. */
export function saysOffline(isOnView: () => boolean): () => void {
  notices.add(isOnView);
  if (isOnView()) toast.dismiss(({ text }) => text === OFFLINE_TEXT);
  return () => {
    notices.delete(isOnView);
  };
}
