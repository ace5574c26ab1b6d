import { Color } from '@/names/colors';
import { loadedLater } from '@/ui/kit/loadedLater';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from './AssetImage';

const LetterLogo = loadedLater(() => import('./LetterLogo'));

export interface LogoProps {
  /** As the server sends it: a path below the asset host or a whole address. */
  path: string | null | undefined;
  /** Name of the fund, its fund house or the bank; its first letter replaces a missing logo. */
  name?: string | null;
  size?: number;
  /** Overrides the shape, which is a square for a fund house and a disc for a bank. */
  borderRadius?: number;
  /** The logo replaces a grey placeholder: the grey stays until the picture is loaded. */
  isAwaited?: boolean;
}

function Logo({ path, name, size = 40, borderRadius, isAwaited = false }: LogoProps) {
  const theme = useTheme();
  const letter = name ? <LetterLogo name={name} size={size} /> : null;
  return (
    <AssetImage
      borderRadius={borderRadius}
      fallback={letter}
      height={size}
      path={path}
      style={isAwaited && { backgroundColor: theme[Color.InputBg] }}
      width={size}
    />
  );
}

/** The logo of a fund or its fund house. */
export const FundLogo = (props: LogoProps) => <Logo borderRadius={DIMENS.radius4} {...props} />;

/** The round logo of a bank. */
export const BankLogo = (props: LogoProps) => <Logo borderRadius={(props.size ?? 40) / 2} {...props} />;
