import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { isiOS } from '@/services/platformChecks';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { HeroCard } from './HeroCard';
import { Icon, type IconRole } from './Icon';
import { PressArea } from './PressArea';
import { TextView } from './TextView';

export interface CardProps {
  type?: 'generic' | 'navigation' | 'summary' | 'hero1' | 'hero2';
  onPress?: () => void;
  title?: string;
  subTitle?: string;
  icon?: string;
  iconRole?: IconRole;
  children?: ReactNode;
  /** Stretches across its parent; otherwise as wide as its content. */
  block?: boolean;
  style?: StyleProp<ViewStyle>;
  radius?: number;
  padding?: number;
  trackingData?: TrackingData;
  shouldRecordEvent?: boolean;
  error?: string | boolean | null;
  /** Has no effect: a card has a border and no shadow. */
  isElivated?: boolean;
  backgroundImage?: string;
  overLine?: string;
  bottomCta?: { label?: string; description?: string; onPress?: () => void };
  /** For a card that contains a button: keyboard and screen reader skip the card and use that button. */
  isTouchOnly?: boolean;
  testID?: string;
}

const styles = StyleSheet.create({
  navContainer: { flexDirection: 'row', alignItems: 'center', padding: DIMENS.mediumPadding },
  iconContainer: {
    width: DIMENS.iconWidth,
    height: DIMENS.iconHeight,
    borderRadius: DIMENS.radius20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  textContainer: { marginHorizontal: 15, flexShrink: 1 },
  rightNavIcon: { position: 'absolute', right: 0 },
  error: { marginLeft: DIMENS.margin10, marginTop: DIMENS.margin10 },
  shadow: { boxShadow: '0px 2px 4px rgba(0, 0, 0, 0.1)', overflow: 'visible' },
});

const DISCS: Partial<Record<IconRole, ColorToken>> = {
  active: Color.BG27,
  success: Color.SuccessBG,
  error: Color.ErrorBG,
  warning: Color.TagBG,
};

/** An icon on a round background in the colour of its role. "plus" has the role "active" by default. */
export function CardIcon({ name, role = name === 'plus' ? 'active' : 'normal' }: { name: string; role?: IconRole }) {
  const theme = useTheme();
  return (
    <View style={[styles.iconContainer, { backgroundColor: theme[DISCS[role] ?? Color.InputBg] }]}>
      <Icon name={name} size={24} type={role} />
    </View>
  );
}

function NavigationRow({
  icon,
  iconRole,
  title,
  subTitle,
  chevron,
}: Pick<CardProps, 'icon' | 'iconRole' | 'title' | 'subTitle'> & { chevron: boolean }) {
  return (
    <View style={styles.navContainer}>
      {icon ? <CardIcon name={icon} role={iconRole} /> : null}
      <View style={[styles.textContainer, !icon && { marginLeft: 0 }, chevron && { marginRight: DIMENS.marginLarge }]}>
        <TextView type={TextType.H2}>{title}</TextView>
        {subTitle ? (
          <TextView color={Color.Text3} type={TextType.Body3}>
            {subTitle}
          </TextView>
        ) : null}
      </View>
      {chevron ? (
        <View style={styles.rightNavIcon}>
          <Icon name="chevron-right" size={20} type="inactive" />
        </View>
      ) : null}
    </View>
  );
}

function Summary({ icon, iconRole, title, subTitle, children }: CardProps) {
  const theme = useTheme();
  const underlined = { borderBottomWidth: 1, borderBottomColor: theme[Color.Border1] };
  const rows = Children.toArray(children);
  return (
    <View>
      {title || icon ? (
        <View style={underlined}>
          <NavigationRow chevron={false} icon={icon} iconRole={iconRole} subTitle={subTitle} title={title} />
        </View>
      ) : null}
      {rows.map((row, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the caller never reorders the rows
        <View key={position} style={position < rows.length - 1 && underlined}>
          {row}
        </View>
      ))}
    </View>
  );
}

function Layout(props: CardProps) {
  switch (props.type) {
    case 'navigation':
      return <NavigationRow {...props} chevron />;
    case 'summary':
      return <Summary {...props} />;
    case 'hero1':
    case 'hero2':
      return <HeroCard {...props} large={props.type === 'hero2'} />;
    default:
      return <View>{props.children}</View>;
  }
}

/** A bordered box. With `onPress` it can be pressed, but shows no press feedback. */
export function Card(props: CardProps) {
  const { onPress, block = true, radius = DIMENS.radius8, padding = 10, style, error } = props;
  const { trackingData, shouldRecordEvent = true, isTouchOnly = false, testID } = props;
  const theme = useTheme();
  const look: StyleProp<ViewStyle> = [
    {
      alignSelf: block ? 'auto' : 'baseline',
      backgroundColor: theme[Color.BG3],
      borderRadius: radius,
      padding,
      overflow: 'hidden',
      borderWidth: DIMENS.borderWidth,
      borderColor: theme[Color.Border1],
    },
    isiOS() && styles.shadow,
    style,
  ];
  const content = (
    <>
      <Layout {...props} />
      {error ? (
        <View style={[styles.error, { flexDirection: 'row', alignItems: 'center' }]}>
          <Icon name="information-outline" size={14} type="error" />
          <TextView color={Color.Error} style={{ flexShrink: 1 }} type={TextType.Label}>
            {' There are errors in this section. Please fix them'}
          </TextView>
        </View>
      ) : null}
    </>
  );
  if (!onPress) {
    return (
      <View style={look} testID={testID}>
        {content}
      </View>
    );
  }
  return (
    <PressArea
      accessibilityRole={isTouchOnly ? undefined : 'button'}
      isTouchOnly={isTouchOnly}
      isStill
      onPress={() => onPress()}
      style={look}
      testID={testID}
      trackingData={
        shouldRecordEvent ? { eventName: EVENT_CARD_CLICKED, extraInfo: { ...trackingData?.extraInfo } } : undefined
      }
    >
      {content}
    </PressArea>
  );
}
