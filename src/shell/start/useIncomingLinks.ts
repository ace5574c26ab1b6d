import { useEffect, useRef } from 'react';
import { deepLinkUrl } from '@/api/localState';
import { useAppConfig } from '@/app/appConfig';
import { attribution } from '@/platform/attribution';
import type { LinkParameters } from '@/platform/attribution/types';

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

  useEffect(
    () =>
      attribution.onLink((parameters) => {
        const link = readParameters(parameters);
        if (!link.url) return;
        // The stack of visitors reads it there: links that reset a password, above all.
        if (parameters['+non_branch_link']) deepLinkUrl.write(link.url);
        update.current({ ...link, url: link.url });
      }),
    [],
  );
}
