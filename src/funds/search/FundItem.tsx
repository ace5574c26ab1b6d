import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';
import { ItemCard, ItemLine } from '@/ui/widgets/ItemCard';
import { StarRow } from '@/ui/widgets/StarRow';

interface FundItemProps {
  productId: number;
  fundName: string;
  imgUrl?: string | null;
  /** "4/5". */
  rating?: string | null;
  minAmount?: number | null;
  minSipAmount?: number | null;
  /** In percent. */
  returns?: number | string | null;
  returnsDuration?: string;
  nfo?: boolean;
  onPress: (productId: number, fundName: string, type: 'NFO' | 'NORMAL_FUND') => void;
}

const styles = StyleSheet.create({
  card: { marginVertical: DIMENS.mediumMargin, marginHorizontal: DIMENS.smallMargin },
  facts: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  fact: { flex: 1, justifyContent: 'space-between', gap: DIMENS.smallMargin },
});

/** A fact whose caption may need two lines. */
const Fact = (fact: { caption: string; value: ReactNode }) => <CaptionedValue {...fact} style={styles.fact} />;

/** A fund as a card, with its rating, for the saved funds. The results of a search are drawn by `FundRows`. */
export function FundItem({ productId, fundName, nfo, onPress, ...fund }: FundItemProps) {
  const stars = Number.parseInt(fund.rating ?? '', 10) || 0;
  return (
    <View style={styles.card}>
      <ItemCard
        end={
          <>
            <TextView color={Number(fund.returns) > 0 ? Color.Success : Color.Error} type={TextType.H2}>
              {fund.returns ? `${fund.returns} %` : 'N.A'}
            </TextView>
            <TextView type={TextType.Tag}>{fund.returnsDuration ?? '5yr Return'}</TextView>
          </>
        }
        logo={fund.imgUrl}
        name={fundName}
        onPress={() => onPress(productId, fundName, nfo ? 'NFO' : 'NORMAL_FUND')}
        trackingData={{ extraInfo: { productId, fundName } }}
      >
        <ItemLine />
        <View style={styles.facts}>
          <Fact caption="Min Lumpsum Amount" value={rupees(fund.minAmount)} />
          <Fact caption="Min SIP Amount" value={rupees(fund.minSipAmount)} />
          <Fact caption="Morningstar Rating" value={stars ? <StarRow size={16} stars={stars} /> : 'Not Available'} />
        </View>
      </ItemCard>
    </View>
  );
}
