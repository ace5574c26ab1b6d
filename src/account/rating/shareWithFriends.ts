import { SOCIAL_APPS_ANDROID_PACKAGE_NAMES } from '@/names/options';
import { opener } from '@/platform/opener';
import { share } from '@/platform/share';
import type { RemoteConfig } from '@/services/remoteConfig';
import { settings } from '@/services/settings';
import type { SocialApp } from './SocialShareButton';

/** The handles of the app and of its maker on Twitter. */
const APP = '@vontraapp';
const MAKER = '@tallix';

/** The message that is suggested to the user: from the remote configuration, or the default. */
export const shareMessage = (config: RemoteConfig['appShareConfig']): string =>
  config?.message ||
  `I just filed my Income tax returns through ${APP}. Could never imagine that filing returns through mobile would be so easy. ` +
    `Thanks ${MAKER} for this seamless experience. Download VONTRA: ${settings.BRANCH_LINK}/share`;

/** The handles exist on Twitter only. The messages for other apps contain the names instead. */
const formatMessageByApp = (app: SocialApp, text: string): string =>
  app === 'twitter' ? text : text.replace(APP, 'VONTRA by Tallix').replace(MAKER, 'Tallix');

/** The web page for sharing if the app is not installed. WhatsApp has none. */
export function getSocialAppWebUrl(app: SocialApp, text: string): string | undefined {
  if (app === 'facebook') return 'https://www.facebook.com';
  if (app === 'twitter') return `https://twitter.com/intent/tweet?text=${encodeURIComponent(text)}`;
  return undefined;
}

/** Resolves to whether the other app, or else its web page, was opened. */
export async function shareWithFriends(app: SocialApp, message: string, config: RemoteConfig['appShareConfig']) {
  const packageName = SOCIAL_APPS_ANDROID_PACKAGE_NAMES[app];
  if (await share.isInstalled(packageName).catch(() => true)) {
    const { title, subject } = config ?? {};
    return share.shareTo(packageName, { message: formatMessageByApp(app, message), title, subject }).then(
      () => true,
      () => false,
    );
  }
  const address = getSocialAppWebUrl(app, message);
  if (!address) return false;
  await opener.openLink(address);
  return true;
}
