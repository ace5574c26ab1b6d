import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface Strip {
  enabled: boolean;
  message?: string | null;
}

/** A message above the bottom button: the first of the strips that the server has enabled. */
export function PaytaxStrip({ strips }: { strips: readonly (Strip | null | undefined)[] }) {
  const theme = useTheme();
  const foot = useFootBar();
  const shown = strips.find((strip) => strip?.enabled && strip.message);
  if (!shown) return null;
  return (
    <View ref={foot} style={{ backgroundColor: theme[Color.ConrastBG], padding: DIMENS.mediumPadding }}>
      <TextView color={Color.ContrastText} style={{ textAlign: 'center' }} type={TextType.Tag}>
        {shown.message}
      </TextView>
    </View>
  );
}
