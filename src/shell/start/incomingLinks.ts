import type { DeepLinkInfo } from '@/app/appConfig';
import { attribution } from '@/platform/attribution';
import type { LinkParameters } from '@/platform/attribution/types';
import { systemLinks } from '@/platform/systemLinks';
import { settings } from '@/services/settings';

const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined);

/** Links of the product's host, and the links that the attribution service's own pages create from them. */
const isForService = (url: string) => url.startsWith(settings.BRANCH_LINK) || /[?&]link_click_id=/.test(url);

/**
 * Calls `take` once for each link that opens the app. If there is a key, the attribution service resolves its own
 * links. It reports all other links, too, but again at each return to the app, so only the system tells that a new link
 * has arrived.
 */
export function onIncomingLink(take: (link: DeepLinkInfo) => void): () => void {
  if (!settings.BRANCH_KEY) return systemLinks.onLink((url) => take({ url }));
  let waiting: string | undefined;
  const fromService = (parameters: LinkParameters) => {
    const url = text(parameters['~referring_link']);
    if (parameters['+clicked_branch_link']) {
      if (url) take({ url, path: text(parameters.$deeplink_path) });
    } else if (waiting && parameters['+non_branch_link']) {
      take({ url: waiting });
    } else return;
    waiting = undefined;
  };
  const unsubscribes = [
    systemLinks.onLink((url) => {
      if (isForService(url)) waiting = url;
      else take({ url });
    }),
    attribution.onLink(fromService),
  ];
  return () => {
    for (const unsubscribe of unsubscribes) unsubscribe();
  };
}
