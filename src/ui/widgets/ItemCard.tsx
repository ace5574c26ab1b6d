import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { Card } from '@/ui/kit/Card';
import { Spinner } from '@/ui/kit/Spinner';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ItemHead, type ItemHeadProps } from './ItemRow';

export interface ItemFact {
  caption: string;
  /** A text, an `Amount`, a `Change` … */
  value: ReactNode;
  /** By default the first fact is at the left, the last one at the right, and one between them in the middle. */
  align?: 'flex-start' | 'center' | 'flex-end';
  /** The caption ends in an ellipsis where the card is too narrow. */
  mayBeCut?: boolean;
}

export interface ItemAction {
  label: string;
  onPress: () => void;
  /** Shows a spinner beside the label and ignores further taps. */
  isBusy?: boolean;
  /** Ignores taps while another row is busy. */
  isHeld?: boolean;
  trackingData?: TrackingData;
}

export interface ItemCardProps extends ItemHeadProps {
  /** Two or three, under a hairline. */
  facts?: readonly ItemFact[];
  /** Below the facts. */
  children?: ReactNode;
  /** The card's action, as a button at the bottom. A tap on it does not press the card. */
  action?: ItemAction;
  /** Overlaps the upper edge, near the left corner. */
  badge?: ReactNode;
  onPress?: () => void;
  trackingData?: TrackingData;
  shouldRecordEvent?: boolean;
}

const styles = StyleSheet.create({
  line: { height: 1, marginVertical: DIMENS.marginMedium },
  facts: { flexDirection: 'row', justifyContent: 'space-between', gap: DIMENS.mediumMargin },
  fact: { flexShrink: 1, gap: DIMENS.tinyMargin },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: DIMENS.mediumMargin,
    minHeight: 40,
    margin: DIMENS.marginMedium,
    marginTop: 0,
    borderRadius: DIMENS.radius8,
  },
  body: { borderWidth: 0, borderRadius: 0 },
  badge: { position: 'absolute', top: -10, left: DIMENS.mediumMargin, flexDirection: 'row' },
});

/**
 * The width of a caption's character, on average and at most. Captions keep this width, so that long values shrink
 * first.
 */
const CAPTION_CHARACTER = 5.9;

const PLACES = { left: 'flex-start', middle: 'center', right: 'flex-end' } as const;

export function ItemLine() {
  const theme = useTheme();
  return <View style={[styles.line, { backgroundColor: theme[Color.Border1] }]} />;
}

function Fact({ caption, value, align, mayBeCut }: ItemFact) {
  return (
    <View style={[styles.fact, { alignItems: align, minWidth: mayBeCut ? 0 : caption.length * CAPTION_CHARACTER }]}>
      <TextView color={Color.Text3} numberOfLines={1} type={TextType.Tag}>
        {caption}
      </TextView>
      {typeof value === 'string' ? (
        <TextView numberOfLines={1} type={TextType.Action}>
          {value}
        </TextView>
      ) : (
        value
      )}
    </View>
  );
}

function Strip({ label, onPress, isBusy = false, isHeld = false, trackingData }: ItemAction) {
  const theme = useTheme();
  return (
    <Touchable
      disabled={isBusy || isHeld}
      hitSlop={4}
      onPress={onPress}
      style={[styles.strip, { backgroundColor: theme[Color.BG27] }]}
      trackingData={trackingData}
    >
      {isBusy ? <Spinner /> : null}
      <TextView color={isHeld && !isBusy ? Color.Text4 : Color.CtaText2} type={TextType.Action}>
        {label}
      </TextView>
    </Touchable>
  );
}

/**
 * The card of a fund, a holding, a SIP or an order. Show an `ItemPlaceholder` while it loads. For a plain row without
 * facts use `ItemRow`.
 */
export function ItemCard(props: ItemCardProps) {
  const { facts = [], children, action, badge, onPress, trackingData, shouldRecordEvent, ...head } = props;
  const last = facts.length - 1;
  const body = (style?: StyleProp<ViewStyle>) => (
    <Card
      onPress={onPress}
      padding={DIMENS.paddingMedium}
      shouldRecordEvent={shouldRecordEvent}
      style={style}
      trackingData={trackingData}
    >
      <ItemHead {...head} />
      {facts.length ? (
        <>
          <ItemLine />
          <View style={styles.facts}>
            {facts.map((fact, place) => (
              <Fact
                align={place === 0 ? PLACES.left : place === last ? PLACES.right : PLACES.middle}
                key={fact.caption}
                {...fact}
              />
            ))}
          </View>
        </>
      ) : null}
      {children}
    </Card>
  );
  return (
    <View>
      {action ? (
        // HTML allows no button inside a button: the action is beside the part that opens the item, in a common
        // outline.
        <Card padding={0}>
          {body(styles.body)}
          <Strip {...action} />
        </Card>
      ) : (
        body()
      )}
      {badge ? <View style={styles.badge}>{badge}</View> : null}
    </View>
  );
}
