import { StyleSheet, View } from 'react-native';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { navigateToKycDocScreen } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Illustration } from '@/ui/illustrations/Illustration';
import { kyc } from '@/ui/illustrations/people';
import { Button, Loader, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { prepareDocuments } from './documentRecords';
import { SettledKyc, useSettledKyc } from './SettledKyc';

const styles = StyleSheet.create({
  half: { flex: 1, justifyContent: 'center', alignItems: 'center', padding: DIMENS.margin },
  text: { flex: 1, alignItems: 'center', gap: DIMENS.margin, padding: DIMENS.largeMargin },
  centred: { textAlign: 'center' },
  button: { margin: 0 },
});

/** Explains what a KYC is, and starts it. */
export default function KycHome() {
  const navigation = useNavigation();
  const { data, loading } = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const state = useSettledKyc();
  if ((loading && !data) || (state.isLoading && !state.isKnown)) return <Loader />;
  if (!state.isKnown) return <ErrorLoadingPage onReload={() => void state.ask().catch(console.debug)} />;
  if (state.settled) return <SettledKyc is={state.settled} />;
  const start = () => {
    prepareDocuments();
    navigateToKycDocScreen(navigation, data?.userDetails?.ndmlKycEnabledForUser ?? false);
  };
  return (
    <Page>
      <View style={styles.half}>
        <Illustration height="100%" width="100%" xml={kyc} />
      </View>
      <View style={styles.text}>
        <TextView accessibilityRole="header" style={styles.centred} type={TextType.Headline3}>
          What is a KYC?
        </TextView>
        <TextView color={Color.Text2} style={styles.centred} type={TextType.Body}>
          KYC Stands for “Know your customer”. According to SEBI guidelines, it is mandatory for a user to complete a
          KYC to process mutual fund investments.
        </TextView>
      </View>
      <FootBar>
        <Button label="START" onPress={start} style={styles.button} trackingData={{ extraInfo: { label: 'Start' } }} />
      </FootBar>
    </Page>
  );
}
