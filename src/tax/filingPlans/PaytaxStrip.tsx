import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface Strip {
  enabled: boolean;
  message?: string | null;
}

/** One sentence above the button at a screen's foot: of the first strip that the server has switched on. */
export function PaytaxStrip({ strips }: { strips: readonly (Strip | null | undefined)[] }) {
  const theme = useTheme();
  const shown = strips.find((strip) => strip?.enabled);
  if (!shown) return null;
  return (
    <TextView
      color={Color.ContrastText}
      style={{ backgroundColor: theme[Color.ConrastBG], textAlign: 'center', padding: DIMENS.mediumPadding }}
      type={TextType.Tag}
    >
      {shown.message}
    </TextView>
  );
}
