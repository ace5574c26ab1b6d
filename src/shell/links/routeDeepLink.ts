import { EVENT_DEEPLINK_OPENED } from '@/names/events';
import { AUTH_KEY, TAPPED_DEEPLINK } from '@/names/storageKeys';
import { toast } from '@/platform/toast';
import { noteLinkOpened, openAfterSignIn } from '@/services/afterSignIn';
import { recordEvent } from '@/services/analytics';
import { logError } from '@/services/errors';
import { settings } from '@/services/settings';
import { retrieveData } from '@/services/storage';
import { destinationOf, recordedDetail } from './linkRules';
import { type LinkHost, openDestination } from './openDestination';
import { readLink } from './readLink';

const surroundings = () => ({
  webSite: settings.WEB_SITE,
  taxCalculator: settings.TAX_CALCULATOR,
  year: new Date().getFullYear(),
});

/** Links that work without a session: visitors can see funds and reset their password. */
const FOR_VISITORS = ['fund', 'forgotPassword'];

/** Follows a link. Resolves with false if the link needs a signed-in user or is unknown. */
export async function routeDeepLink(text: string, host: LinkHost): Promise<boolean> {
  try {
    const link = readLink(text);
    const token = await retrieveData(AUTH_KEY);
    if (!token && !FOR_VISITORS.includes(link.last)) return false;
    const destination = destinationOf(link, surroundings());
    if (!destination) {
      logError(new Error('A link leads nowhere.'), { path: link.path });
      return false;
    }
    await openDestination(destination, host);
    if (!token) await noteLinkOpened(text);
    const detail = recordedDetail(link);
    if (detail) recordEvent({ eventName: EVENT_DEEPLINK_OPENED, extraInfo: detail });
    return true;
  } catch (error) {
    logError(error, { message: 'malformed link' });
    return false;
  }
}

/**
 * Stores a link that needs an account until the visitor has signed in, and says so in a toast: otherwise the link would
 * seem broken. Resolves with false if there is nothing to store.
 */
export async function keepForSignIn(text: string): Promise<boolean> {
  if (await retrieveData(AUTH_KEY)) return false;
  const destination = destinationOf(readLink(text), surroundings());
  if (!destination || destination.to === 'nowhere') return false;
  await openAfterSignIn(TAPPED_DEEPLINK, text);
  toast.show({ text: 'Your link opens once you have signed in.', duration: 8000 });
  return true;
}
