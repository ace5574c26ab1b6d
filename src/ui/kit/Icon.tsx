import { memo } from 'react';
import Svg, { Path } from 'react-native-svg';
import { Color, type ColorToken } from '@/names/colors';
import { Standing } from '@/names/standing';
import { icons } from '@/ui/theme/icons.generated';
import { useTheme } from '@/ui/theme/ThemeContext';

const ROLES = {
  normal: Color.Icon,
  active: Color.ActiveIcon,
  inactive: Color.InactiveIcon,
  highlight: Color.Text1,
  contrast: Color.ContrastText,
  success: Color.Success,
  error: Color.Error,
  warning: Color.Warning2,
  processing: Standing.underWay.color,
  'active-tab': Color.ActiveIconTab,
  'inactive-tab': Color.InactiveIconTab,
} as const satisfies Record<string, ColorToken>;

export type IconRole = keyof typeof ROLES;

/** Kept, although nothing uses it today. */
export const IconType = Object.freeze({ Glyph: 'glyph' });

export interface IconProps {
  name?: string | null;
  size?: number;
  type?: IconRole;
  /** Overrides the colour of `type`. */
  color?: ColorToken;
}

const warned = new Set<string>();

/** The icon of this name in any colour. An empty name draws nothing, an unknown name a neutral icon. */
export function Glyph({ name, size = 24, fill }: { name?: string | null; size?: number; fill: string }) {
  if (!name) return null;
  const known = Object.hasOwn(icons, name);
  if (!known && __DEV__ && !warned.has(name)) {
    warned.add(name);
    console.warn(`No icon is named "${name}".`);
  }
  return (
    <Svg aria-hidden height={size} style={[{ flexShrink: 0 }]} viewBox="0 0 24 24" width={size}>
      <Path d={known ? icons[name] : icons['']} fill={fill} />
    </Svg>
  );
}

/** An icon in the colour of its role. The name may come from the server. */
export const Icon = memo(function Icon({ name, size, type = 'normal', color }: IconProps) {
  const theme = useTheme();
  return <Glyph fill={theme[color ?? ROLES[type] ?? Color.Icon]} name={name} size={size} />;
});
