import { attribution } from '@/platform/attribution';
import type { LinkParameters } from '@/platform/attribution/types';
import { systemLinks } from '@/platform/systemLinks';
import { settings } from '@/services/settings';

export interface IncomingLink {
  url: string;
  /** Where a link of the attribution service leads; any other is its own address. */
  path?: string;
  isForeign: boolean;
}

const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined);

/** Links of the product's host, and those that the service's own pages make of them. */
const isForService = (url: string) => url.startsWith(settings.BRANCH_LINK) || /[?&]link_click_id=/.test(url);

/**
 * Hands over each link that opens the app once. With a key the attribution service says where its own links lead. It
 * also tells of all others, but anew each time the user comes back: that one has come is known from the system alone.
 */
export function onIncomingLink(take: (link: IncomingLink) => void): () => void {
  if (!settings.BRANCH_KEY) return systemLinks.onLink((url) => take({ url, isForeign: true }));
  let waiting: string | undefined;
  const fromService = (parameters: LinkParameters) => {
    const url = text(parameters['~referring_link']);
    if (parameters['+clicked_branch_link']) {
      if (url) take({ url, path: text(parameters.$deeplink_path), isForeign: false });
    } else if (waiting && parameters['+non_branch_link']) {
      take({ url: waiting, isForeign: true });
    } else return;
    waiting = undefined;
  };
  const ends = [
    systemLinks.onLink((url) => {
      if (isForService(url)) waiting = url;
      else take({ url, isForeign: true });
    }),
    attribution.onLink(fromService),
  ];
  return () => {
    for (const end of ends) end();
  };
}
