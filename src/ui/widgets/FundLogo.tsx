import { loadedLater } from '@/ui/kit/loadedLater';
import { DIMENS } from '@/ui/theme/dimens';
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
}

function Logo({ path, name, size = 40, borderRadius }: LogoProps) {
  const letter = name ? <LetterLogo name={name} size={size} /> : null;
  return <AssetImage borderRadius={borderRadius} fallback={letter} height={size} path={path} width={size} />;
}

/** The sign of a fund's house. */
export const FundLogo = (props: LogoProps) => <Logo borderRadius={DIMENS.radius4} {...props} />;

/** The sign of a bank, round. */
export const BankLogo = (props: LogoProps) => <Logo borderRadius={(props.size ?? 40) / 2} {...props} />;
