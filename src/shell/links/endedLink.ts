import { stayCheck } from '@/app/navigation/stayCheck';
import { isResetLink } from '@/auth/visitorLinks';
import { ENDED_DEEPLINK } from '@/names/storageKeys';
import { openAfterSignIn } from '@/services/afterSignIn';
import { thisSession, whenSessionEnds } from '@/services/sessionSpan';
import { getUserId } from '@/services/userId';

/** By then the screen that the link opens is visible. */
const OPENING_MS = 1000;

let lastLink: { url: string; lasts: () => boolean; hasStayed: () => boolean } | undefined;
whenSessionEnds(() => {
  // A link that is tapped during the sign-out stays until the restart.
  if (!lastLink?.lasts()) lastLink = undefined;
});

/** Call it when a link is tapped, and the function that it returns once the link has been followed. */
export function noteTapped(url: string): () => void {
  const tapped = { url, lasts: thisSession(), hasStayed: () => true };
  // A link that resets a password contains a token, which must not be stored.
  lastLink = isResetLink(url) ? undefined : tapped;
  return () => {
    setTimeout(() => {
      tapped.hasStayed = stayCheck();
    }, OPENING_MS);
  };
}

/**
 * For a session that the server has ended, which often shows on the page that a tapped notification opens. If the user
 * is still on that page, it opens again after the next sign-in. A link that is tapped during the sign-out takes its
 * place. Call it before signing out, and the function that it returns afterwards.
 */
export async function keepLinkOnView(): Promise<() => Promise<void>> {
  const openLink = lastLink?.hasStayed() ? lastLink.url : undefined;
  const owner = await getUserId();
  return async () => {
    const link = lastLink?.url ?? openLink;
    if (link && owner) await openAfterSignIn(ENDED_DEEPLINK, `${owner} ${link}`);
  };
}

/** The stored link; undefined if another user has signed in. */
export async function endedLink(stored: string): Promise<string | undefined> {
  const [owner, ...link] = stored.split(' ');
  return owner === (await getUserId()) ? link.join(' ') : undefined;
}
