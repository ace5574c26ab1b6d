import { useEffect, useRef, useState } from 'react';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { useAppConfig } from '@/app/appConfig';
import { type InFlightTasks, inFlight } from '@/app/inFlight/inFlight';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { openFirstScreen } from '@/app/session/signInRoute';
import { dismissUnpaid } from '@/invest/payment/useOrderNews';
import { EVENT_BUTTON_CLICKED, EVENT_MENU_ITEM_CLICKED, EVENT_SHARE_OPTION_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { RATE_APP_AFTER_FILING } from '@/names/storageKeys';
import { share } from '@/platform/share';
import { isWebAddress, type WebViewHandle } from '@/platform/webView/types';
import { recordEvent } from '@/services/analytics';
import { retrieveData, storeData } from '@/services/storage';
import { Button, Header } from '@/ui/kit';
import { buttonStyles } from '@/ui/kit/buttonStyles';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { SignedInPage } from '@/ui/widgets/SignedInPage';
import { DOWNLOAD_BRIDGE, readPostedFile, saveFile } from './downloads';
import { pageRules } from './pageRules';

export interface WebScreenParams {
  uri: string;
  title?: string;
  /** Saves files that the page offers. */
  handleBlobDownload?: boolean;
  showRightViews?: boolean;
  /** The order or SIP that the user pays on this page. */
  paying?: InFlightTasks['link'];
}

const HAS_FILED = 'enableInAppRatingsOnVontra';
/** A plan that the tax calculator's page links to. The app opens its own screen for it. */
const PLAN_LINK = '/save/plan/19';
const PLAN_PACK = '97';

async function sharePage(uri: string, name: string) {
  recordEvent({ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label: 'Share' } });
  const option = await share.open({
    url: uri,
    message: `Hey, checkout the ${name} on Vontra app by Tallix`,
    title: `Checkout the ${name} on Vontra app`,
    subject: name,
  });
  recordEvent({ eventName: EVENT_SHARE_OPTION_CLICKED, extraInfo: { option } });
}

/** Asks for a rating after a return was filed on the page, once per installation. */
async function askForRating() {
  if (await retrieveData(RATE_APP_AFTER_FILING)) return;
  await storeData(RATE_APP_AFTER_FILING, 'false');
  InAppRatingUtils.showRatingITR();
}

/** A web page under the app's own header. */
export default function WebViewScreen() {
  const { uri = '', title, handleBlobDownload = false, showRightViews = true, paying } = useParams<'WEB_SCREEN'>();
  const navigation = useNavigation();
  const { updateDeepLink } = useAppConfig();
  const { loading, userToken } = useAuthTokenFetch();
  const [canGoBack, setCanGoBack] = useState(false);
  const page = useRef<WebViewHandle>(null);
  const { hasHeader, lift, userAgent } = pageRules(title);
  const isVisitor = !loading && !userToken;

  useBackButton(() => {
    if (canGoBack) page.current?.goBack();
    return canGoBack;
  });

  useEffect(() => {
    if (!paying) return undefined;
    dismissUnpaid();
    const task = inFlight.begin('link', paying);
    return () => inFlight.forget(task);
  }, []);

  useEffect(
    () => () => {
      if (!InAppRatingUtils.shouldShowForUrl(uri)) return;
      const { ITR } = InAppRatingUtils.constants.CATEGORIES;
      InAppRatingUtils.showRatingBottomSheet({
        category: ITR,
        page: title || uri,
        triggerPoint: 'User closed web page',
      });
    },
    [uri, title],
  );

  const mayLoad = (address: string) => {
    if (!address.includes(PLAN_LINK)) return true;
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'View Plan', component: 'Tax Calculator' } });
    if (isVisitor) {
      updateDeepLink({ url: `/pack/${PLAN_PACK}` });
      navigation.popToTop();
    } else {
      navigation.push(RouteNames.PACK_ROUTE, { packId: PLAN_PACK });
    }
    return false;
  };

  const handleMessage = (message: string) => {
    if (message === HAS_FILED && title?.includes('ITR')) askForRating().catch(console.debug);
    const file = handleBlobDownload ? readPostedFile(message) : undefined;
    if (file) saveFile(file).catch(console.debug);
  };

  const rightAction = isVisitor ? (
    <Button label="Login" mode="text" onPress={() => openFirstScreen(navigation)} style={buttonStyles.link} />
  ) : title?.includes('Orders') ? undefined : (
    <Button
      label="Share"
      mode="text"
      onPress={() => sharePage(uri, title || uri).catch(console.debug)}
      style={buttonStyles.link}
    />
  );

  if (!isWebAddress(uri)) return <GenericErrorPage onBackPressed={navigation.goBack} />;

  return (
    <Page>
      {hasHeader && (
        <Header
          onBackPress={() => (canGoBack ? page.current?.goBack() : navigation.goBack())}
          rightViews={showRightViews ? rightAction : undefined}
          showBackbutton
          title={title}
        />
      )}
      <SignedInPage
        lift={lift}
        onMessage={handleMessage}
        onNavigated={(shown) => setCanGoBack(shown.canGoBack)}
        onRequest={mayLoad}
        ref={page}
        script={handleBlobDownload ? DOWNLOAD_BRIDGE : undefined}
        uri={uri}
        userAgent={userAgent}
      />
    </Page>
  );
}
