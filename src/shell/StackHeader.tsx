import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { useTheme } from '@/ui/theme/ThemeContext';

/** The header of screens that only have a title; it leads back wherever there is a screen below. */
export function StackHeader({ title }: { title: string }) {
  const navigation = useNavigation();
  const theme = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    <View style={{ paddingTop: top, backgroundColor: theme[Color.BG] }}>
      <View style={{ height: 56, flexDirection: 'row', alignItems: 'center' }}>
        {navigation.below() !== undefined && (
          <Touchable accessibilityLabel="Back" onPress={navigation.goBack} style={{ padding: 16 }}>
            <Icon name="back" type="highlight" />
          </Touchable>
        )}
        <TextView type={TextType.Headline4}>{title}</TextView>
      </View>
    </View>
  );
}
