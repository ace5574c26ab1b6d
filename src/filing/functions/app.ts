import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { names } from '@/filing/names';
import { opener } from '@/platform/opener';
import { mailtoLink } from '@/services/mailtoLink';
import { pause } from '@/services/sessionSpan';
import { getSupportEmailBody } from '@/services/supportMail';
import { isPhoneVerified } from '@/services/verifiedPhone';
import { handleEvent, setOnClickActions } from '@/workflow/actions';
import { Event } from '@/workflow/names';
import type { Action } from '@/workflow/types';
import { type Call, changeComponents } from './call';
import { makeAToast } from './tracking';

/** Functions of the app itself: mail, links, the rating and the phone number. */
export const app = {
  async EmailUs(_: Call, to: string) {
    await opener.openLink(mailtoLink({ to, body: await getSupportEmailBody() }));
  },

  async OpenLink({ runtime, component }: Call, link: string, isStored = false) {
    const address = isStored ? runtime.getFromCanvasStore(link, component.row) : link;
    if (typeof address !== 'string' || !address) return makeAToast('Link invalid or not found');
    await opener.openLink(address.startsWith('http') ? address : `http://${address}`);
  },

  ShowRatingBottomSheet(_: Call, showShare = true, delay = 0, triggerPoint = 'Tax filing action completed') {
    const { ITR } = InAppRatingUtils.constants.CATEGORIES;
    void pause(delay).then(() => {
      InAppRatingUtils.showRatingBottomSheet({ category: ITR, page: 'Tax filing', triggerPoint, showShare });
    });
  },

  /** Runs the actions. Without a verified phone number it opens the sheet that asks for one instead. */
  async VerifyMobileSummary({ runtime, component }: Call, actions: Action[]) {
    const isVerified = await isPhoneVerified();
    if (!runtime.isWaitedFor) return;
    if (isVerified) {
      await handleEvent(runtime, component, setOnClickActions(actions), Event.Click);
    } else {
      changeComponents(runtime, { [names.verifyMobileSheet]: { isHidden: false } });
    }
  },
};
