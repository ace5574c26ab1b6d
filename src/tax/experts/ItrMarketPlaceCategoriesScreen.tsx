import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { COLORS } from '@/ui/theme/themeConfig';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { QueryView } from '@/ui/widgets/QueryView';
import { type ItrMarketPlaceFieldsFragment, useGetItrMarketPlaceV2Query } from '../documents.generated';
import { TaxPage } from '../TaxPage';
import { CallbackBar } from './CallbackBar';

const styles = StyleSheet.create({
  page: { paddingHorizontal: DIMENS.margin, paddingTop: DIMENS.mediumMargin },
  section: { marginBottom: DIMENS.margin40, gap: DIMENS.marginMedium },
  banner: { marginBottom: DIMENS.margin28 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  tag: {
    paddingHorizontal: DIMENS.mediumPadding,
    paddingVertical: DIMENS.tinyPadding,
    borderRadius: DIMENS.radius10,
    backgroundColor: COLORS.blue700,
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    padding: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius12,
    backgroundColor: COLORS.blue200,
  },
  words: { flex: 1 },
});

function Heading({ image, title, tag, subtitle }: NonNullable<ItrMarketPlaceFieldsFragment['header']>) {
  const width = useWindowDimensions().width - 2 * DIMENS.margin;
  return (
    <>
      {image?.width && image.height ? (
        <AssetImage
          borderRadius={DIMENS.radius12}
          height={(width * image.height) / image.width}
          path={image.url}
          style={styles.banner}
          width={width}
        />
      ) : null}
      <View>
        <View style={styles.heading}>
          <TextView accessibilityRole="header" type={TextType.Headline3}>
            {title}
          </TextView>
          {tag ? (
            <Ground is="light">
              <View style={styles.tag}>
                <TextView color={Color.ContrastText} type={TextType.Tag}>
                  {tag}
                </TextView>
              </View>
            </Ground>
          ) : null}
        </View>
        <TextView color={Color.Text3} type={TextType.Body}>
          {subtitle}
        </TextView>
      </View>
    </>
  );
}

interface CategoryProps {
  marketplace: ItrMarketPlaceFieldsFragment;
  category: NonNullable<ItrMarketPlaceFieldsFragment['itrMarketPlans'][number]>;
  /** Its position, which is also that of its tab. */
  id: number;
}

function Category({ marketplace, category, id }: CategoryProps) {
  const navigation = useNavigation();
  const { marketPlaceId, header, planTabs } = marketplace;
  return (
    <Touchable
      onPress={() => {
        const planTabId = planTabs[id]?.planTabId ?? planTabs[0]?.planTabId ?? 0;
        navigation.push(RouteNames.ITR_MARKET_PLACE_PLANS_ROUTE, { marketPlaceId, planTabId });
      }}
      style={styles.card}
      trackingData={{
        eventName: EVENT_CARD_CLICKED,
        extraInfo: { marketPlaceId, category: header?.title, label: category.title, id },
      }}
    >
      <AssetImage height={40} path={category.image} width={40} />
      <View style={styles.words}>
        <TextView type={TextType.Action}>{category.title}</TextView>
        <TextView color={Color.Text3} type={TextType.Tag}>
          {category.description}
        </TextView>
      </View>
      <Icon name="chevron-right" size={20} />
    </Touchable>
  );
}

function Section({ marketplace }: { marketplace: ItrMarketPlaceFieldsFragment }) {
  const { header, itrMarketPlans } = marketplace;
  return (
    <View style={styles.section}>
      {header ? <Heading {...header} /> : null}
      <Ground is="light">
        {itrMarketPlans.map(
          (category, id) =>
            category && <Category category={category} id={id} key={category.title} marketplace={marketplace} />,
        )}
      </Ground>
    </View>
  );
}

/** What tax experts offer, by category. */
export default function ItrMarketPlaceCategoriesScreen() {
  const query = useGetItrMarketPlaceV2Query({ fetchPolicy: 'cache-and-network' });
  return (
    <TaxPage title="Expert Assistance">
      <QueryView failure="page" pick={({ itrMarketPlaceV2 }) => itrMarketPlaceV2} query={query}>
        {(marketplaces) => (
          <>
            <ScrollView contentContainerStyle={styles.page}>
              {marketplaces.map((marketplace) => (
                <Section key={marketplace.marketPlaceId} marketplace={marketplace} />
              ))}
            </ScrollView>
            <CallbackBar />
          </>
        )}
      </QueryView>
    </TaxPage>
  );
}
