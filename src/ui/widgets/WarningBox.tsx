import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Illustration } from '@/ui/illustrations/Illustration';
import { Button } from '@/ui/kit/Button';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface WarningBoxProps {
  heading?: string;
  content?: string;
  /** An SVG document, shown before the text. */
  iconImage?: string;
  /** The button is only shown with both `actionLabel` and `action`. */
  actionLabel?: string;
  action?: () => void;
  /** Light text on a dark background, in both themes. */
  darkBG?: boolean;
}

/** A notice between the parts of a screen. */
export function WarningBox({ darkBG = false, ...notice }: WarningBoxProps) {
  if (!darkBG) return <Notice {...notice} />;
  return (
    <Ground is="night">
      <Notice {...notice} />
    </Ground>
  );
}

function Notice({ heading, content, iconImage, actionLabel, action }: WarningBoxProps) {
  const theme = useTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: DIMENS.margin,
        padding: DIMENS.padding,
        backgroundColor: theme[Color.BG2],
      }}
    >
      {iconImage ? <Illustration xml={iconImage} /> : null}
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
