import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { recordPress } from '@/services/analytics';
import { Button, TextView } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import type { Holding } from '../fundTags';
import {
  type FolioDetails,
  folioOf,
  fromV2ResponseStructureToV1,
  getCardProps,
  getExtraInfo,
  INVEST_LABELS,
  productIdOf,
  redeemStep,
} from './holdingSteps';
import { useFolioDetails } from './useFolioDetails';
import { useInvestMore } from './useInvestMore';
import { useLockinStatement } from './useLockinStatement';

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: DIMENS.buttonHeight + 2 * DIMENS.marginMedium,
    paddingHorizontal: DIMENS.padding,
    gap: DIMENS.marginMedium,
    borderTopWidth: DIMENS.borderWidth,
  },
  half: { flex: 1 },
  button: { margin: 0 },
  text: { flex: 1 },
});

/** Leads to the sale of this very holding. */
function useRedeem(holding: Holding, details: FolioDetails | undefined) {
  const { navigate } = useNavigation();
  const statement = useLockinStatement();
  const [isChoosing, setChoosing] = useState(false);
  const [productId, folioNumber, fundName] = [productIdOf(holding), folioOf(holding), holding.product?.name ?? ''];
  const sold = { investmentTransaction: fromV2ResponseStructureToV1(holding), cardProps: getCardProps(holding) };

  const refuse = () => {
    const { statusMessage, documentAvaliable } = details?.investmentStatus ?? {};
    toast.show({
      text: statusMessage || 'Investment cannot be redeeemed currently',
      duration: 5000,
      buttonText: documentAvaliable ? 'Download\ndetails' : undefined,
      onClose(reason) {
        if (reason !== 'user') return;
        const extraInfo = { label: 'Download details', header: 'Redeem Unavailablity', subHeader: statusMessage };
        recordPress({ eventName: EVENT_TEXT_CLICKED, extraInfo });
        void statement.download({ folioNumber, productId, fundName });
      },
    });
  };
  const redeem = (hasChosen = false) => {
    setChoosing(false);
    const step = details ? redeemStep(details, productId, hasChosen) : 'refused';
    if (step === 'refused') refuse();
    else if (step === 'choose') setChoosing(true);
    else if (step === 'bankCheck') {
      navigate(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, { doPennyDrop: false, mode: 'details-mismatch' });
    } else {
      navigate(RouteNames.REDEMPTION_V2_ROUTE, {
        ...sold,
        investment: { productId, folioNumber },
        fundName,
        productId,
      });
    }
  };
  const redeemAtOnce = () => {
    setChoosing(false);
    navigate(RouteNames.INSTANT_REDEMPTION, sold);
  };
  const sheets = (
    <>
      <ConfirmSheet
        actions={[
          { label: 'Insta Redeem', onPress: redeemAtOnce, trackingData: { extraInfo: { fundName } } },
          {
            label: 'Redeem',
            onPress: () => redeem(true),
            trackingData: { extraInfo: { fundName, productId, header: 'Choose redemption type' } },
          },
        ]}
        dismissable={false}
        onClose={() => setChoosing(false)}
        open={isChoosing}
        text="With instant redeem, the amount credit to bank is expected in 1 hour. Available only on select funds."
        title="Choose redemption mode"
        trackingData={{ extraInfo: { label: 'Choose redemption option' } }}
      />
      {statement.waiting}
    </>
  );
  return { redeem, sheets };
}

/** What can be done with the holding on view. */
export function HoldingBar({ holding }: { holding: Holding }) {
  const theme = useTheme();
  const bar = useFootBar();
  const { details, loading, refetch } = useFolioDetails(holding);
  const { redeem, sheets } = useRedeem(holding, details);
  const { step, investMore, isLoading } = useInvestMore(holding);
  const trackingData = { extraInfo: getExtraInfo(holding) };
  const isRedeemable = details?.investmentStatus?.redeemable ?? false;
  const ink = isRedeemable ? Color.Primary : Color.InactiveCta1;

  const buttons = () => (
    <>
      <View style={styles.half}>
        <Button
          label="Redeem"
          labelColor={ink}
          mode="outlined"
          onPress={() => redeem()}
          style={[styles.button, { borderColor: theme[ink] }]}
          trackingData={trackingData}
        />
      </View>
      <View style={styles.half}>
        <Button
          disabled={!details?.investmentStatus?.investMoreVisible || isLoading}
          label={INVEST_LABELS[step]}
          onPress={() => investMore()}
          style={styles.button}
          trackingData={trackingData}
        />
      </View>
    </>
  );
  const failed = () => (
    <>
      <TextView color={Color.Text2} style={styles.text} type={TextType.Tag}>
        We could not check what can be done with this folio.
      </TextView>
      <Button
        block={false}
        label="Try again"
        mode="text"
        onPress={() => void refetch().catch(console.debug)}
        style={styles.button}
      />
    </>
  );
  return (
    <View ref={bar} style={[styles.bar, { backgroundColor: theme[Color.BG4], borderTopColor: theme[Color.Border1] }]}>
      {details ? buttons() : loading ? <ActivityIndicator color={theme[Color.Primary]} size="large" /> : failed()}
      {sheets}
    </View>
  );
}
