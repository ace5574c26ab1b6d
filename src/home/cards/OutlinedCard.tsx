import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { Icon, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import type { FeedCard } from '../feed/types';
import { CardText } from './CardText';

interface OutlinedCardProps {
  onPress?: () => void;
  trackingData?: TrackingData;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const styles = StyleSheet.create({
  frame: { borderRadius: DIMENS.radius12, borderWidth: DIMENS.borderWidth, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: DIMENS.padding },
  texts: { flex: 1, marginHorizontal: DIMENS.margin },
  title: { opacity: 1 },
  subTitle: { marginTop: DIMENS.tinyMargin, opacity: 1 },
});

/** A pressable card with an outline and no background. */
export function OutlinedCard({ onPress, trackingData, style, children }: OutlinedCardProps) {
  const theme = useTheme();
  return (
    <View style={[styles.frame, { borderColor: theme[Color.Border1] }, style]}>
      <Touchable onPress={onPress} trackingData={trackingData}>
        {children}
      </Touchable>
    </View>
  );
}

interface OutlinedRowProps {
  cardData: Pick<FeedCard, 'thumbnail' | 'title' | 'subTitle'>;
  titleType: TextType;
  paddingVertical: number;
}

/** The content of an `OutlinedCard`: a small picture, two lines of text and an arrow. */
export function OutlinedRow({
  cardData: { thumbnail, title, subTitle },
  titleType,
  paddingVertical,
}: OutlinedRowProps) {
  return (
    <View style={[styles.row, { paddingVertical }]}>
      {thumbnail ? <AssetImage height={24} path={thumbnail} width={54} /> : null}
      <View style={styles.texts}>
        <CardText of={title} style={styles.title} type={titleType} defaultColor={Color.Text2} />
        <CardText of={subTitle} style={styles.subTitle} type={TextType.Body} defaultColor={Color.Text3} />
      </View>
      <Icon name="chevron-right" size={24} type="inactive" />
    </View>
  );
}
