import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import type { BlockProps } from '../types';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin },
  texts: { flex: 1 },
  thumbnail: { borderRadius: DIMENS.radius8, overflow: 'hidden' },
  picture: { width: '40%', aspectRatio: 1.2 },
  fill: { width: '100%', height: '100%' },
  // Light in both themes.
  tip: { flexDirection: 'row', gap: DIMENS.marginMedium, padding: DIMENS.padding, backgroundColor: '#DBF0E9' },
  compare: { flexDirection: 'row', padding: DIMENS.padding, gap: DIMENS.margin },
  round: { borderRadius: DIMENS.radius8 },
});

/** The title and subtitle of a block, if it has them. */
export function BlockHeading({ component: { title, subTitle } }: BlockProps) {
  return (
    <>
      {title ? <TextView type={TextType.Headline4}>{title}</TextView> : null}
      {subTitle ? (
        <TextView color={Color.Text3} type={TextType.Subtitle2}>
          {subTitle}
        </TextView>
      ) : null}
    </>
  );
}

export function Text({ component }: BlockProps) {
  return (
    <View>
      <BlockHeading component={component} />
      <TextView color={Color.Text2} type={TextType.Body}>
        {component.description}
      </TextView>
    </View>
  );
}

export function TextWithThumbnail({ component }: BlockProps) {
  const theme = useTheme();
  const { thumbnail } = component;
  return (
    <View style={styles.row}>
      {thumbnail ? (
        <View style={[styles.thumbnail, { backgroundColor: theme[Color.CtaText1] }]}>
          <AssetImage height={56} path={thumbnail} width={56} />
        </View>
      ) : null}
      <View style={styles.texts}>
        <Text component={component} />
      </View>
    </View>
  );
}

export function TextWithImage({ component: { image, title, description } }: BlockProps) {
  return (
    <View style={styles.row}>
      {image?.url ? (
        <View style={styles.picture}>
          <AssetImage height={1} path={image.url} resizeMode="contain" style={styles.fill} width={1} />
        </View>
      ) : null}
      <View style={styles.texts}>
        <Text component={{ title, description }} />
      </View>
    </View>
  );
}

const TIP = { color: '#135B45' };

export function TextTip({ component: { thumbnail, description } }: BlockProps) {
  return (
    <View style={[styles.tip, styles.round]}>
      {thumbnail ? <AssetImage height={20} path={thumbnail} width={20} /> : null}
      <TextView style={[styles.texts, TIP]} type={TextType.Body}>
        {description}
      </TextView>
    </View>
  );
}

export function TextComparator({ component: { compare } }: BlockProps) {
  const theme = useTheme();
  if (!compare) return null;
  const side = (of: typeof compare.textL) => (
    <View style={styles.texts}>
      <Text component={{ title: of?.title, description: of?.description }} />
    </View>
  );
  return (
    <View style={[styles.compare, styles.round, { backgroundColor: theme[Color.InputBg] }]}>
      {side(compare.textL)}
      <Divider isVertical style={{ width: 1, backgroundColor: theme[Color.Border2] }} />
      {side(compare.textR)}
    </View>
  );
}
