import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';

/** A word at the right end of a header that leads elsewhere. The owner records the press. */
export const HeaderLink = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Touchable hitSlop={12} onPress={onPress}>
    <TextView color={Color.Primary} type={TextType.Action}>
      {label}
    </TextView>
  </Touchable>
);
