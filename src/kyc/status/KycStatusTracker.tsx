import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetKycTrackingDetailsQuery } from '@/api/documents/kyc.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_SCREEN_DETAILS, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Button, Loader, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { NeedHelp } from '@/ui/widgets/NeedHelp';
import { QueryView } from '@/ui/widgets/QueryView';
import { KycStatusTrackerCard } from '../KycStatusTrackerCard';

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: DIMENS.margin, gap: DIMENS.margin },
  head: { gap: DIMENS.mediumMargin },
  button: { margin: 0 },
});

/** The progress of the submitted documents. `step` is the KYC state that is reported with it. */
export function KycStatusTracker({ step }: { step: string | undefined }) {
  const navigation = useNavigation();
  const query = useGetKycTrackingDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const tracking = query.data?.trackKycStatus;
  // Every report already identifies the user, so neither mail address nor PAN is added.
  const reported = { status: tracking?.overallStatus, reuploadDocs: tracking?.reupload, step };
  useEffect(() => {
    if (tracking) recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo: { label: 'KYC status', ...reported } });
  }, [tracking]);

  const goOn = (reupload: boolean) => {
    if (reupload) navigation.replace(RouteNames.KYC_HOME_ROUTE);
    else navigation.goBack();
  };
  const contact = () => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Email US', ...reported } });
    navigation.navigate(RouteNames.EMAIL_US_ROUTE);
  };
  return (
    <QueryView
      failure={() => <GenericErrorPage onBackPressed={navigation.goBack} />}
      pick={(data) => data.trackKycStatus}
      query={query}
      waiting={<Loader />}
    >
      {({ title, subTitle, reupload, mileStones }) => (
        <View style={styles.page}>
          <ScrollView contentContainerStyle={styles.content}>
            <View style={styles.head}>
              <TextView accessibilityRole="header" type={TextType.Headline2}>
                {title}
              </TextView>
              <TextView color={Color.Text2} type={TextType.Body}>
                {subTitle}
              </TextView>
            </View>
            {mileStones ? <KycStatusTrackerCard mileStones={mileStones} /> : null}
          </ScrollView>
          <FootBar>
            <Button
              label={reupload ? 'Re-Upload Now' : 'Go Home'}
              onPress={() => goOn(reupload ?? false)}
              style={styles.button}
              trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: reported }}
            />
            <NeedHelp onPress={contact} />
          </FootBar>
        </View>
      )}
    </QueryView>
  );
}
