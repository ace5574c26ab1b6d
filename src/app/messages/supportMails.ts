import { EVENT_TEXT_CLICKED } from '@/names/events';
import { opener } from '@/platform/opener';
import { recordEvent } from '@/services/analytics';
import { commonConstants } from '@/services/assets';
import { mailtoLink } from '@/services/mailtoLink';
import { getSupportEmailBody } from '@/services/supportMail';

/** Opens the phone's mail app on a message to the support, with what it needs to know of phone and build. */
export async function openSupportMail(to: keyof typeof commonConstants.email, subject?: string): Promise<void> {
  const body = await getSupportEmailBody();
  // A phone without a mail app has nothing to show.
  await opener.openLink(mailtoLink({ to: commonConstants.email[to], subject, body })).catch(console.debug);
}

const write = (to: 'invest' | 'support', name: string) => () => {
  recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Email Us', to: name } });
  return openSupportMail(to);
};

export const writeMailToInvest = write('invest', 'Invest');
export const writeMailToITR = write('support', 'Support');
