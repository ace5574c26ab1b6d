/*
 * Loads one pack by its id and shows it as a card that leads to the pack's page. The query result
 * goes through `QueryView`, whose `pick` takes `bucket.response` out of it, and then to `Summary`.
 * A skeleton of similar layout is handed over for the waiting state. The pack type and the way to
 * open a pack are exported, because the larger plan card uses them too.
 */
import { StyleSheet, View } from 'react-native';
import { type GetBucketQuery, useGetBucketQuery } from '@/api/documents/bucket.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { getPackReturns } from '@/services/fundUtils';
import { Button, Card, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { QueryView } from '@/ui/widgets/QueryView';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';
import { HeadlineReturn } from './HeadlineReturn';
import { PackLogos } from './PackLogos';

/**
 * Null is removed from both `bucket` and `response`, so a component with a `Pack` prop can rely on
 * the pack itself. `sections` inside it still has to be read with optional chaining.
 */
export type Pack = NonNullable<NonNullable<GetBucketQuery['bucket']>['response']>;

const styles = StyleSheet.create({
  title: { marginBottom: DIMENS.marginMedium },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: DIMENS.margin },
  texts: { flex: 1 },
  foot: { marginTop: DIMENS.margin },
  button: { margin: 0 },
  waitingButton: { width: 120, height: DIMENS.smallButtonHeight, borderRadius: DIMENS.borderRadius },
});

/** Opens the page of a pack, with the id and the name from the pack's own data. */
export function useOpenPack({ sections }: Pack): () => void {
  // Because this calls a hook, `useOpenPack` must itself be called on each render of a component,
  // not inside a press handler. The function it returns is what goes to `onPress`.
  const navigation = useNavigation();
  // `sections` may be missing, in which case the page is still pushed, but with undefined as id
  // and name.
  return () => navigation.push(RouteNames.PACK_ROUTE, { packId: sections?.bucketId, packName: sections?.title });
}

function Summary({ pack }: { pack: Pack }) {
  // One function serves both the card and its button, so a press on either leads to the same page
  // with the same parameters.
  const open = useOpenPack(pack);
  const { sections, products } = pack;
  // Shared by the tracking data of the card and the button. The button adds a label of its own,
  // which tells the two presses apart.
  const about = { pack: sections?.title };
  return (
    <Card isTouchOnly onPress={open} padding={DIMENS.padding} trackingData={{ extraInfo: about }}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <TextView type={TextType.Headline4}>{sections?.title}</TextView>
          <TextView color={Color.Text3} type={TextType.Body}>
            {sections?.story}
          </TextView>
        </View>
        <HeadlineReturn of={getPackReturns(sections?.planSummary?.planData?.returns)} />
      </View>
      <View style={[styles.row, styles.foot]}>
        <PackLogos products={products} />
        <Button
          block={false}
          label="View plan"
          light
          onPress={open}
          rightIcon="arrow-forward"
          small
          style={styles.button}
          trackingData={{ extraInfo: { label: 'View plan', ...about } }}
        />
      </View>
    </Card>
  );
}

/** Has the height of a `Summary` whose story takes one line. */
const Waiting = () => (
  <Card padding={DIMENS.padding}>
    <View accessibilityLabel="Loading" accessibilityRole="progressbar">
      <TextPlaceholder type={TextType.Headline4} width="50%" />
      <TextPlaceholder type={TextType.Body} width="70%" />
      <View style={[styles.row, styles.foot]}>
        <Placeholder style={{ width: 56, height: 24 }} />
        <Placeholder style={styles.waitingButton} />
      </View>
    </View>
  </Card>
);

/** The summary of a pack, which is loaded by its id, and optionally a heading. */
export function PackCard({ title, id }: { title?: string; id: string }) {
  // With 'cache-and-network', Apollo gives cached data at once and still asks the server, so a
  // known pack shows early and may change when the answer arrives.
  const query = useGetBucketQuery({ variables: { id }, fetchPolicy: 'cache-and-network' });
  return (
    <View>
      {title ? (
        <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline3}>
          {title}
        </TextView>
      ) : null}
      <QueryView pick={({ bucket }) => bucket?.response} query={query} waiting={<Waiting />}>
        {(pack) => <Summary pack={pack} />}
      </QueryView>
    </View>
  );
}
