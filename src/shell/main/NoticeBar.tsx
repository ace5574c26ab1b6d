import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TAB_BAR_HEIGHT } from '../BottomNav';

interface NoticeBarProps {
  /** Before the text. */
  sign?: ReactNode;
  text: string;
  action: string;
  onAction: () => void;
  /** Without it the bar has no close button. */
  onClose?: () => void;
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: TAB_BAR_HEIGHT,
    minHeight: 56,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
  },
  sign: { marginRight: 16 },
  text: { flex: 1, paddingVertical: 4 },
  action: { paddingHorizontal: 16, alignSelf: 'stretch', justifyContent: 'center' },
  line: { height: 1 },
  divider: { width: 1, height: 34 },
  close: { padding: 16 },
});

/** A notice that concerns the whole app, at the foot of the main screen above the tabs. */
export function NoticeBar({ sign, text, action, onAction, onClose }: NoticeBarProps) {
  const theme = useTheme();
  return (
    <LiveRegion accessibilityRole="alert" style={[styles.bar, { backgroundColor: theme[Color.ConrastBG] }]}>
      {sign ? <View style={styles.sign}>{sign}</View> : null}
      <TextView color={Color.ContrastText} style={styles.text} type={TextType.Subtitle2}>
        {text}
      </TextView>
      {action ? (
        <Touchable darkBackground onPress={onAction} style={styles.action}>
          <TextView color={Color.ContrastText} type={TextType.Action}>
            {action}
          </TextView>
          <View style={[styles.line, { backgroundColor: theme[Color.BG] }]} />
        </Touchable>
      ) : null}
      {onClose ? (
        <>
          <View style={[styles.divider, { backgroundColor: theme[Color.Text4] }]} />
          <Touchable accessibilityLabel="Close" darkBackground onPress={onClose} style={styles.close}>
            <Icon name="close" type="contrast" />
          </Touchable>
        </>
      ) : null}
    </LiveRegion>
  );
}
