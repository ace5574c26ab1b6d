import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { DIMENS } from '@/ui/theme/dimens';
import { TextView } from './TextView';
import { useIsSlow } from './useIsSlow';

const SLOW_MS = 5000;

const styles = StyleSheet.create({ text: { margin: DIMENS.margin, textAlign: 'center' } });

/** Says after five seconds that loading takes longer than usual. Put it beside a loading indicator. */
export function SlowNote({
  style,
  text = 'This is taking longer than usual',
}: {
  style?: StyleProp<TextStyle>;
  text?: string;
}) {
  const isSlow = useIsSlow(true, SLOW_MS);
  if (!isSlow) return null;
  return (
    <TextView accessibilityLiveRegion="polite" color={Color.Text3} style={[styles.text, style]} type={TextType.Body}>
      {text}
    </TextView>
  );
}
