import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { ORDER_UNDER_WAY } from '@/names/standing';
import { TextType } from '@/names/textTypes';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface TagProps {
  label?: string;
  icon?: string;
  /** "SUCCESS", "ERROR", "WARNING", "PROCESSING" or "NORMAL"; the server may send others. */
  type?: string;
  /** The filled variant. */
  contrast?: boolean;
  style?: StyleProp<ViewStyle>;
}

interface Colors {
  text: ColorToken;
  border: ColorToken;
  isBare?: boolean;
}

const COLORS_OF: Record<string, Colors> = {
  SUCCESS: { text: Color.Success, border: Color.SuccessBorder },
  ERROR: { text: Color.Error, border: Color.ErrorBG },
  WARNING: { text: Color.Warning, border: Color.WarningBorder },
  PROCESSING: { text: ORDER_UNDER_WAY.tag, border: ORDER_UNDER_WAY.border },
  NORMAL: { text: Color.Text3, border: Color.Border1, isBare: true },
};
const OTHER: Colors = { text: Color.Primary, border: Color.Primary };

/** A small rounded tag that names a state. */
export function Tag({ label, icon, type = 'NORMAL', contrast = false, style }: TagProps) {
  const theme = useTheme();
  const colors = COLORS_OF[type] ?? OTHER;
  const color = contrast && !colors.isBare ? Color.BG : colors.text;
  const ground = colors.isBare ? undefined : theme[contrast ? colors.text : Color.BG];
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: 50,
          paddingVertical: 2,
          paddingHorizontal: 10,
          backgroundColor: ground,
        },
        contrast ? null : { borderWidth: 2, borderColor: theme[colors.border] },
        style,
      ]}
    >
      {icon ? (
        <View style={{ marginRight: 6 }}>
          <Icon color={color} name={icon} size={16} />
        </View>
      ) : null}
      <TextView color={color} style={{ textAlignVertical: 'center' }} type={TextType.Tag2}>
        {label}
      </TextView>
    </View>
  );
}
