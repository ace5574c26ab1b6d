import { useEffect, useRef } from 'react';
import { deepLinkUrl } from '@/api/localState';
import { useAppConfig } from '@/app/appConfig';
import { attribution } from '@/platform/attribution';
import type { LinkParameters } from '@/platform/attribution/types';
import { systemLinks } from '@/platform/systemLinks';
import { settings } from '@/services/settings';

const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined);

/** A link of the product's own carries the path that it stands for; any other is its own address. */
function readParameters(parameters: LinkParameters) {
  if (parameters['+clicked_branch_link']) {
    return { url: text(parameters['~referring_link']), path: text(parameters.$deeplink_path) };
  }
  return { url: text(parameters['+non_branch_link']) };
}

/** Keeps the link that opened the app until a screen acts on it. */
export function useIncomingLinks() {
  const { updateDeepLink } = useAppConfig();
  const update = useRef(updateDeepLink);
  update.current = updateDeepLink;

  useEffect(() => {
    const take = (link: { url?: string; path?: string }, isForeign: boolean) => {
      if (!link.url) return;
      // The stack of visitors reads it there: links that reset a password, above all.
      if (isForeign) deepLinkUrl.write(link.url);
      update.current({ ...link, url: link.url });
    };
    // With a key the service hears of every link, and knows more of its own.
    if (!settings.BRANCH_KEY) return systemLinks.onLink((url) => take({ url }, true));
    return attribution.onLink((parameters) => take(readParameters(parameters), !!parameters['+non_branch_link']));
  }, []);
}
