import { memo } from 'react';
import { SvgXml } from 'react-native-svg';
import { houseLogo } from '@/ui/illustrations/houseLogo';

/** `FundLogo` loads this file when a logo is first missing, since the letter shapes are large. */
export default memo(function LetterLogo({ name, size }: { name: string; size: number }) {
  return <SvgXml aria-hidden height={size} width={size} xml={houseLogo(name)} />;
});
