import { View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface PreferenceItemProps {
  title: string;
  onPress?: (title: string) => void;
  iconLeft?: string;
  /** A warning that the user still has to do something there. */
  iconRight?: string;
  titleColor?: ColorToken;
  /** A short text in a pill, such as "Pending". */
  tag?: string;
  tagColor?: ColorToken;
  subtitle?: string;
  subtitleColor?: ColorToken;
  chevron?: boolean;
  /** A row of the second level. */
  isSubPreference?: boolean;
  largePadding?: boolean;
  bold?: boolean;
  isProfilePending?: boolean;
  section?: string;
}

const NOTE = { borderRadius: DIMENS.radius4, paddingHorizontal: 8, marginEnd: 8 };

/** One row of a list of settings. */
export function PreferenceItem({
  title,
  onPress,
  iconLeft,
  iconRight,
  titleColor,
  tag,
  tagColor = Color.Warning,
  subtitle,
  subtitleColor = Color.Text3,
  chevron = true,
  isSubPreference = false,
  largePadding = false,
  bold = false,
  isProfilePending,
  section,
}: PreferenceItemProps) {
  const theme = useTheme();
  const titleType = isSubPreference ? TextType.Subtitle2 : bold ? TextType.Headline4 : TextType.Subtitle1;
  return (
    <Touchable
      onPress={() => onPress?.(title)}
      trackingData={{
        eventName: EVENT_BUTTON_CLICKED,
        extraInfo: { label: title, isProfilePending, section, header: 'FAQ Topics' },
      }}
    >
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          paddingVertical: DIMENS.padding,
          paddingLeft: largePadding ? DIMENS.paddingLarge : DIMENS.padding,
          paddingRight: largePadding ? DIMENS.padding32 : DIMENS.padding,
        }}
      >
        {iconLeft ? <Icon color={Color.ConrastBG2} name={iconLeft} size={22} /> : null}
        <TextView
          color={titleColor ?? (isSubPreference ? Color.Text3 : Color.Text1)}
          style={{ flex: 1, marginLeft: largePadding ? DIMENS.margin : 0 }}
          type={titleType}
        >
          {title}
        </TextView>
        {tag ? (
          <TextView color={tagColor} style={[NOTE, { backgroundColor: theme[Color.TagBG] }]} type={TextType.Tag}>
            {tag}
          </TextView>
        ) : null}
        {subtitle ? (
          <TextView color={subtitleColor} style={NOTE} type={TextType.Tag}>
            {subtitle}
          </TextView>
        ) : null}
        {iconRight ? (
          <View style={{ marginRight: DIMENS.smallMargin }}>
            <Icon name={iconRight} size={22} type="error" />
          </View>
        ) : null}
        {chevron ? <Icon name="chevron-right" /> : null}
      </View>
    </Touchable>
  );
}
