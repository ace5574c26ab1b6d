import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { FundRecord } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_CARD_SWIPE } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import { CheckBox, Icon, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundItem } from '@/ui/widgets/FundItem';
import { closeSwipedRow, SwipeRow } from '@/ui/widgets/SwipeRow';
import { type WatchlistSort, watchedReturn } from './sorts';

interface WatchedFundProps {
  fund: FundRecord;
  labels: readonly SocialApprovalLabel[];
  sortKey: WatchlistSort;
  /** Whether the fund is chosen for a comparison; undefined while none is being chosen. */
  isTicked?: boolean;
  /** Why no further fund can be chosen. */
  fullMessage?: string;
  onTick: (fund: FundRecord, isTicked: boolean) => void;
  /** True once the fund is off the list. */
  onRemove: (fund: FundRecord) => Promise<boolean>;
  /** Shows that it slides. */
  hint: boolean;
}

const OPEN = 120;
const BIN = 60;

const styles = StyleSheet.create({
  // Fund cards keep 2 free at both sides.
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: DIMENS.margin - 2 },
  tick: { width: 40, paddingLeft: 2 },
  bin: { width: BIN, height: BIN, borderRadius: BIN / 2, alignItems: 'center', justifyContent: 'center' },
});

function Bin({
  travel,
  name,
  onPress,
}: { travel: Animated.AnimatedInterpolation<number>; name: string } & {
  onPress: () => void;
}) {
  const theme = useTheme();
  const scale = travel.interpolate({ inputRange: [0, OPEN], outputRange: [0.5, 1], extrapolate: 'clamp' });
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <Touchable
        accessibilityLabel={`Remove ${name}`}
        onPress={onPress}
        style={[styles.bin, { backgroundColor: theme[Color.ErrorBG] }]}
      >
        <Icon name="trash" size={26} type="error" />
      </Touchable>
    </Animated.View>
  );
}

/** A fund of the watchlist: it slides open to its bin, or is ticked for a comparison. */
export function WatchedFund(props: WatchedFundProps) {
  const { fund, labels, sortKey, isTicked, fullMessage, onTick, onRemove, hint } = props;
  const { productId, fundName, fundType } = fund;
  const [isRemoving, setRemoving] = useState(false);
  const isChoosing = isTicked !== undefined;
  const extraInfo = { productId: String(productId), fundName, fundType };

  const remove = async () => {
    if (isRemoving) return;
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Remove Fund', ...extraInfo } });
    setRemoving(true);
    if (!(await onRemove(fund))) setRemoving(false);
  };
  return (
    <SwipeRow
      behind={(travel) => <Bin name={fundName} onPress={remove} travel={travel} />}
      disabled={isChoosing}
      hint={hint}
      onOpen={() =>
        recordEvent({ eventName: EVENT_CARD_SWIPE, extraInfo: { label: 'Fund Card', ...extraInfo, swiped: 'left' } })
      }
      width={OPEN}
    >
      <View style={styles.row}>
        {isChoosing ? (
          <View style={styles.tick}>
            <CheckBox
              accessibilityLabel={fundName}
              disabledMessage={fullMessage}
              onValueChange={(value) => onTick(fund, value)}
              trackingData={{ extraInfo: { label: 'Compare checkbox', ...extraInfo } }}
              value={isTicked}
            />
          </View>
        ) : null}
        <FundItem
          {...watchedReturn(fund, sortKey)}
          fundName={fundName}
          imgUrl={fund.imageUrl}
          minLumsumAmount={fund.minAmount}
          minSipAmount={fund.minSipAmount}
          onFundPress={closeSwipedRow}
          productId={productId}
          rating={fund.morningStarRating}
          socialApprovalLabels={labels}
        />
      </View>
    </SwipeRow>
  );
}
