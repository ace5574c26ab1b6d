import { toast } from '@/platform/toast';

export const OFFLINE_TEXT = 'Unstable internet connection? Try again in sometime.';
const CONNECTION = 'connection';

/** For each screen that says itself that it is offline: whether the user sees it. */
const notices = new Set<() => boolean>();

/** `isRead`: the failed request only read something, so no toast is needed if the screen itself says it is offline. */
export function tellOffline(isRead: boolean): void {
  if (isRead && [...notices].some((isOnView) => isOnView())) return;
  // A screen sends several requests at once.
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
