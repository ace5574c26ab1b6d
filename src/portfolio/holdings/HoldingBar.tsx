import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, TextView } from '@/ui/kit';
import { useFootBar, useFootGround } from '@/ui/kit/footBars';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Placeholder } from '@/ui/widgets/Placeholder';
import type { Holding } from '../fundTags';
import {
  folioOf,
  fromV2ResponseStructureToV1,
  getCardProps,
  getExtraInfo,
  INVEST_LABELS,
  productIdOf,
} from './holdingSteps';
import { useFolioDetails } from './useFolioDetails';
import { useInvestMore } from './useInvestMore';
import { useRedeem } from './useRedeem';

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
  waiting: { flex: 1, height: DIMENS.buttonHeight },
});

/** The buttons to redeem the holding on view or to invest more in it. */
export function HoldingBar({ holding }: { holding: Holding }) {
  const theme = useTheme();
  const bar = useFootBar();
  const ground = useFootGround(theme[Color.BG4]);
  const { details, loading, refetch } = useFolioDetails(holding);
  const { redeem, sheets } = useRedeem(
    {
      productId: productIdOf(holding),
      folioNumber: folioOf(holding),
      fundName: holding.product?.name ?? '',
      investmentTransaction: fromV2ResponseStructureToV1(holding),
      cardProps: getCardProps(holding),
    },
    details,
  );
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
          disabled={!details?.investmentStatus?.investMoreVisible}
          isBusy={isLoading}
          label={INVEST_LABELS[step]}
          onPress={() => investMore()}
          style={styles.button}
          trackingData={trackingData}
        />
      </View>
    </>
  );
  const waiting = () => (
    <>
      <Placeholder style={styles.waiting} />
      <Placeholder style={styles.waiting} />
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
    <View ref={bar} style={[styles.bar, ground, { borderTopColor: theme[Color.Border1] }]}>
      {details ? buttons() : loading ? waiting() : failed()}
      {sheets}
    </View>
  );
}
