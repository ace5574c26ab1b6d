import { StyleSheet, View } from 'react-native';
import type { InvestmentProductsFieldsFragment } from '@/api/documents/products.generated';
import { useGetInvestmentProductsQuery } from '@/api/documents/products.generated';
import { onCardClicked } from '@/app/destinations/cardActions';
import { fundPreview, navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { HeadlineReturn } from '@/funds/packs/HeadlineReturn';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { getFundReturns } from '@/services/fundUtils';
import { Button, Card, Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { QueryView } from '@/ui/widgets/QueryView';
import type { CuratedFund } from './types';

type Loaded = InvestmentProductsFieldsFragment;

const styles = StyleSheet.create({
  content: { gap: DIMENS.marginMedium },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  texts: { flex: 1 },
  tags: { flexDirection: 'row' },
  tag: { flex: 1, alignItems: 'center', gap: DIMENS.smallMargin },
  // Light in both themes, since the icons on it are made for a light background.
  disc: {
    width: 60,
    height: 60,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#F3F4F5',
  },
  label: { textAlign: 'center' },
  button: { margin: 0 },
  link: { flexDirection: 'row', alignSelf: 'center', alignItems: 'center', gap: DIMENS.smallMargin },
});

function LearnMore({ fund, fundName }: { fund: CuratedFund; fundName: string }) {
  const navigation = useNavigation();
  const open = () => {
    if (fund.learnMoreTarget) return void onCardClicked(navigation, fund.learnMoreTarget, fund.nextScreen);
    const params = { title: 'Plan Curation', screenName: 'Vontra_ExpertCurate' };
    navigation.push(RouteNames.EXPANDED_CARD_ROUTE_02, params);
  };
  return (
    <Touchable
      hitSlop={12}
      onPress={open}
      style={styles.link}
      trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Learn More', fundName } }}
    >
      <TextView color={Color.Primary} type={TextType.Action}>
        Learn More
      </TextView>
      <Icon color={Color.Primary} name="arrow-forward" size={20} />
    </Touchable>
  );
}

function Content({ fund, loaded }: { fund: CuratedFund; loaded: Loaded }) {
  const navigation = useNavigation();
  const { productId, fundName, fundMetaData } = loaded;
  const { highlights, tags, title, description } = fund;
  const open = () => navigateToFundPage(navigation, productId, fundPreview(loaded));
  return (
    <Card
      isTouchOnly
      onPress={open}
      padding={DIMENS.padding}
      radius={DIMENS.radius12}
      trackingData={{ extraInfo: { label: 'Top Fund', fund: fundName } }}
    >
      <View style={styles.content}>
        <View style={styles.row}>
          <TextView style={styles.texts} type={TextType.Headline3}>
            {fundName}
          </TextView>
          <HeadlineReturn align="flex-end" iconSize={32} of={getFundReturns(fundMetaData?.returns)} />
        </View>
        <Divider />
        {highlights?.map((text) => (
          <View key={text} style={styles.row}>
            <Icon name="check" size={24} type="success" />
            <TextView color={Color.Text2} style={styles.texts} type={TextType.Body}>
              {text}
            </TextView>
          </View>
        ))}
        <Divider />
        {tags?.length ? (
          <View style={styles.tags}>
            {tags.map((tag) => (
              <View key={tag?.text} style={styles.tag}>
                <View style={styles.disc}>
                  <AssetImage height={32} path={tag?.icon} width={32} />
                </View>
                <TextView style={styles.label} type={TextType.Tag3}>
                  {tag?.text}
                </TextView>
              </View>
            ))}
          </View>
        ) : null}
        <Button label="View details" onPress={open} style={styles.button} />
        <Divider />
        {title ? <TextView type={TextType.Headline4}>{title}</TextView> : null}
        <TextView color={Color.Text2} type={TextType.Body}>
          {description}
        </TextView>
        {fund.learnMoreEnabled ? <LearnMore fund={fund} fundName={fundName} /> : null}
      </View>
    </Card>
  );
}

/** A recommended fund with its returns and its advantages. */
export function TopFundCard({ fund }: { fund: CuratedFund }) {
  const query = useGetInvestmentProductsQuery({
    variables: { fundId: String(fund.productId ?? '') },
    fetchPolicy: 'cache-and-network',
  });
  return (
    <QueryView pick={({ investmentProducts }) => investmentProducts} query={query}>
      {(loaded) => <Content fund={fund} loaded={loaded} />}
    </QueryView>
  );
}
