import { useContext } from 'react';
import { View } from 'react-native';
import { ButtonDark } from '@/ui/kit/ButtonDark';
import { DIMENS } from '@/ui/theme/dimens';
import { MainAction } from './mainAction';

interface AuthButtonProps {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  /** The one filled button of a screen, a way of the same weight, or the way out. */
  mode?: 'contained' | 'outlined' | 'text';
  leftIcon?: string;
}

/** Reaches from margin to margin of the sign-in screens. */
export function AuthButton({ mode = 'contained', ...rest }: AuthButtonProps) {
  const main = useContext(MainAction);
  return (
    <View
      collapsable={false}
      ref={mode === 'contained' ? main : undefined}
      style={{ marginHorizontal: -DIMENS.mediumMargin }}
    >
      <ButtonDark isHuge={mode === 'contained'} mode={mode} {...rest} />
    </View>
  );
}
