import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { InvestmentProductsFieldsFragment } from '@/api/documents/products.generated';
import { KindTags } from '@/funds/KindTags';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Card, CheckBox, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ItemHead } from '@/ui/widgets/ItemRow';

export type FoundFund = InvestmentProductsFieldsFragment;

interface FundRowProps {
  fund: FoundFund;
  onPress: (fund: FoundFund) => void;
}

const styles = StyleSheet.create({
  card: { marginHorizontal: DIMENS.margin, marginVertical: DIMENS.smallMargin },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    paddingHorizontal: DIMENS.margin,
    paddingVertical: DIMENS.mediumPadding,
  },
  fund: { flex: 1 },
  select: { borderWidth: 1, borderRadius: 18, paddingHorizontal: DIMENS.padding, paddingVertical: 6 },
});

export const BasicFundItem = memo(function BasicFundItem({ fund, onPress }: FundRowProps) {
  const group = fund.categoryFilter?.[0]?.categoryFilterValue;
  const tags = [fund.fundType, group === fund.fundType ? '' : group].filter((tag) => tag) as string[];
  return (
    <View style={styles.card}>
      <Card onPress={() => onPress(fund)} padding={DIMENS.padding} radius={DIMENS.radius12} shouldRecordEvent={false}>
        <ItemHead logo={fund.imageUrl} name={fund.fundName} note={<KindTags tags={tags} />} />
      </Card>
    </View>
  );
});

const PickRow = ({ fund, onPress, end }: FundRowProps & { end?: ReactNode }) => (
  <Touchable onPress={() => onPress(fund)} style={styles.fund}>
    <ItemHead end={end} logo={fund.imageUrl} name={fund.fundName} />
  </Touchable>
);

/** A fund that the user can select for a comparison. */
export const SelectableFund = memo(function SelectableFund(props: FundRowProps) {
  const theme = useTheme();
  const select = (
    <View style={[styles.select, { borderColor: theme[Color.Primary] }]}>
      <TextView color={Color.Primary} type={TextType.Action}>
        Select
      </TextView>
    </View>
  );
  return (
    <View style={styles.row}>
      <PickRow {...props} end={select} />
    </View>
  );
});

interface TickableFundProps extends FundRowProps {
  isTicked: boolean;
  onTick: (fund: FoundFund, isTicked: boolean) => void;
}

/** A fund for the watchlist. A tap adds it at once, with the checkbox the user selects several. */
export const TickableFund = memo(function TickableFund({ isTicked, onTick, ...props }: TickableFundProps) {
  const { fundName, fundType, productId } = props.fund;
  return (
    <View style={styles.row}>
      <PickRow {...props} />
      <CheckBox
        accessibilityLabel={fundName}
        onValueChange={(value) => onTick(props.fund, value)}
        trackingData={{ extraInfo: { label: 'Searchlistcheckbox', productId, fundName, fundType } }}
        value={isTicked}
      />
    </View>
  );
});
