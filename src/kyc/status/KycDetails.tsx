import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useGetPendingActionsAndKycStatusQuery } from '@/api/documents/kyc.generated';
import { usePollWhile } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { KYCAction } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { opener } from '@/platform/opener';
import { commonConstants } from '@/services/assets';
import { getFormattedDate } from '@/services/dates';
import { mailtoLink } from '@/services/mailtoLink';
import { Button, Card, Container, Icon, Loader, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { reportStatus } from './reportStatus';
import { kycActionOf } from './statusRules';

const styles = StyleSheet.create({
  card: { gap: DIMENS.marginMedium },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  left: { flex: 1, minWidth: 0 },
  button: { margin: 0 },
});

const LABEL_COLORS = {
  [KYCAction.NO_ACTION]: Color.Success,
  [KYCAction.WAIT]: Color.Text1,
  [KYCAction.CONTACT_SUPPORT]: Color.Text1,
  [KYCAction.ERROR]: Color.Error,
  [KYCAction.START]: Color.Error,
};

/** The older version of the KYC status. */
export default function KycDetails() {
  const navigation = useNavigation();
  const user = useGetUserDetailsQuery({ fetchPolicy: 'network-only' });
  const status = useGetPendingActionsAndKycStatusQuery({ fetchPolicy: 'network-only' });
  const { data, error } = status;
  useEffect(() => reportStatus(error, data && { status: data.kyc?.cKycStatus }), [data, error]);
  const { action, label, message } = kycActionOf(data?.pendingActions, data?.kyc?.cKycStatus);
  usePollWhile(action === KYCAction.WAIT || action === KYCAction.ERROR);
  if (user.loading || (status.loading && !data)) return <Loader />;

  const { fullName, pan } = user.data?.userDetails?.entity?.userPersonalDetails ?? {};
  const sentAt = data?.kyc?.latestDocSubmissionTime;
  const writeMail = () => opener.openLink(mailtoLink({ to: commonConstants.email.support })).catch(console.warn);
  const canMail = action === KYCAction.CONTACT_SUPPORT;
  return (
    <Container>
      <Card padding={DIMENS.paddingMedium}>
        <View style={styles.card}>
          <View style={styles.row}>
            <TextView style={styles.left} type={TextType.Action}>
              {fullName ?? ''}
            </TextView>
            {action === KYCAction.NO_ACTION ? <Icon name="check-circle" size={20} type="success" /> : null}
            {label ? (
              <TextView
                accessibilityRole={canMail ? 'link' : undefined}
                color={LABEL_COLORS[action]}
                onPress={canMail ? writeMail : undefined}
                type={TextType.Action}
              >
                {label}
              </TextView>
            ) : null}
          </View>
          {action === KYCAction.NO_ACTION || action === KYCAction.WAIT ? (
            <View style={styles.row}>
              <TextView color={Color.Text3} style={styles.left} type={TextType.Body3}>
                {pan ?? ''}
              </TextView>
              <TextView color={Color.Text3} type={TextType.Body3}>
                {sentAt ? getFormattedDate(sentAt) : ''}
              </TextView>
            </View>
          ) : (
            <View style={styles.row}>
              <TextView color={Color.Text2} style={styles.left} type={TextType.Body3}>
                {message}
              </TextView>
              <Button
                block={false}
                disabled={action !== KYCAction.START}
                label="START"
                onPress={() => navigation.navigate(RouteNames.KYC_HOME_ROUTE)}
                small
                style={styles.button}
              />
            </View>
          )}
        </View>
      </Card>
    </Container>
  );
}
