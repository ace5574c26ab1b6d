import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';

/** A text link at the right end of a header. The caller records the press. */
export const HeaderLink = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Touchable hitSlop={12} onPress={onPress}>
    <TextView color={Color.Primary} type={TextType.Action}>
      {label}
    </TextView>
  </Touchable>
);
