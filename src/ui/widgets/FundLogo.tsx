import { Color } from '@/names/colors';
import { loadedLater } from '@/ui/kit/loadedLater';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from './AssetImage';

const LetterLogo = loadedLater(() => import('./LetterLogo'));

export interface LogoProps {
  /** As the server names it: a path below the asset host or a whole address. */
  path: string | null | undefined;
  /** Of the fund, its house or the bank: without a logo its first letter stands for it. Without both it stays empty. */
  name?: string | null;
  size?: number;
  /** Where neither the square of a fund house nor the disc of a bank is wanted. */
  borderRadius?: number;
  /** Takes the place of a grey shape, which stays until the picture is there. */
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

/** The sign of a fund's house. */
export const FundLogo = (props: LogoProps) => <Logo borderRadius={DIMENS.radius4} {...props} />;

/** The sign of a bank, round. */
export const BankLogo = (props: LogoProps) => <Logo borderRadius={(props.size ?? 40) / 2} {...props} />;
