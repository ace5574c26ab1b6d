import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundLogo } from '@/ui/widgets/FundLogo';

interface FundLogosProps {
  paths: readonly (string | null)[];
  /** The number of all funds. The last disc counts those without a logo here. */
  count: number;
  /** The colour behind the logos. */
  ground: ColorToken;
}

const LOGO = 24;
const RING = 2;
const OVERLAP = 8;
const NARROW = 360;
const FEW = 2;

const styles = StyleSheet.create({
  logos: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', overflow: 'hidden' },
  logo: {
    width: LOGO + 2 * RING,
    height: LOGO + 2 * RING,
    borderRadius: LOGO,
    borderWidth: RING,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  next: { marginLeft: -OVERLAP },
});

/** The overlapping logos of the fund houses in a portfolio. */
export function FundLogos({ paths, count, ground }: FundLogosProps) {
  const theme = useTheme();
  const ring = { borderColor: theme[ground], backgroundColor: theme[Color.BG2] };
  const { width } = useWindowDimensions();
  const known = paths.filter((path) => path !== null);
  const shown = width < NARROW ? known.slice(0, FEW) : known;
  const others = count - shown.length;
  return (
    <View aria-hidden style={styles.logos}>
      {shown.map((path, index) => (
        <View key={path} style={[styles.logo, ring, index > 0 && styles.next]}>
          <FundLogo borderRadius={LOGO / 2} path={path} size={LOGO} />
        </View>
      ))}
      {others > 0 ? (
        <View style={[styles.logo, ring, shown.length > 0 && styles.next]}>
          <TextView type={TextType.SuperSmall}>{`+${others}`}</TextView>
        </View>
      ) : null}
    </View>
  );
}
