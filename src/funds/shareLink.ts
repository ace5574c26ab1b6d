import { EVENT_SHARE_OPTION_CLICKED } from '@/names/events';
import { share } from '@/platform/share';
import type { ShareContent } from '@/platform/share/types';
import { recordEvent } from '@/services/analytics';
import { settings } from '@/services/settings';

/** A link that opens a screen of the app. The values are URL-encoded here. */
export const linkTo = (path: string, values: Record<string, string> = {}) => {
  const query = Object.entries(values).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return [`${settings.BRANCH_LINK}/${path}`, ...(query.length ? [query.join('&')] : [])].join('?');
};

/** Opens the phone's share sheet, and records which app the user has chosen. Nothing is recorded if they cancel. */
export function shareText(content: ShareContent, extraInfo: object): Promise<void> {
  return share
    .open(content)
    .then((option) => recordEvent({ eventName: EVENT_SHARE_OPTION_CLICKED, extraInfo: { ...extraInfo, option } }))
    .catch(console.debug);
}
