import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { COLORS } from '@/ui/theme/themeConfig';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { BuyNowButton } from './BuyNowButton';
import type { MarketPlan, PlanPrice } from './marketplace';

const styles = StyleSheet.create({
  card: { marginTop: DIMENS.largeMargin, padding: DIMENS.padding, borderRadius: DIMENS.radius12 },
  saving: {
    position: 'absolute',
    top: -14,
    right: DIMENS.margin,
    minWidth: 64,
    paddingHorizontal: DIMENS.mediumPadding,
    paddingVertical: DIMENS.smallPadding,
    borderRadius: DIMENS.radius4,
  },
  centred: { textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: DIMENS.mediumMargin },
  words: { flex: 1 },
  price: { alignItems: 'flex-end' },
  struck: { textDecorationLine: 'line-through' },
  foot: { flexDirection: 'row', alignItems: 'flex-end', marginTop: DIMENS.mediumMargin },
  link: { alignSelf: 'flex-start', minHeight: 36, justifyContent: 'center' },
  underlined: { textDecorationLine: 'underline' },
  button: { alignSelf: 'flex-start', marginTop: DIMENS.margin },
});

interface ItrMarketPlanCardV2Props {
  cardData: MarketPlan;
  price: PlanPrice | undefined;
  knowMorePressed: () => void;
  buyNowPressed: () => void;
}

/** A plan on a background colour of its own, which is light in both themes. */
export function ItrMarketPlanCardV2({ cardData, price, knowMorePressed, buyNowPressed }: ItrMarketPlanCardV2Props) {
  const { name, note, image } = cardData;
  const isReduced = (price?.discountPercentage ?? 0) > 0;
  return (
    <Ground is="light">
      <View style={[styles.card, { backgroundColor: image?.backgroundColor ?? COLORS.blue200 }]}>
        <View style={styles.row}>
          <TextView style={styles.words} type={TextType.Headline4}>
            {name}
          </TextView>
          {price ? (
            <View style={styles.price}>
              <TextView type={TextType.Headline2}>₹{price.discountedPrice}</TextView>
              {isReduced ? (
                <TextView color={Color.Text3} style={styles.struck} type={TextType.Body}>
                  ₹{price.listPrice}
                </TextView>
              ) : null}
            </View>
          ) : null}
        </View>
        <View style={styles.foot}>
          <View style={styles.words}>
            <TextView color={Color.Text2} type={TextType.Body}>
              {note}
            </TextView>
            <Touchable hitSlop={8} onPress={knowMorePressed} style={styles.link}>
              <TextView style={styles.underlined} type={TextType.Action}>
                Know more
              </TextView>
            </Touchable>
            <BuyNowButton onPress={buyNowPressed} style={styles.button} />
          </View>
          {image?.width && image.height ? (
            <AssetImage height={image.height} path={image.url} width={image.width} />
          ) : null}
        </View>
        {isReduced ? (
          <View style={[styles.saving, { backgroundColor: COLORS.grey900 }]}>
            <Ground is="night">
              <TextView style={styles.centred} type={TextType.Tag}>
                Save {price?.discountPercentage}%
              </TextView>
            </Ground>
          </View>
        ) : null}
      </View>
    </Ground>
  );
}
