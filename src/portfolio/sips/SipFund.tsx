import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';

export interface ShownFund {
  productId?: string | number | null;
  productName?: string | null;
  productImageUrl?: string | null;
  /** "Equity", "Direct", "Large Cap" */
  tags?: readonly string[];
}

const LOGO = 28;

const styles = StyleSheet.create({
  fund: { alignItems: 'center', gap: DIMENS.smallMargin },
  waiting: { width: 120, marginVertical: 4 },
  logo: { width: LOGO, height: LOGO, borderRadius: LOGO / 2 },
  centred: { textAlign: 'center' },
});

/** The fund at the top of a page about its SIPs. */
export function SipFund(fund: ShownFund & { isLoading?: boolean; onPress: (productId: string) => void }) {
  const { productId, productName, productImageUrl, tags = [], isLoading, onPress } = fund;
  return (
    <Touchable onPress={() => onPress(String(productId ?? ''))} style={styles.fund}>
      {productImageUrl ? (
        <FundLogo borderRadius={LOGO / 2} name={productName} path={productImageUrl} size={LOGO} />
      ) : null}
      <TextView style={styles.centred} type={TextType.Headline4}>
        {productName}
      </TextView>
      {isLoading ? (
        <Placeholder style={styles.waiting} />
      ) : (
        <TextView color={Color.Text3} style={styles.centred} type={TextType.Tag}>
          {tags.join(' · ')}
        </TextView>
      )}
    </Touchable>
  );
}

/** Its placeholder, while nothing is known of the fund. */
export const SipFundWaiting = () => (
  <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.fund}>
    <Placeholder style={styles.logo} />
    <TextPlaceholder type={TextType.Headline4} width="60%" />
    <Placeholder style={styles.waiting} />
  </View>
);
