import { memo } from 'react';
import { SvgXml } from 'react-native-svg';
import { houseLogo } from '@/ui/illustrations/houseLogo';

/** `FundLogo` loads it for the first logo that is missing: its letters weigh something. */
export default memo(function LetterLogo({ name, size }: { name: string; size: number }) {
  return <SvgXml aria-hidden height={size} width={size} xml={houseLogo(name)} />;
});
