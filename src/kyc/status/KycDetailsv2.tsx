import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useGetPendingActionsAndKycStatusv2Query } from '@/api/documents/kyc.generated';
import { usePollWhile } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { Button, Card, Header, Icon, Loader, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { Tag } from '@/ui/widgets/Tag';
import { KycStatusTracker } from './KycStatusTracker';
import { reportStatus } from './reportStatus';
import { type KycView, kycViewOf, PROCEED, UNKNOWN } from './statusRules';

const styles = StyleSheet.create({
  page: { padding: DIMENS.margin },
  card: { gap: DIMENS.marginMedium },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  left: { flex: 1 },
  button: { margin: 0 },
});

interface CardProps {
  view: Exclude<KycView, 'tracker'>;
  name: string;
  pan: string;
  onStart: () => void;
}

const Small = ({
  color = Color.Text2,
  children,
}: {
  color?: typeof Color.Text2 | typeof Color.Error;
  children: string;
}) => (
  <TextView color={color} style={styles.left} type={TextType.Body3}>
    {children}
  </TextView>
);

function StatusCard({ view, name, pan, onStart }: CardProps) {
  const head = (right?: ReactNode) =>
    name || right ? (
      <View style={styles.row}>
        <TextView style={styles.left} type={TextType.Action}>
          {name}
        </TextView>
        {right}
      </View>
    ) : null;
  const start = (label: string) => (
    <View style={styles.row}>
      <Small>{PROCEED}</Small>
      <Button block={false} label={label} onPress={onStart} small style={styles.button} />
    </View>
  );
  switch (view) {
    case 'verified':
      return (
        <View style={styles.row}>
          <View style={styles.left}>
            <TextView type={TextType.Action}>{name}</TextView>
            <TextView color={Color.Text3} type={TextType.Body3}>
              {pan}
            </TextView>
          </View>
          <Icon name="check-circle" size={20} type="success" />
          <TextView color={Color.Success} type={TextType.Action}>
            Verified
          </TextView>
        </View>
      );
    case 'attention':
      return (
        <>
          {head(<Tag icon="warning" label="Need Attention" type="ERROR" />)}
          {start('UPDATE')}
        </>
      );
    case 'start':
      return (
        <>
          {head()}
          {start('START')}
        </>
      );
    default:
      return (
        <>
          {head()}
          <Small color={Color.Error}>{UNKNOWN}</Small>
        </>
      );
  }
}

/** The second version of the KYC status: verified, under review, or still to be done. */
export default function KycDetailsv2() {
  const navigation = useNavigation();
  const user = useGetUserDetailsQuery({ fetchPolicy: 'network-only' });
  const status = useGetPendingActionsAndKycStatusv2Query({ fetchPolicy: 'network-only' });
  const { data, error } = status;
  const state = data?.kycStatusv2?.kycStatus;
  useEffect(() => reportStatus(error, data && { status: state }), [data, error]);
  const view = kycViewOf(data?.pendingActions, state, data?.ndmlKycDetailsForUser?.kycStatus);
  usePollWhile(view === 'unknown');
  const header = <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title="KYC Status" />;
  if (user.loading || (status.loading && !data)) return <Loader header={header} />;

  const { fullName, pan } = user.data?.userDetails?.entity?.userPersonalDetails ?? {};
  return (
    <Page>
      {header}
      {view === 'tracker' ? (
        <KycStatusTracker step={state ?? undefined} />
      ) : (
        <View style={styles.page}>
          <Card padding={DIMENS.paddingMedium}>
            <View style={styles.card}>
              <StatusCard
                name={fullName ?? ''}
                onStart={() => navigation.navigate(RouteNames.KYC_HOME_ROUTE)}
                pan={pan ?? ''}
                view={view}
              />
            </View>
          </Card>
        </View>
      )}
    </Page>
  );
}
