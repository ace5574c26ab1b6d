import { toast } from '@/platform/toast';

export const OFFLINE_TEXT = 'Unstable internet connection? Try again in sometime.';
const CONNECTION = 'connection';

/** For each screen that shows itself that there is no connection: whether the user sees it. */
const notices = new Set<() => boolean>();

/**
 * Shows that there is no connection: once, though a screen sends several requests. `isRead`: the request only read
 * something, so no toast is needed where the screen shows it. A change that the user made always gets the toast.
 */
export function tellOffline(isRead: boolean): void {
  if (isRead && [...notices].some((isOnView) => isOnView())) return;
  if (toast.current()?.about === CONNECTION) return;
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
