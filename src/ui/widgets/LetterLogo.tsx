import { memo } from 'react';
import { SvgXml } from 'react-native-svg';
import { houseLogo } from '@/ui/illustrations/houseLogo';

/** Import it lazily: most logos are there, and its letters weigh something. */
export default memo(function LetterLogo({ name, size }: { name: string; size: number }) {
  return <SvgXml aria-hidden height={size} width={size} xml={houseLogo(name)} />;
});
