import { useContext } from 'react';
import { View } from 'react-native';
import { ButtonDark } from '@/ui/kit/ButtonDark';
import { DIMENS } from '@/ui/theme/dimens';
import { MainAction } from './mainAction';

interface AuthButtonProps {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  /** "contained" for the main button of a screen, "outlined" for an equal alternative, "text" for the rest. */
  mode?: 'contained' | 'outlined' | 'text';
  leftIcon?: string;
}

/** A button as wide as the fields of the sign-in screens. */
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
