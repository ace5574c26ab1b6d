import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { inFlight } from '@/app/inFlight/inFlight';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { signInRoute } from '@/app/session/signInRoute';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { settings } from '@/services/settings';
import { Button, Header, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ContainerWrapper } from '@/ui/widgets/ContainerWrapper';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { SignedInPage } from '@/ui/widgets/SignedInPage';
import { type BrokerOutcome, brokerOutcome, failureReasons } from './brokerOutcome';

export interface CgImportWebviewParams {
  /** Full address of the broker's page, from the server. */
  uri: string;
  title?: string;
  /** The server's name for the broker. */
  platform: string;
  /** The last parts of the addresses to which the broker's page goes after a success or a failure. */
  successUrl: string;
  failureUrl: string;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  failure: { gap: DIMENS.margin, paddingTop: DIMENS.largePadding },
  centred: { textAlign: 'center' },
  reasons: { gap: DIMENS.marginMedium, padding: DIMENS.padding, borderRadius: DIMENS.radius12 },
});

function NotImported({ broker }: { broker: string }) {
  const theme = useTheme();
  return (
    <ContainerWrapper style={styles.failure}>
      <TextView accessibilityRole="header" style={styles.centred} type={TextType.Headline4}>
        {`Oops! We are unable to import the data from ${broker}`}
      </TextView>
      <TextView type={TextType.Body}>{"Your data couldn't be imported due to one of the reasons:"}</TextView>
      <View style={[styles.reasons, { backgroundColor: theme[Color.TagBG] }]}>
        {failureReasons(broker).map((reason, index) => (
          <TextView key={reason} type={TextType.Body}>
            {`${index + 1}. ${reason}`}
          </TextView>
        ))}
      </View>
    </ContainerWrapper>
  );
}

/** The user signs in to a broker, which then sends the year's sales to the server. */
export default function CapitalGainsImportWebviewScreen() {
  const navigation = useNavigation();
  const { uri, title, platform, ...ends } = useParams<'CG_IMPORT_WEBVIEW_ROUTE'>();
  const { loading, userToken } = useAuthTokenFetch();
  const [outcome, setOutcome] = useState<BrokerOutcome>();
  useEffect(() => {
    if (loading || userToken) return;
    navigation.goBack();
    rootNavigation.navigate(signInRoute());
  }, [loading, userToken]);

  useEffect(() => {
    if (outcome) return undefined;
    // The phone may end the app while the user gets the broker's code in another one. The next start then tells them
    // about the interrupted import.
    const task = inFlight.begin('reading', { name: `Your import from ${platform}` });
    return () => inFlight.forget(task);
  }, [outcome]);

  const handleRequest = (address: string): boolean => {
    const end = brokerOutcome(address, ends);
    if (end) setOutcome(end);
    return !end;
  };
  return (
    <Page>
      <Header title={title} />
      {outcome ? (
        <>
          <View style={styles.page}>
            {outcome === 'success' ? (
              <EmptyState drawing="documents-received" is="done" title="Your data was successfully imported." />
            ) : (
              <NotImported broker={platform} />
            )}
          </View>
          <FootBar>
            <Button label="Okay" onPress={navigation.goBack} style={{ margin: 0 }} />
          </FootBar>
        </>
      ) : (
        <SignedInPage onRequest={handleRequest} sessionFor={settings.TALLIX_BASE_URL} uri={uri} />
      )}
    </Page>
  );
}
