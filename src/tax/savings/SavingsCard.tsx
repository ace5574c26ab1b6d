import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  card: { padding: DIMENS.padding, gap: DIMENS.marginMedium, borderWidth: 1, borderRadius: DIMENS.radius8 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: DIMENS.mediumMargin },
  tag: { paddingHorizontal: DIMENS.paddingMedium, paddingVertical: DIMENS.smallPadding, borderRadius: DIMENS.radius14 },
  point: { flexDirection: 'row', gap: DIMENS.marginMedium },
  text: { flex: 1 },
  strip: { flexDirection: 'row', borderRadius: DIMENS.radius8, paddingVertical: DIMENS.mediumPadding },
  cell: { flex: 1, alignItems: 'center', paddingHorizontal: DIMENS.smallPadding },
  ruled: { borderLeftWidth: DIMENS.borderWidth },
  link: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: DIMENS.mediumMargin },
});

export function SavingsFrame({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] }]}>
      {children}
    </View>
  );
}

export function SavingsTags({ tags }: { tags: readonly string[] }) {
  const theme = useTheme();
  return (
    <View style={styles.tags}>
      {tags.map((tag) => (
        <View key={tag} style={[styles.tag, { backgroundColor: theme[Color.InputBg] }]}>
          <TextView type={TextType.Tag}>{tag}</TextView>
        </View>
      ))}
    </View>
  );
}

export const Checked = ({ lines }: { lines: readonly string[] }) =>
  lines.map((line) => (
    <View key={line} style={styles.point}>
      <Icon color={Color.Success} name="checkmark" size={18} />
      <TextView color={Color.Text2} style={styles.text} type={TextType.Body}>
        {line}
      </TextView>
    </View>
  ));

export interface ProductFigures {
  risk: string;
  returnValue: string;
  lockIn: string;
}

/** Risk, return and lock-in period of a product. */
export function FiguresStrip({ risk, returnValue, lockIn }: ProductFigures) {
  const theme = useTheme();
  const cells = { Risk: risk, Return: returnValue, 'Lock-in': lockIn };
  return (
    <View style={[styles.strip, { backgroundColor: theme[Color.BG2] }]}>
      {Object.entries(cells).map(([caption, value], place) => (
        <View key={caption} style={[styles.cell, place > 0 && styles.ruled, { borderLeftColor: theme[Color.Border1] }]}>
          <TextView color={Color.Text3} type={TextType.Tag}>
            {caption}
          </TextView>
          <TextView numberOfLines={1} type={TextType.Action}>
            {value}
          </TextView>
        </View>
      ))}
    </View>
  );
}

/** Opens the page that explains a product. */
export function LearnMore({ screenName, title }: { screenName: string; title: string }) {
  const navigation = useNavigation();
  return (
    <Touchable
      hitSlop={12}
      onPress={() => navigation.push(RouteNames.EXPANDED_CARD_ROUTE_02, { title, screenName })}
      style={styles.link}
      trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Learn More', target: screenName } }}
    >
      <TextView color={Color.Primary} type={TextType.Action}>
        Learn more
      </TextView>
      <Icon name="arrow-right" size={20} type="active" />
    </Touchable>
  );
}
