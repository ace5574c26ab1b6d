import { SOCIAL_APPS_ANDROID_PACKAGE_NAMES } from '@/names/options';
import { opener } from '@/platform/opener';
import { share } from '@/platform/share';
import type { RemoteConfig } from '@/services/remoteConfig';
import { settings } from '@/services/settings';
import type { SocialApp } from './SocialShareButton';

/** Our accounts where people write by handle: the app's and its maker's. */
const APP = '@vontraapp';
const MAKER = '@tallix';

/** What the user may send to friends, unless the configuration has words of its own. */
export const shareMessage = (config: RemoteConfig['appShareConfig']): string =>
  config?.message ||
  `I just filed my Income tax returns through ${APP}. Could never imagine that filing returns through mobile would be so easy. ` +
    `Thanks ${MAKER} for this seamless experience. Download VONTRA: ${settings.BRANCH_LINK}/share`;

/** Only one of the apps knows the handles; friends on the others read names. */
const formatMessageByApp = (app: SocialApp, text: string): string =>
  app === 'twitter' ? text : text.replace(APP, 'VONTRA by Tallix').replace(MAKER, 'Tallix');

/** Where somebody without the app can still share; messages have no such page. */
export function getSocialAppWebUrl(app: SocialApp, text: string): string | undefined {
  if (app === 'facebook') return 'https://www.facebook.com';
  if (app === 'twitter') return `https://twitter.com/intent/tweet?text=${encodeURIComponent(text)}`;
  return undefined;
}

/** The answer is whether the message has found a way out of the app. */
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
