import { FlatList, StyleSheet, View } from 'react-native';
import { onCardClicked } from '@/app/destinations/cardActions';
import { useNavigation } from '@/app/navigation/useNavigation';
import { FeedLogo } from '@/home/cards/FeedLogo';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, Card, Header, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Change } from '@/ui/widgets/Change';
import { Page } from '@/ui/widgets/Page';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { QueryView } from '@/ui/widgets/QueryView';
import { type GetVontraPacksQuery, useGetVontraPacksQuery } from './documents.generated';

type Pack = NonNullable<NonNullable<NonNullable<GetVontraPacksQuery['getVontraPacks']>['packs']>[number]>;

const LOGO = 24;

const styles = StyleSheet.create({
  list: { paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.margin, gap: DIMENS.margin },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: DIMENS.margin },
  texts: { flex: 1 },
  returns: { alignItems: 'center' },
  foot: { alignItems: 'center', marginTop: DIMENS.margin },
  logos: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  button: { margin: 0 },
  waiting: { height: 122, paddingTop: 6, gap: DIMENS.marginMedium },
});

function PackCard({ pack }: { pack: Pack }) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { id, name, description, returnsLabel, returnsPercent, fundImages } = pack;
  const open = () => void onCardClicked(navigation, 'PACK', { packId: id, packName: name, description });
  const trackingData = { extraInfo: { label: 'PackCard', packName: String(name), packId: String(id) } };
  return (
    <Card
      isTouchOnly
      onPress={open}
      padding={DIMENS.padding}
      style={{ borderColor: theme[Color.Border8], backgroundColor: theme[Color.BG] }}
      trackingData={trackingData}
    >
      <View style={styles.row}>
        <View style={styles.texts}>
          <TextView numberOfLines={2} type={TextType.Headline4}>
            {name}
          </TextView>
          <TextView color={Color.Text3} numberOfLines={2} type={TextType.Body}>
            {description}
          </TextView>
        </View>
        {returnsPercent ? (
          <View style={styles.returns}>
            <Change isZeroGain rate={returnsPercent} />
            <TextView color={Color.Text3} type={TextType.Tag3}>
              {returnsLabel}
            </TextView>
          </View>
        ) : null}
      </View>
      <View style={[styles.row, styles.foot]}>
        <View style={styles.logos}>
          {fundImages?.map((url, index) => (
            <FeedLogo
              bitmap={{ width: LOGO, height: LOGO, radius: DIMENS.radius4 }}
              // biome-ignore lint/suspicious/noArrayIndexKey: two funds of a pack may have the same logo
              key={index}
              url={url}
              vector={{ size: LOGO, radius: DIMENS.radius4 }}
            />
          ))}
        </View>
        <Button
          block={false}
          label="View plan"
          light
          onPress={open}
          rightIcon="arrow-forward"
          small
          style={styles.button}
          trackingData={trackingData}
        />
      </View>
    </Card>
  );
}

/** Placeholders as high as a card whose description takes two lines. */
const PackPlaceholders = () => (
  <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.list}>
    {[0, 1, 2, 3, 4].map((index) => (
      <Card key={index} padding={DIMENS.padding}>
        <View style={styles.waiting}>
          <Placeholder style={{ width: '50%' }} />
          <Placeholder style={{ width: '75%' }} />
          <Placeholder style={{ width: 2 * LOGO + DIMENS.mediumMargin, height: LOGO, marginTop: 'auto' }} />
        </View>
      </Card>
    ))}
  </View>
);

/** All ready-made packs. */
export default function PacksListScreen() {
  const navigation = useNavigation();
  const variables = { hitsPerPage: 15, maxFundImages: 3 };
  const query = useGetVontraPacksQuery({ variables, fetchPolicy: 'network-only' });
  return (
    <Page>
      <Header elevated={false} onBackPress={() => navigation.pop()} showBackbutton title="Investment Packs" />
      <QueryView
        pick={({ getVontraPacks }) => getVontraPacks?.packs?.filter((pack) => pack !== null)}
        query={query}
        waiting={<PackPlaceholders />}
      >
        {(packs) => (
          <FlatList
            contentContainerStyle={styles.list}
            data={packs}
            keyExtractor={({ id }) => String(id)}
            renderItem={({ item }) => <PackCard pack={item} />}
            showsVerticalScrollIndicator={false}
          />
        )}
      </QueryView>
    </Page>
  );
}
