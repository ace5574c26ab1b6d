import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { openFirstScreen } from '@/app/session/signInRoute';
import { EVENT_MENU_ITEM_CLICKED, EVENT_SHARE_OPTION_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { BUDGET_PAGE_DEEPLINK } from '@/names/storageKeys';
import { share } from '@/platform/share';
import { isWebAddress } from '@/platform/webView/types';
import { openAfterSignIn } from '@/services/afterSignIn';
import { recordEvent } from '@/services/analytics';
import { remoteConfig } from '@/services/remoteConfig';
import { settings } from '@/services/settings';
import { Button, Header } from '@/ui/kit';
import { buttonStyles } from '@/ui/kit/buttonStyles';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { SignedInPage } from '@/ui/widgets/SignedInPage';

export interface BudgetParams {
  year?: number;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  calculator: {
    position: 'absolute',
    bottom: DIMENS.margin,
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
});

function liveStream(): string {
  const { BUDGET_STREAM_HOST: host, BUDGET_STREAM_PUBLISHER: publisher } = settings;
  const query = new URLSearchParams({
    publisher,
    event: settings.BUDGET_STREAM_EVENT,
    token: settings.BUDGET_STREAM_TOKEN,
    v: '2',
  });
  return `${host}/embed?${query}`;
}

/** Texts and addresses from the remote configuration, each with a default. */
function contentOf(year: number) {
  const { title, url, shareText, shareUrl } = remoteConfig().budget ?? {};
  return {
    title: title || `Budget ${year}`,
    uri: url && isWebAddress(url) ? url : liveStream(),
    message: shareText || `Hey, Checkout the Union Budget ${year}, live-stream on Vontra app`,
    link: shareUrl || `${settings.BRANCH_LINK}/budget-${year}`,
  };
}

/** The live stream of the Union Budget. */
export default function Budget() {
  const navigation = useNavigation();
  const { year: requested } = useParams<'BUDGET_ROUTE'>();
  const [year] = useState(() => (Number.isInteger(requested) && requested ? requested : new Date().getFullYear()));
  const [content] = useState(() => contentOf(year));
  const { loading, userToken } = useAuthTokenFetch();

  const sharePage = async () => {
    recordEvent({ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label: 'Share' } });
    try {
      const option = await share.open({
        url: content.link,
        message: content.message,
        title: `Hey, Checkout the Union Budget ${year} on Vontra app`,
        subject: `Union Budget ${year}`,
      });
      recordEvent({ eventName: EVENT_SHARE_OPTION_CLICKED, extraInfo: { option } });
    } catch (error) {
      console.debug(error);
    }
  };
  const logIn = () => {
    // Brings the user back to this page after signing in.
    void openAfterSignIn(BUDGET_PAGE_DEEPLINK, String(year));
    openFirstScreen(navigation);
  };
  const action = userToken ? (
    <Button label="Share" mode="text" onPress={sharePage} style={buttonStyles.link} />
  ) : (
    <Button label="Login" mode="text" onPress={logIn} style={buttonStyles.link} />
  );
  return (
    <Page>
      <Header
        onBackPress={navigation.goBack}
        rightViews={loading ? undefined : action}
        showBackbutton
        title={content.title}
      />
      <View style={styles.page}>
        <SignedInPage uri={content.uri} />
        <View style={styles.calculator}>
          <Button
            block={false}
            label="Tax calculator"
            onPress={() =>
              navigation.push(RouteNames.WEB_SCREEN, { title: 'Tax Calculator', uri: settings.TAX_CALCULATOR })
            }
            rightIcon="arrow-forward"
            rounded
          />
        </View>
      </View>
    </Page>
  );
}
