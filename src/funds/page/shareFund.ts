import type { RefObject } from 'react';
import type { View } from 'react-native';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { RatingLazyPoint } from '@/names/enums';
import { EVENT_MENU_ITEM_CLICKED, EVENT_SHARE_OPTION_CLICKED } from '@/names/events';
import { captureIfPossible } from '@/platform/capture';
import { share } from '@/platform/share';
import { recordEvent } from '@/services/analytics';
import { getProductCategory } from '@/services/fundUtils';
import { getShareMessage2 } from '@/services/shareMessages';

/** Opens the share sheet for a fund, with a picture of its chart if there is one. Rejects if the user cancels. */
export async function shareFund(fund: FundFieldsv2Fragment, fundId: string, chart: RefObject<View | null>) {
  const { id, name, returns } = fund;
  // Every text of the share sheet names the fund.
  if (!name) return;
  const nfoStatus = fund.nfoDetails?.nfoState;
  const category = getProductCategory(fund);
  recordEvent({
    eventName: EVENT_MENU_ITEM_CLICKED,
    extraInfo: { label: 'Share', fundName: name, productId: id, category, nfoStatus },
  });
  const option = await share.open({
    url: await captureIfPossible(chart),
    message: getShareMessage2({ name, nav: fund.nav, returns }, fundId),
    title: `Hey, Checkout the ${name} on Vontra app`,
    subject: name,
  });
  recordEvent({ eventName: EVENT_SHARE_OPTION_CLICKED, extraInfo: { fundName: name, option, category, nfoStatus } });
  InAppRatingUtils.showRatingBottomSheet(
    {
      category: InAppRatingUtils.constants.CATEGORIES.SHARE_OPTIONS,
      page: 'Fund Screen',
      triggerPoint: 'Fund shared',
      lazyPoint: RatingLazyPoint.HOME_SCREEN,
    },
    true,
  );
}
