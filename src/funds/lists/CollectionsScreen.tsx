import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { ClickHandlers } from '@/app/destinations/clickHandlers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { ShareButton } from '@/funds/ShareButton';
import { linkTo, shareText } from '@/funds/shareLink';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Card, Header, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { ItemPlaceholder } from '@/ui/widgets/ItemPlaceholder';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { StatusTag } from '@/ui/widgets/StatusTag';
import { type CollectionsFieldsFragment, useGetCollectionsQuery } from './documents.generated';

type Collection = CollectionsFieldsFragment['collections'][number];

const styles = StyleSheet.create({
  list: { paddingBottom: DIMENS.largeMargin },
  item: { paddingHorizontal: DIMENS.margin, paddingTop: DIMENS.marginMedium },
  head: { flexDirection: 'row', gap: DIMENS.margin },
  texts: { flex: 1, gap: DIMENS.smallMargin },
  tag: { flexDirection: 'row', marginVertical: DIMENS.mediumMargin },
});

const Column = ({ caption, value }: { caption: string; value?: string | null }) => (
  <View style={styles.texts}>
    <TextView color={Color.Text3} numberOfLines={1} type={TextType.Tag}>
      {caption}
    </TextView>
    <TextView numberOfLines={2} type={TextType.Action}>
      {value}
    </TextView>
  </View>
);

function CollectionsCard({ collection, onPress }: { collection: Collection; onPress: () => void }) {
  const { title, subTitle, thumbnail, risk, suitableFor, duration } = collection;
  return (
    <Card onPress={onPress} padding={DIMENS.paddingMedium} trackingData={{ extraInfo: { label: title } }}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <TextView numberOfLines={1} type={TextType.Headline4}>
            {title}
          </TextView>
          <TextView color={Color.Text3} numberOfLines={2} type={TextType.Body}>
            {subTitle}
          </TextView>
        </View>
        <AssetImage borderRadius={DIMENS.radius10} height={70} path={thumbnail?.url} resizeMode="cover" width={70} />
      </View>
      <View style={styles.tag}>
        <StatusTag label={risk} />
      </View>
      <View style={styles.head}>
        <Column caption="Ideal for" value={suitableFor} />
        <Column caption="Ideal Duration" value={duration} />
      </View>
    </Card>
  );
}

const share = () =>
  shareText(
    {
      title: 'Collections of mutual funds',
      subject: 'Collections of mutual funds on the VONTRA APP',
      message: `Hey, Check out these collections of mutual funds on the VONTRA APP by Orlin. ${linkTo('collectionsListing')}`,
    },
    { header: 'Collections' },
  );

/** All curated collections of funds. */
export default function CollectionsScreen() {
  const navigation = useNavigation();
  const query = useGetCollectionsQuery({ fetchPolicy: 'network-only' });
  return (
    <Page>
      <Header
        elevated={false}
        onBackPress={navigation.goBack}
        rightViews={<ShareButton onPress={share} />}
        showBackbutton
        title="Collections"
      />
      <View style={{ flex: 1 }}>
        <QueryView
          pick={({ getCollections }) => getCollections?.collections}
          query={query}
          waiting={[1, 2, 3, 4, 5].map((index) => (
            <ItemPlaceholder facts={2} key={index} style={{ marginHorizontal: DIMENS.margin, marginTop: 12 }} />
          ))}
        >
          {(collections) => (
            <FlashList
              contentContainerStyle={styles.list}
              data={collections}
              keyExtractor={({ id }) => id}
              renderItem={({ item }) => (
                <View style={styles.item}>
                  <CollectionsCard
                    collection={item}
                    onPress={() =>
                      ClickHandlers.collections.onCollectionClicked(navigation, item.id, item.targetScreen)
                    }
                  />
                </View>
              )}
              showsVerticalScrollIndicator={false}
            />
          )}
        </QueryView>
      </View>
    </Page>
  );
}
