import { StyleSheet, View } from 'react-native';
import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { FundItem } from './search/FundItem';

const SAMPLE = {
  productId: 6,
  fundName: 'Axis midcap fund: Long term',
  imgUrl: '/images/axis_mf.png',
  rating: '4/5',
  minAmount: 5000,
  returns: 19.55,
};
const COPIES = Array.from({ length: 10 }, (_, index) => index + 1);

const styles = StyleSheet.create({ list: { paddingHorizontal: DIMENS.padding, paddingBottom: DIMENS.padding } });

/** Shows how saved funds will look; no screen leads here yet. */
export default function SavedFunds() {
  const navigation = useNavigation();
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
        {COPIES.map((copy) => (
          <View key={copy}>
            <FundItem {...SAMPLE} onPress={(id, name) => navigateToFundPage(navigation, id, name)} />
          </View>
        ))}
      </ScrollView>
    </Page>
  );
}
