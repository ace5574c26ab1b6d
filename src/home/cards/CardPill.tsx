import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { ColorToken } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { FeedCard } from '../feed/types';
import { CardText } from './CardText';
import { tokenColor } from './tokenColor';

interface CardPillProps {
  cta: FeedCard['cta'];
  /** Used if the server names no background colour. */
  defaultFill: ColorToken;
  labelType?: TextType;
  extraInfo: Record<string, unknown>;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({
  pill: {
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: DIMENS.paddingLarge,
    borderRadius: DIMENS.radius12,
  },
});

/** A button inside a card, in the colours that the server names. */
export function CardPill({ cta, defaultFill, labelType = TextType.Action, extraInfo, onPress, style }: CardPillProps) {
  const theme = useTheme();
  return (
    <Touchable
      onPress={onPress}
      style={[styles.pill, { backgroundColor: tokenColor(theme, cta?.backgroundColorEnum, defaultFill) }, style]}
      trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo }}
    >
      <CardText numberOfLines={1} of={cta} type={labelType} />
    </Touchable>
  );
}
