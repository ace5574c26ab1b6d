import { StyleSheet, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';

interface WarningBoxProps {
  heading: string;
  content: string;
  /** The text of an SVG picture of the app's own. */
  iconImage?: string;
  /** The button needs both. */
  actionLabel?: string;
  action?: () => void;
  darkBG?: boolean;
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.paddingMedium,
    padding: DIMENS.padding,
    borderRadius: DIMENS.radius8,
  },
  texts: { flex: 1 },
});

/** A notice that stands in a page, with what the user can do about it at its right. */
export function WarningBox({ darkBG = false, ...rest }: WarningBoxProps) {
  const box = <Box {...rest} />;
  return darkBG ? <Ground is="night">{box}</Ground> : box;
}

function Box({ heading, content, iconImage, actionLabel, action }: Omit<WarningBoxProps, 'darkBG'>) {
  const theme = useTheme();
  return (
    <View style={[styles.box, { backgroundColor: theme[Color.BG2] }]}>
      {iconImage ? <SvgXml height={DIMENS.iconHeight} width={DIMENS.iconWidth} xml={iconImage} /> : null}
      <View style={styles.texts}>
        <TextView type={TextType.Headline4}>{heading}</TextView>
        <TextView color={Color.Text3} type={TextType.Body}>
          {content}
        </TextView>
      </View>
      {actionLabel && action ? (
        <Button block={false} label={actionLabel} mode="outlined" onPress={action} small style={{ margin: 0 }} />
      ) : null}
    </View>
  );
}
