import type { Navigation } from '@/app/navigation/types';
import { Color } from '@/names/colors';
import { PaymentOrigin } from '@/names/enums';
import { EVENT_TOAST_DISPLAYED } from '@/names/events';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import type { Theme } from '@/ui/theme/ThemeContext';
import * as methodRules from './methodRules';
import * as orderRules from './orderRules';
import * as paymentRecords from './paymentRecords';
import * as upiIds from './upiIds';

/** The route parameters that identify an order in analytics. */
const REPORTED: Record<PaymentOrigin, readonly string[]> = {
  [PaymentOrigin.FUND_PAGE]: ['investmentType', 'productName', 'productId', 'sipDate'],
  [PaymentOrigin.PACK_PAGE]: ['investmentType', 'packId', 'fundId', 'packName', 'sipDate'],
};

const getFinalAnalyticsObject = (
  navigation: Pick<Navigation, 'getParam'>,
  origin: PaymentOrigin,
): Record<string, unknown> => Object.fromEntries(REPORTED[origin].map((name) => [name, navigation.getParam(name)]));

/** A toast that stays long enough to be read, even after the page has closed. */
function showErrorBanner(text: string, theme: Theme, duration = 10_000): void {
  toast.show({
    text,
    backgroundColor: theme[Color.ConrastBG],
    bottomOffset: 72,
    buttonText: 'CLOSE',
    duration,
  });
  recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo: { label: 'Popup', message: text } });
}

export const PaymentPageUtils = {
  ...orderRules,
  ...methodRules,
  ...upiIds,
  ...paymentRecords,
  getFinalAnalyticsObject,
  showErrorBanner,
};
