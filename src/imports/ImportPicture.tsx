import { View } from 'react-native';
import { Color } from '@/names/colors';
import { Drawing } from '@/ui/illustrations/Drawing';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

/** The picture at the top of the screens that explain the import. */
export function ImportPicture() {
  const theme = useTheme();
  return (
    <View
      style={{
        alignItems: 'center',
        paddingVertical: DIMENS.padding,
        borderRadius: DIMENS.radius20,
        backgroundColor: theme[Color.BG2],
      }}
    >
      <Drawing name="funds-from-elsewhere" width={160} />
    </View>
  );
}
