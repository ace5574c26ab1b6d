import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';
import { FundItem } from '@/ui/widgets/FundItem';
import { closeSwipedRow, SwipeRow } from '@/ui/widgets/SwipeRow';
import { Bookmark1 } from './Bookmark1';
import type { ListedFund } from './listing';

interface ListedFundRowProps {
  fund: ListedFund;
  isListed: boolean;
  /** Whether it was just added to the watchlist. */
  isMarked: boolean;
  canSwipe: boolean;
  /** Whether the row may move a little to show that it can be swiped. That happens once after the app has started. */
  mayHint: boolean;
  onToggle: (fund: ListedFund) => Promise<unknown>;
  onOpen: (fund: ListedFund) => void;
  onPress: (fund: ListedFund) => void;
}

let wasHinted = false;
function takeHint(): boolean {
  const isFirst = !wasHinted;
  wasHinted = true;
  return isFirst;
}

// `FundItem` has a margin of 2 on both sides.
const styles = StyleSheet.create({ row: { paddingHorizontal: DIMENS.margin - 2 } });

/** A fund in a list. Swiping it reveals its watchlist button. */
export const ListedFundRow = memo(function ListedFundRow(props: ListedFundRowProps) {
  const { fund, isListed, isMarked, canSwipe, mayHint, onToggle, onOpen, onPress } = props;
  const [hint] = useState(() => mayHint && takeHint());
  const toggle = () => {
    closeSwipedRow();
    return onToggle(fund);
  };
  const press = () => {
    closeSwipedRow();
    onPress(fund);
  };
  return (
    <SwipeRow
      behind={() => <Bookmark1 isOn={isListed} name={fund.fundName} onPress={toggle} />}
      disabled={!canSwipe}
      hint={hint}
      onOpen={() => onOpen(fund)}
    >
      <View style={styles.row}>
        <FundItem
          fundName={fund.fundName}
          imgUrl={fund.imageUrl}
          isBookmarked={isMarked}
          minLumsumAmount={fund.minAmount}
          minSipAmount={fund.minSipAmount}
          onFundPress={press}
          productId={fund.productId}
          rating={fund.morningStarRating}
          returnLabel={fund.returnLabel}
          returnValue={fund.returnValue}
          shouldRecordEvent={false}
          socialApprovalLabels={fund.socialApprovalLabels}
        />
      </View>
    </SwipeRow>
  );
});
