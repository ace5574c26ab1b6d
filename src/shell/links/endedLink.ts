import { stayCheck } from '@/app/navigation/stayCheck';
import { isResetLink } from '@/auth/visitorLinks';
import { ENDED_DEEPLINK } from '@/names/storageKeys';
import { openAfterSignIn } from '@/services/afterSignIn';
import { whenSessionEnds } from '@/services/sessionSpan';
import { getUserId } from '@/services/userId';

/** Until then what the link opens still comes up. */
const OPENING_MS = 1000;

let followed: { url: string; hasStayed: () => boolean } | undefined;
whenSessionEnds(() => {
  followed = undefined;
});

/** Call it when a link is tapped, and what it gives once that has been followed. */
export function noteTapped(url: string): () => void {
  const own = { url, hasStayed: () => true };
  // The token that this one carries is nothing to store.
  followed = isResetLink(url) ? undefined : own;
  return () => {
    setTimeout(() => {
      own.hasStayed = stayCheck();
    }, OPENING_MS);
  };
}

/**
 * Often it is the page of a tapped notification that learns that the session has ended. Whoever still looks at it then
 * finds it again once they have signed in, or what they tap while they are signed out. Call it before that, and what it
 * gives afterwards.
 */
export async function keepLinkOnView(): Promise<() => Promise<void>> {
  const onView = followed?.hasStayed() ? followed.url : undefined;
  const owner = await getUserId();
  return async () => {
    const link = followed?.url ?? onView;
    if (link && owner) await openAfterSignIn(ENDED_DEEPLINK, `${owner} ${link}`);
  };
}

/** The link, unless somebody else has signed in. */
export async function endedLink(stored: string): Promise<string | undefined> {
  const [owner, ...link] = stored.split(' ');
  return owner === (await getUserId()) ? link.join(' ') : undefined;
}
