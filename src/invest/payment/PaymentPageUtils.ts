import type { Navigation } from '@/app/navigation/types';
import { Color } from '@/names/colors';
import { PaymentOrigin } from '@/names/enums';
import { EVENT_TOAST_DISPLAYED } from '@/names/events';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { getCustomMandateAmount } from '@/services/mandateLimits';
import type { Theme } from '@/ui/theme/ThemeContext';
import * as methodRules from './methodRules';
import * as upiIds from './methods/upiIds';
import * as orderRules from './orderRules';
import * as paymentRecords from './paymentRecords';

/** The route parameters that identify an order in analytics. */
const REPORTED: Record<PaymentOrigin, readonly string[]> = {
  [PaymentOrigin.FUND_PAGE]: ['investmentType', 'productName', 'productId', 'sipDate'],
  [PaymentOrigin.PACK_PAGE]: ['investmentType', 'packId', 'fundId', 'packName', 'sipDate'],
};

const getFinalAnalyticsObject = (
  navigation: Pick<Navigation, 'getParam'>,
  origin: PaymentOrigin,
): Record<string, unknown> => Object.fromEntries(REPORTED[origin].map((name) => [name, navigation.getParam(name)]));

/** `about` is that of `ToastOptions`. The banner stays long enough to be read over the screen below, too. */
function showErrorBanner(text: string, theme: Theme, about?: unknown, duration = 10_000) {
  recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo: { label: 'Popup', message: text } });
  return toast.show({
    text,
    about,
    backgroundColor: theme[Color.ConrastBG],
    bottomOffset: 72,
    buttonText: 'CLOSE',
    duration,
  });
}

export const PaymentPageUtils = {
  ...orderRules,
  ...methodRules,
  ...upiIds,
  ...paymentRecords,
  getCustomMandateAmount,
  getInvestmentTypeAnalyticsText: orderRules.getLumpsumOrSipText,
  getFinalAnalyticsObject,
  showErrorBanner,
};
