import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import type { CollectionInfo } from './listing';

const styles = StyleSheet.create({
  text: { padding: DIMENS.padding, gap: DIMENS.smallMargin },
  risk: {
    alignSelf: 'flex-start',
    marginVertical: DIMENS.smallMargin,
    paddingHorizontal: DIMENS.mediumPadding,
    paddingVertical: 2,
    borderRadius: DIMENS.radius4,
    // Neutral on every picture: a colour would judge the risk.
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
  picture: { height: '100%' },
  // Dims the picture, so that the texts can be read.
  dimming: { opacity: 0.65 },
  columns: { flexDirection: 'row', gap: DIMENS.margin },
  column: { flex: 1 },
});

const Column = ({ caption, value }: { caption: string; value?: string | null }) => (
  <View collapsable={false} style={styles.column}>
    <TextView color={Color.Text2} numberOfLines={1} type={TextType.Label3}>
      {caption}
    </TextView>
    <TextView numberOfLines={1} type={TextType.H3}>
      {value}
    </TextView>
  </View>
);

function Texts({ title, subTitle, risk, suitableFor, duration }: CollectionInfo) {
  return (
    <View style={styles.text}>
      <TextView numberOfLines={1} type={TextType.Headline4}>
        {title}
      </TextView>
      <TextView numberOfLines={2} type={TextType.Subtitle3}>
        {subTitle}
      </TextView>
      <View style={styles.risk}>
        <TextView color={Color.ContrastText} numberOfLines={1} type={TextType.Label2}>
          {risk}
        </TextView>
      </View>
      <View style={styles.columns}>
        <Column caption="Ideal for" value={suitableFor} />
        <Column caption="Ideal Duration" value={duration} />
      </View>
    </View>
  );
}

/** A collection of funds: its description, on its picture. */
export function CollectionCard({ collection }: { collection: CollectionInfo }) {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  return (
    <View style={{ backgroundColor: theme[Color.BG18] }}>
      <View style={StyleSheet.absoluteFill}>
        <AssetImage height={0} path={collection.image?.url} resizeMode="cover" style={styles.picture} width={width} />
        <View style={[StyleSheet.absoluteFill, styles.dimming, { backgroundColor: theme[Color.BG18] }]} />
      </View>
      <Ground is="night">
        <Texts {...collection} />
      </Ground>
    </View>
  );
}
