import { EVENT_TEXT_CLICKED } from '@/names/events';
import { opener } from '@/platform/opener';
import { recordEvent } from './analytics';
import { commonConstants } from './assets';
import { mailtoLink } from './mailtoLink';
import { getSupportEmailBody } from './supportMail';

type Support = keyof typeof commonConstants.email;

/** Opens the phone's mail app with a new message to the support, which names phone and build. */
export async function openSupportMail(to: Support): Promise<void> {
  const body = await getSupportEmailBody();
  // A phone without a mail app opens nothing.
  await opener.openLink(mailtoLink({ to: commonConstants.email[to], body })).catch(console.debug);
}

/** Like `openSupportMail`, but also reports a tap on the link. */
export function writeMail(to: Support, extraInfo: Record<string, unknown>): Promise<void> {
  recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo });
  return openSupportMail(to);
}

export const writeMailToInvest = () => writeMail('invest', { label: 'Email Us', to: 'Invest' });
/** Kept, although nothing calls it today. */
export const writeMailToITR = () => writeMail('support', { label: 'Email Us', to: 'Support' });
