import { EVENT_TEXT_CLICKED } from '@/names/events';
import { opener } from '@/platform/opener';
import { recordEvent } from './analytics';
import { commonConstants } from './assets';
import { mailtoLink } from './mailtoLink';
import { getSupportEmailBody } from './supportMail';

/** Opens a mail in which the support reads who writes, and from which phone. A phone without a mail app opens nothing. */
export async function writeMail(to: string, extraInfo: Record<string, unknown>): Promise<void> {
  recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo });
  const body = await getSupportEmailBody();
  await opener.openLink(mailtoLink({ to, body })).catch(console.debug);
}

export const writeMailToInvest = () => writeMail(commonConstants.email.invest, { label: 'Email Us', to: 'Invest' });
