import { type ComponentProps, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { Color } from '@/names/colors';
import { InputDark } from '@/ui/kit/InputDark';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { fieldTextSize } from './fieldText';

type AuthFieldProps = Omit<ComponentProps<typeof InputDark>, 'style' | 'autoCapitalize' | 'autoCorrect'>;

/** A field of the sign-in screens, underlined so that an empty one is visible. */
export function AuthField({ onFocus, onBlur, ...rest }: AuthFieldProps) {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const [isFocused, setFocused] = useState(false);
  const room = width - 2 * DIMENS.largePadding - (rest.rightView ? 40 : 0);
  return (
    <InputDark
      autoCapitalize="none"
      autoCorrect={false}
      onBlur={(event) => {
        setFocused(false);
        onBlur?.(event);
      }}
      onFocus={(event) => {
        setFocused(true);
        onFocus?.(event);
      }}
      style={{
        marginLeft: -4,
        borderBottomWidth: 1,
        borderBottomColor: theme[isFocused ? Color.Primary : Color.Border2],
        fontSize: fieldTextSize(rest.value ?? '', room),
      }}
      submitBehavior="submit"
      {...rest}
    />
  );
}
