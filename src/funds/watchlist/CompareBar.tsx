import { StyleSheet } from 'react-native';
import { watchlistCompareFunds } from '@/api/localState';
import { useNavigation } from '@/app/navigation/useNavigation';
import { MAX_COMPARED } from '@/funds/compare/compareList';
import type { FundRecord } from '@/funds/fundIndex';
import { FundCompareModes } from '@/names/enums';
import { RouteNames } from '@/names/routes';
import { Button } from '@/ui/kit';
import { FootBar } from '@/ui/widgets/FootBar';

interface CompareBarProps {
  funds: readonly FundRecord[];
  /** The funds that the user has selected for a comparison; undefined while they are not selecting any. */
  chosen: readonly FundRecord[] | undefined;
  onChoose: () => void;
}

const styles = StyleSheet.create({ button: { margin: 0 } });

/** Compares the funds of the watchlist. If there are more than three, the user has to select some first. */
export function CompareBar({ funds, chosen, onChoose }: CompareBarProps) {
  const navigation = useNavigation();
  const mustChoose = funds.length > MAX_COMPARED && !chosen;
  const compared = chosen ?? funds;
  const compare = () => {
    const list = compared.map(({ productId, isinCode, fundName, imageUrl }) => ({
      fundId: productId,
      isinCode,
      fundName,
      imageUrl,
    }));
    watchlistCompareFunds.write({ funds: list });
    navigation.push(RouteNames.FUND_COMPARE_ROUTE, { compareMode: FundCompareModes.WATCHLIST_COMPARE });
  };
  return (
    <FootBar>
      <Button
        disabled={!mustChoose && compared.length < 2}
        label={mustChoose ? 'Select to Compare' : 'Compare'}
        onPress={mustChoose ? onChoose : compare}
        style={styles.button}
        trackingData={{
          extraInfo: { fundCount: funds.length, productList: funds.map(({ productId }) => String(productId)) },
        }}
      />
    </FootBar>
  );
}
