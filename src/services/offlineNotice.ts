import { toast } from '@/platform/toast';

export const OFFLINE_TEXT = 'Unstable internet connection? Try again in sometime.';
const CONNECTION = 'connection';

/** For each screen that says itself that it is offline: whether the user sees it. */
const notices = new Set<() => boolean>();

/**
 * `isRead`: the failed request only read something. A screen sends several of these at once, and may say itself that it
 * is offline. A request that changes something is always answered by a new toast.
 */
export function tellOffline(isRead: boolean): void {
  if (isRead && (toast.holds(CONNECTION) || [...notices].some((isOnView) => isOnView()))) return;
  toast.show({ text: OFFLINE_TEXT, about: CONNECTION, type: 'warning', duration: 2500 });
}

/** For a screen that shows it itself: until the returned function is called, no toast repeats it. */
export function saysOffline(isOnView: () => boolean): () => void {
  notices.add(isOnView);
  if (isOnView()) toast.dismiss(CONNECTION);
  return () => {
    notices.delete(isOnView);
  };
}
