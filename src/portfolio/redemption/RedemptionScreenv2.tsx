import { useCallback, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useReadOnFocus } from '@/app/navigation/useReadOnFocus';
import { FundCard02 } from '@/funds/FundCard02';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { BottomSheet, Button, Container, Header, Loader, TextView } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BottomSheetLoader } from '@/ui/widgets/BottomSheetLoader';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { FootBar } from '@/ui/widgets/FootBar';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { OtpSheets } from '@/ui/widgets/OtpSheets';
import { QueryView } from '@/ui/widgets/QueryView';
import { useLockinStatement } from '../holdings/useLockinStatement';
import { AmountOrUnits } from './AmountOrUnits';
import { CheckingOrder } from './CheckingOrder';
import { useGetRedemptionDetailsQuery } from './documents.generated';
import { InvestmentInfoGrid } from './InvestmentInfoItem';
import { getCurrentNavMessage, getInvestmentInfoList, type RedemptionComponent } from './infoRows';
import { RedemptionInfoSheet } from './RedemptionInfoSheet';
import { RedemptionSuccessView } from './RedemptionSuccessView';
import { limitsOf, type RedemptionDetails, redemptionFigures } from './redemptionEntry';
import { useRedemptionEntry } from './useRedemptionEntry';
import { useRedemptionOrder } from './useRedemptionOrder';

const FAQ = {
  categoryId: 'FAQ_REDEEM',
  sectionId: 'FAQ_SEC_MF',
  category: 'Redemption/Refund',
  shouldFetchQuestions: true,
};

const styles = StyleSheet.create({
  scroll: { flexGrow: 1 },
  fund: { paddingHorizontal: DIMENS.padding },
  band: { height: 10 },
  facts: { flex: 1, padding: DIMENS.padding, paddingTop: DIMENS.largePadding, gap: DIMENS.largeMargin },
  notice: { marginTop: 'auto' },
  button: { margin: 0 },
});

const recordText = (label: string) => recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label } });

function Help() {
  const { navigate } = useNavigation();
  const open = () => {
    Keyboard.dismiss();
    navigate(RouteNames.FAQ_ROUTE, FAQ);
    recordText('Help');
  };
  return (
    <TextView accessibilityRole="button" color={Color.Primary} onPress={open} type={TextType.Action}>
      Help
    </TextView>
  );
}

function RedemptionForm({ details }: { details: RedemptionDetails }) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { investment, investmentTransaction, fundName } = useParams<'REDEMPTION_V2_ROUTE'>();
  const entry = useRedemptionEntry(limitsOf(details));
  const order = useRedemptionOrder(details, entry);
  const statement = useLockinStatement();
  const [component, setComponent] = useState<RedemptionComponent>();
  const [isExplaining, setExplaining] = useState(false);
  const explain = useCallback((wanted: RedemptionComponent) => {
    Keyboard.dismiss();
    setComponent(wanted);
    setExplaining(true);
  }, []);

  const { currentNav, currentNavDate } = details.transactionalDetails ?? {};
  const { stage, ending } = order;
  if (stage !== 'idle') {
    return (
      <Loader>
        <TextView type={TextType.Headline4}>
          {stage === 'sending' ? 'Processing your order' : 'Checking your order'}
        </TextView>
      </Loader>
    );
  }
  if (ending?.is === 'placed') {
    return <RedemptionSuccessView amount={ending.amount} fundName={fundName} productId={investment.productId} />;
  }
  if (ending?.is === 'refused') return <GenericErrorPage message={ending.text} onBackPressed={navigation.goBack} />;
  if (ending?.is === 'unknown') return <CheckingOrder onBack={order.dropEnding} />;

  const figures = redemptionFigures(entry.text, entry.mode, entry.isValid, details);
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <AppStatusBar />
      <Header elevated={false} onBackPress={navigation.goBack} rightViews={<Help />} showBackbutton title="Redeem" />
      <ScrollView
        contentContainerStyle={styles.scroll}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <View style={styles.fund}>
          <FundCard02 id={investmentTransaction.product.id} />
        </View>
        <AmountOrUnits entry={entry} nav={currentNav} />
        <View style={[styles.band, { backgroundColor: theme[Color.Border1] }]} />
        <View style={styles.facts}>
          <InvestmentInfoGrid infos={getInvestmentInfoList(details, entry.mode, figures)} onMore={explain} />
          <TextView
            accessibilityRole="button"
            color={Color.Primary}
            onPress={() => {
              recordText('More details');
              explain('moreDetails');
            }}
            type={TextType.Action}
          >
            More details
          </TextView>
          <TextView color={Color.Text3} style={styles.notice} type={TextType.Tag}>
            {getCurrentNavMessage(currentNavDate)}
          </TextView>
        </View>
      </ScrollView>
      <FootBar>
        <Button
          disabled={!entry.isValid}
          label={entry.isAll ? 'Redeem all' : 'Redeem'}
          onPress={order.submit}
          style={styles.button}
          trackCTAStatus
        />
      </FootBar>
      <RedemptionInfoSheet
        component={component}
        details={details}
        entry={entry}
        figures={figures}
        onClose={() => setExplaining(false)}
        onDownloadDetails={() => {
          setExplaining(false);
          void statement.download({ ...investment, fundName });
        }}
        open={isExplaining}
      />
      {statement.waiting}
      <BottomSheet
        animationType="none"
        closeOnPressBack={false}
        closeOnPressMask={false}
        open={order.otp.step === 'sending'}
      >
        <BottomSheetLoader
          loadingType="loading"
          message="Please wait while we connect with the fund house. This may take a few moments.."
        />
      </BottomSheet>
      <OtpSheets flow={order.otp} />
      <ConfirmSheet
        actions={[{ label: 'OK, understood', onPress: order.dropOtpProblem }]}
        onClose={order.dropOtpProblem}
        open={order.otpProblem !== ''}
        text={order.otpProblem}
        title="Something went wrong!"
      />
    </Container>
  );
}

const isWhole = ({ transactionalDetails, productDetails, timelines }: RedemptionDetails) =>
  transactionalDetails && productDetails && timelines;

/** Sells units of one folio, by amount, by units, or all of them. */
export default function RedemptionScreenv2() {
  const { goBack } = useNavigation();
  const { investment } = useParams<'REDEMPTION_V2_ROUTE'>();
  const query = useGetRedemptionDetailsQuery({
    variables: { ...investment, fetchOngoingOrders: true },
    fetchPolicy: 'network-only',
  });
  useReadOnFocus(query.refetch);
  return (
    <QueryView
      failure={() => <GenericErrorPage onBackPressed={goBack} />}
      pick={({ getRedemptionDetails: details }) => (details && isWhole(details) ? details : null)}
      query={query}
      waiting={<Loader />}
    >
      {(details) => <RedemptionForm details={details} />}
    </QueryView>
  );
}
