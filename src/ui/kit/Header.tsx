import type { ReactNode } from 'react';
import { Keyboard, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { isAndroid } from '@/services/platformChecks';
import { DIMENS } from '@/ui/theme/dimens';
import { type Theme, useTheme } from '@/ui/theme/ThemeContext';
import { headerStyles } from './headerStyles';
import { Icon } from './Icon';
import { useRemainingInsets } from './safeArea';
import { TextView } from './TextView';
import { Touchable } from './Touchable';

export interface HeaderProps {
  title?: string;
  showBackbutton?: boolean;
  onBackPress?: () => void;
  rightViews?: ReactNode;
  isAccent?: boolean;
  /** For a header on a dark background, which shows through unless a background colour is given. */
  isDark?: boolean;
  backgroundColor?: string;
  backgroundColorEnum?: ColorToken;
  elevated?: boolean;
  showInsideSafeArea?: boolean;
}

const HEIGHT = 56;

const ELEVATION: ViewStyle = { elevation: 4 };
const SHADOW: ViewStyle = { boxShadow: '0px 2px 4px rgba(0, 0, 0, 0.1)' };
const elevation = (elevated: boolean) => (elevated ? (isAndroid() ? ELEVATION : SHADOW) : null);

function backgroundOf(theme: Theme, { backgroundColor, backgroundColorEnum, isAccent, isDark }: HeaderProps) {
  if (backgroundColor) return backgroundColor;
  if (backgroundColorEnum) return theme[backgroundColorEnum];
  if (isDark) return 'transparent';
  return theme[isAccent ? Color.BG2 : Color.BG];
}

function BackButton({ isDark, onBackPress }: Pick<HeaderProps, 'isDark' | 'onBackPress'>) {
  return (
    <Touchable
      accessibilityLabel="Back"
      darkBackground={isDark}
      onPress={() => {
        recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Back' } });
        if (Keyboard.isVisible()) Keyboard.dismiss();
        else onBackPress?.();
      }}
      style={{
        alignSelf: 'stretch',
        justifyContent: 'center',
        paddingHorizontal: DIMENS.padding,
        paddingVertical: DIMENS.mediumPadding,
      }}
    >
      <Icon name="back" type={isDark ? 'contrast' : 'highlight'} />
    </Touchable>
  );
}

export function Header(props: HeaderProps) {
  const { title, showBackbutton = false, onBackPress, rightViews, isDark = false } = props;
  const { elevated = true, showInsideSafeArea = true } = props;
  const theme = useTheme();
  const insets = useRemainingInsets();
  const top = showInsideSafeArea ? insets.top : 0;
  const titleMargins = showBackbutton
    ? { marginRight: DIMENS.margin, marginLeft: DIMENS.mediumMargin }
    : { margin: DIMENS.margin };
  return (
    <View
      style={[
        headerStyles.header,
        { backgroundColor: backgroundOf(theme, props), flexDirection: 'row', height: HEIGHT + top, paddingTop: top },
        elevation(elevated),
      ]}
    >
      {showBackbutton ? <BackButton isDark={isDark} onBackPress={onBackPress} /> : null}
      <TextView
        accessibilityRole={title ? 'header' : undefined}
        numberOfLines={2}
        // Two lines fit into the header.
        style={[{ flex: 1, lineHeight: 20 }, titleMargins]}
        type={TextType.Headline4}
      >
        {title}
      </TextView>
      {rightViews ? <View style={headerStyles.rightViewsContainer}>{rightViews}</View> : null}
    </View>
  );
}
