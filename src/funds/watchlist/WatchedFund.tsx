import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { FundRecord } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_CARD_SWIPE } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import { CheckBox, Icon, Spinner, Touchable } from '@/ui/kit';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundItem } from '@/ui/widgets/FundItem';
import { closeSwipedRow, SwipeRow } from '@/ui/widgets/SwipeRow';
import { type WatchlistSort, watchedReturn } from './sorts';

interface WatchedFundProps {
  fund: FundRecord;
  labels: readonly SocialApprovalLabel[];
  sortKey: WatchlistSort;
  /** Whether the fund is selected for a comparison; undefined while the user is not selecting any. */
  isTicked?: boolean;
  /** Why the user cannot select another fund. */
  fullMessage?: string;
  onTick: (fund: FundRecord, isTicked: boolean) => void;
  /** Resolves to whether the fund was removed. */
  onRemove: (fund: FundRecord) => Promise<boolean>;
  /** Whether the row moves a little to show that it can be swiped. */
  hint: boolean;
}

const OPEN_WIDTH = 120;
const BUTTON_SIZE = 60;

const styles = StyleSheet.create({
  // `FundItem` has a margin of 2 on both sides.
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: DIMENS.margin - 2 },
  tick: { width: 40, paddingLeft: 2 },
  deleteButton: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    borderRadius: BUTTON_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

interface DeleteButtonProps {
  travel: Animated.AnimatedInterpolation<number>;
  name: string;
  isBusy: boolean;
  onPress: () => void;
}

function DeleteButton({ travel, name, isBusy, onPress }: DeleteButtonProps) {
  const theme = useTheme();
  const isSlow = useIsSlow(isBusy);
  const scale = travel.interpolate({ inputRange: [0, OPEN_WIDTH], outputRange: [0.5, 1], extrapolate: 'clamp' });
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <Touchable
        accessibilityLabel={`Remove ${name}`}
        onPress={onPress}
        style={[styles.deleteButton, { backgroundColor: theme[Color.ErrorBG] }]}
      >
        {isSlow ? <Spinner color={Color.Error} /> : <Icon name="trash" size={26} type="error" />}
      </Touchable>
    </Animated.View>
  );
}

/** A fund of the watchlist. Swiping it reveals a delete button. For a comparison it has a checkbox instead. */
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
      behind={(travel) => <DeleteButton isBusy={isRemoving} name={fundName} onPress={remove} travel={travel} />}
      disabled={isChoosing}
      hint={hint}
      onOpen={() =>
        recordEvent({ eventName: EVENT_CARD_SWIPE, extraInfo: { label: 'Fund Card', ...extraInfo, swiped: 'left' } })
      }
      width={OPEN_WIDTH}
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
