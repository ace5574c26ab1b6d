import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { FundCompareModes, FundSearchModes } from '@/names/enums';
import { EVENT_BUTTON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { emptyComparison, MAX_COMPARED, removeFromComparison, useComparedFunds } from './compareList';

interface FundComaprisionBottomSheetProps {
  open: boolean;
  /** Asks the caller to close the sheet. With `true`, it should open again when the user comes back from the search. */
  onClose: (mayReopen: boolean) => void;
  /** The user has closed the sheet. */
  onNaturalClose: () => void;
}

type Fund = ReturnType<typeof useComparedFunds>[number];

/** Milliseconds in which the sheet closes before the search opens. */
const CLOSING_MS = 500;
const SLOTS = Array.from({ length: MAX_COMPARED }, (_, index) => index);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: DIMENS.margin },
  slots: { flexDirection: 'row', justifyContent: 'space-evenly', alignItems: 'flex-start', padding: DIMENS.margin },
  slot: { width: '30%', minHeight: 150, alignItems: 'center' },
  logo: { width: 42, height: 42 },
  name: { minHeight: 80, marginTop: DIMENS.mediumMargin, textAlign: 'center' },
  remove: { marginTop: DIMENS.smallMargin, textDecorationLine: 'underline' },
  empty: { height: 150, borderWidth: 1, borderStyle: 'dashed', borderRadius: 3, justifyContent: 'center' },
  banner: { paddingVertical: DIMENS.padding, alignItems: 'center' },
  foot: { padding: DIMENS.mediumMargin, paddingBottom: DIMENS.margin },
  clear: { alignSelf: 'center', padding: DIMENS.margin10 },
});

const tracking = (label: string, more?: object) => ({
  eventName: EVENT_BUTTON_CLICKED,
  extraInfo: { label, ...more },
});

function FundPlaceHolder({ fund, canRemove }: { fund: Fund; canRemove: boolean }) {
  const { fundId, fundName, imageUrl } = fund;
  return (
    <View style={styles.slot}>
      <View style={styles.logo}>
        <FundLogo name={fundName} path={imageUrl} size={42} />
      </View>
      <TextView style={styles.name} type={TextType.H3}>
        {fundName}
      </TextView>
      {canRemove ? (
        <Touchable
          accessibilityLabel={`Remove ${fundName}`}
          hitSlop={12}
          onPress={() => removeFromComparison(Number(fundId))}
          trackingData={tracking('Compare Remove Fund ', { fundTitle: fundName })}
        >
          <TextView color={Color.Text4} style={styles.remove} type={TextType.Tag}>
            Remove
          </TextView>
        </Touchable>
      ) : null}
    </View>
  );
}

function EmptyPlaceHolder({ number, onPress }: { number: number; onPress: () => void }) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel={`Add fund ${number}`}
      onPress={onPress}
      style={[styles.slot, styles.empty, { borderColor: theme[Color.Border2] }]}
      trackingData={tracking(`Search Fund ${number}`)}
    >
      <Icon name="plus-circle" size={24} type="active" />
    </Touchable>
  );
}

/** Up to three funds side by side, from which a comparison starts. */
export function FundComaprisionBottomSheet({ open, onClose, onNaturalClose }: FundComaprisionBottomSheetProps) {
  const theme = useTheme();
  const navigation = useNavigation();
  const funds = useComparedFunds();
  const canCompare = funds.length > 1;
  const search = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(search.current), []);

  const addFund = () => {
    onClose(true);
    const params = {
      mode: FundSearchModes.COMPARE_CART_ADD,
      existingCompareFunds: funds,
      compareMode: FundCompareModes.CART_COMPARE,
      isAddToWatchList: true,
    };
    clearTimeout(search.current);
    search.current = setTimeout(() => navigation.push(RouteNames.SEARCH_ROUTE, params), CLOSING_MS);
  };
  const compare = () => {
    if (!canCompare) return;
    onClose(false);
    navigation.push(RouteNames.FUND_COMPARE_ROUTE, { compareMode: FundCompareModes.CART_COMPARE });
  };
  const clear = () => {
    emptyComparison();
    onClose(false);
  };

  return (
    <BottomSheet
      closeOnDragDown
      onClose={(reason) => reason === 'user' && onNaturalClose()}
      open={open}
      trackingData={{ extraInfo: { label: 'Compare Funds' } }}
    >
      <View style={styles.head}>
        <TextView type={TextType.H2}>{canCompare ? 'Compare Funds' : 'Add more funds to compare'}</TextView>
        <Touchable accessibilityLabel="Close" hitSlop={12} onPress={() => onClose(false)}>
          <Icon name="chevron-down" size={24} />
        </Touchable>
      </View>
      <Divider />
      <View style={styles.slots}>
        {SLOTS.map((index) => {
          const fund = funds[index];
          return fund ? (
            <FundPlaceHolder canRemove={canCompare} fund={fund} key={index} />
          ) : (
            <EmptyPlaceHolder key={index} number={index + 1} onPress={addFund} />
          );
        })}
      </View>
      {funds.length < MAX_COMPARED ? (
        <View style={[styles.banner, { backgroundColor: theme[Color.BG2] }]}>
          <TextView color={Color.Primary} type={TextType.Subtitle2}>
            Add upto 3 funds to compare
          </TextView>
        </View>
      ) : null}
      <View style={styles.foot}>
        <View style={{ opacity: canCompare ? 1 : 0.8 }}>
          <Button
            label="Compare"
            onPress={compare}
            trackingData={{ extraInfo: { component: 'Fund Compare Half Modal' } }}
          />
        </View>
        <Touchable
          onPress={clear}
          style={styles.clear}
          trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'ClearFunds' } }}
        >
          <TextView color={Color.Primary} type={TextType.Action}>
            Clear funds
          </TextView>
        </Touchable>
      </View>
    </BottomSheet>
  );
}
