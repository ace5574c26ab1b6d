import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button } from '@/ui/kit/Button';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface WarningBoxProps {
  heading?: string;
  content?: string;
  /** The button needs both its label and what it does. */
  actionLabel?: string;
  action?: () => void;
}

/** A notice between the parts of a screen. */
export function WarningBox({ heading, content, actionLabel, action }: WarningBoxProps) {
  const theme = useTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        padding: DIMENS.padding,
        backgroundColor: theme[Color.BG2],
      }}
    >
      <View style={{ flex: 1 }}>
        <TextView type={TextType.Headline4}>{heading}</TextView>
        <TextView color={Color.Text3} type={TextType.Body}>
          {content}
        </TextView>
      </View>
      {actionLabel && action ? <Button block={false} label={actionLabel} onPress={action} small /> : null}
    </View>
  );
}
