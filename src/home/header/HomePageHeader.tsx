/*
 * Draws the top row of the home page, with a greeting or the logo on the left and framed buttons
 * on the right. The feed's data is optional: without a user name the logo takes the greeting's
 * place. The sign-in state decides which buttons appear and whether a press navigates or calls
 * `openTncSheet`. The greeting's font size is worked out from the window's width, not measured, so
 * the sums in the component repeat margins and sizes of the style sheet and have to change
 * together with them.
 */
import type { ReactNode } from 'react';
import { type LayoutChangeEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_ICON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { FeedData } from '../feed/types';
import { DisplayPic } from './DisplayPic';
import { greetingSize } from './greetingSize';
import { Logo } from './Logo';

interface HomePageHeaderProps {
  /** The user's name and status, which come with the feed. */
  cardData?: Pick<FeedData, 'analytics' | 'otherInfo'> | null;
  onLayoutHeader: (event: LayoutChangeEvent) => void;
  isUserLoggedIn: boolean;
  /** Asks a signed-out user to sign in. */
  openTncSheet: () => void;
  /**
   * Milliseconds, handed to `DisplayPic`, which sets its timer once on mount; a value that changes
   * later has no effect.
   */
  profilePickAnimationDelay: number;
}

const BUTTON = 44;
/**
 * A window below this width gets `DIMENS.margin` at its sides; one of exactly 360 keeps
 * `DIMENS.margin28`.
 */
const NARROW = 360;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: DIMENS.margin,
    marginHorizontal: DIMENS.margin28,
    marginBottom: DIMENS.largeMargin,
  },
  // On a small phone, a long first name needs more space.
  narrow: { marginHorizontal: DIMENS.margin },
  greeting: { flex: 1, minWidth: 0, alignSelf: 'flex-end', marginRight: DIMENS.smallMargin },
  buttons: { flexDirection: 'row', gap: DIMENS.marginMedium },
  frame: { width: BUTTON, height: BUTTON, borderWidth: 1, borderRadius: DIMENS.radius14, overflow: 'hidden' },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});

/**
 * The border takes 1 of the 44 on each side and leaves 42, so the picture of 38 sits centred with
 * 2 to spare all round.
 */
function Frame({ isActive = false, children }: { isActive?: boolean; children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={[styles.frame, { borderColor: theme[isActive ? Color.Primary : Color.Border1] }]}>{children}</View>
  );
}

interface HeaderButtonProps {
  label: string;
  icon: string;
  extraInfo?: Record<string, unknown>;
  onPress: () => void;
}

/**
 * `extraInfo` is spread after `label`, so a `label` inside it would replace the button's own in
 * the recorded event.
 */
function HeaderButton({ label, icon, extraInfo, onPress }: HeaderButtonProps) {
  return (
    <Frame>
      <Touchable
        accessibilityLabel={label}
        onPress={onPress}
        style={styles.content}
        trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label, ...extraInfo } }}
      >
        <Icon name={icon} size={24} type="highlight" />
      </Touchable>
    </Frame>
  );
}

/** Greets the user, and leads to search, watchlist and profile. */
export function HomePageHeader(props: HomePageHeaderProps) {
  const { cardData, onLayoutHeader, isUserLoggedIn, openTncSheet, profilePickAnimationDelay } = props;
  const navigation = useNavigation();
  const { width } = useWindowDimensions();
  const isNarrow = width < NARROW;
  // Has to match the buttons rendered below: search is left out for a signed-out user.
  const buttons = isUserLoggedIn ? 3 : 2;
  // The width that the greeting cannot use: both side margins, the buttons and the gaps between
  // them. Three buttons take 3 * 44 = 132 and two gaps, two buttons take 88 and one gap. The
  // greeting's own right margin is subtracted where the font size is computed.
  const taken =
    2 * (isNarrow ? DIMENS.margin : DIMENS.margin28) + buttons * BUTTON + (buttons - 1) * DIMENS.marginMedium;
  // The fallback also covers `analytics` being null, which cannot be destructured.
  const { userStatus, bookMarkItemsCount } = cardData?.analytics ?? {};
  const userName = cardData?.otherInfo?.userName;

  const openProfile = () => {
    // Recorded before the branch, so that presses of signed-out users are counted too.
    recordPress({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Profile', status: userStatus ?? '' } });
    if (isUserLoggedIn) navigation.navigate(RouteNames.PROFILE_ROUTE);
    else openTncSheet();
  };
  return (
    <View onLayout={onLayoutHeader} style={[styles.row, isNarrow && styles.narrow]}>
      {userName ? (
        <TextView
          color={Color.Text24}
          numberOfLines={3}
          style={[styles.greeting, { fontSize: greetingSize(userName, width - taken - DIMENS.smallMargin) }]}
          type={TextType.Body1}
        >
          {`Hello ${userName}`}
        </TextView>
      ) : (
        <Logo />
      )}
      <View style={styles.buttons}>
        {isUserLoggedIn ? (
          <HeaderButton icon="search02" label="Search" onPress={() => navigation.push(RouteNames.SEARCH_ROUTE)} />
        ) : null}
        <HeaderButton
          extraInfo={{ count: bookMarkItemsCount ?? 0 }}
          icon="bookmark"
          label="Watchlist"
          onPress={isUserLoggedIn ? () => navigation.push(RouteNames.WATCHLIST_ROUTE) : openTncSheet}
        />
        <Frame isActive>
          <View style={styles.content}>
            <DisplayPic
              animationDelay={profilePickAnimationDelay}
              onPress={openProfile}
              parentComponent="NewHome"
              shouldShowLottieAnimation
              size={38}
            />
          </View>
        </Frame>
      </View>
    </View>
  );
}
