import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOnReturn } from '@/api/onReturn';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { inFlight } from '@/app/inFlight/inFlight';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { openFirstScreen } from '@/app/session/signInRoute';
import type { Canvases } from '@/names/canvases';
import { Color } from '@/names/colors';
import { type RouteName, RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { settings } from '@/services/settings';
import { BottomSheet, Button, Header, Icon, TextView, Touchable } from '@/ui/kit';
import { buttonStyles } from '@/ui/kit/buttonStyles';
import { DIMENS } from '@/ui/theme/dimens';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { SignedInPage } from '@/ui/widgets/SignedInPage';
import { filingEntity } from '../filingEntity';
import { cancelAutoFiling, tellIfPaid } from '../filingPlans/planPayment';
import { isAtPath, pageAddress } from './pageAddress';

export interface ItrWebViewParams {
  /** A full address, or a path on the marketplace's site. */
  uri?: string;
  title?: string;
  queryParams?: unknown;
  /** When the page goes to this path, the return opens at `filingCanvas`. */
  redirectUrl?: string;
  filingCanvas?: (typeof Canvases)[keyof typeof Canvases];
  /** Replaces this screen when the user presses the header's back button. */
  redirectBackPress?: RouteName;
  showPaymentPopup?: boolean;
  popupCtaText?: string;
}

const PAUSE_MS = 500;

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  head: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  text: { flex: 1 },
  button: { margin: 0 },
});

/** Recommends a payment option once, when the page opens. */
function PaymentTip({ label }: { label: string }) {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOpen(true), PAUSE_MS);
    return () => clearTimeout(timer);
  }, []);
  const close = () => setOpen(false);
  return (
    <BottomSheet onClose={close} open={isOpen}>
      <View style={styles.sheet}>
        <View style={styles.head}>
          <Icon color={Color.Warning} name="info" />
          <TextView accessibilityRole="header" style={styles.text} type={TextType.Headline4}>
            Pro Tip
          </TextView>
          <Touchable accessibilityLabel="Close" hitSlop={12} onPress={close}>
            <Icon name="close" />
          </Touchable>
        </View>
        <TextView type={TextType.Body}>
          {
            'If you are using UPI, please select "Others" option and proceed. Recommended for a smoother experience.\n\nWe are facing a temporary issue with UPI apps - GPay, PhonePe and Paytm.'
          }
        </TextView>
        <Button label={label} onPress={close} style={styles.button} />
      </View>
    </BottomSheet>
  );
}

/** A web page of the marketplace or of the tax product, from which the user can return to the filing. */
export default function ItrMarketPlaceWebView() {
  const navigation = useNavigation();
  const { title, redirectUrl, filingCanvas, redirectBackPress, showPaymentPopup, popupCtaText, ...page } =
    useParams<'ITR_WEB_VIEW'>();
  const { loading, userToken } = useAuthTokenFetch();
  // The page is loaded only once, even if the parameters change.
  const [address] = useState(() => pageAddress(settings.MARKET_PLACE_BASE_URL, page.uri, page.queryParams));
  const redirectTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /**
   * The return and the checkout replace this screen and check for themselves whether the plan is paid for. The phone's
   * back button skips them, so it is checked when this screen closes.
   */
  const isReplaced = useRef(false);
  const hasLeft = useRef(false);
  useEffect(() => {
    if (!filingCanvas) return undefined;
    const task = inFlight.begin('plan', filingEntity());
    return () => {
      clearTimeout(redirectTimer.current);
      if (isReplaced.current && !hasLeft.current) return inFlight.forget(task);
      cancelAutoFiling();
      // If the server can't be reached, the user is told later.
      void tellIfPaid().then((isKnown) => (isKnown ? inFlight.forget(task) : inFlight.followUpLater(task, {})));
    };
  }, []);
  useOnReturn(() => {
    hasLeft.current = true;
    if (filingCanvas) cancelAutoFiling();
  }, true);
  const replaceScreen = (step: () => void) => {
    isReplaced.current = true;
    step();
  };

  const handleRequest = (requested: string) => {
    if (!redirectUrl || !filingCanvas || redirectTimer.current || !isAtPath(requested, redirectUrl)) return true;
    const openReturn = () => navigation.replace(RouteNames.FILING_ROUTE, { initialRoute: filingCanvas });
    redirectTimer.current = setTimeout(() => navigation.whenFocused(() => replaceScreen(openReturn)), PAUSE_MS);
    return true;
  };
  const back = () =>
    redirectBackPress ? replaceScreen(() => navigation.replace(redirectBackPress, {})) : navigation.goBack();

  if (!address) return <GenericErrorPage onBackPressed={back} />;
  return (
    <Page>
      <Header
        onBackPress={back}
        rightViews={
          loading || userToken ? undefined : (
            <Button label="login" mode="text" onPress={() => openFirstScreen(navigation)} style={buttonStyles.link} />
          )
        }
        showBackbutton
        title={title}
      />
      <SignedInPage onRequest={handleRequest} uri={address} />
      {showPaymentPopup ? <PaymentTip label={popupCtaText || 'Okay'} /> : null}
    </Page>
  );
}
