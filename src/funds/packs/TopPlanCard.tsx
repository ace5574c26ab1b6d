/*
 * Shows a curated plan as a large card: title and returns, a list of points, the fund logos, a
 * button and, if enabled, a link to more information. `TopPlanCard` settles the pack id, loads the
 * pack and hands it to `Plan` together with the plan's own settings. The pack data supplies the
 * contents, while the plan settings decide only which pack is loaded and how the link behaves.
 * Opening the pack is left to `useOpenPack`, which the smaller card uses as well.
 */
import { StyleSheet, View } from 'react-native';
import { useGetBucketQuery } from '@/api/documents/bucket.generated';
import { type NextScreen, onCardClicked } from '@/app/destinations/cardActions';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { getPackReturns } from '@/services/fundUtils';
import { Button, Card, Divider, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { MarkedLine } from '@/ui/widgets/MarkedLine';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { QueryView } from '@/ui/widgets/QueryView';
import { HeadlineReturn } from './HeadlineReturn';
import { type Pack, useOpenPack } from './PackCard';
import { PackLogos } from './PackLogos';

export interface CuratedPlan {
  /**
   * May be a number or a string; it is turned into a string before it is used as the query's id.
   */
  packId?: number | string | null;
  /** Whether there is a "Learn More" link. */
  learnMoreEnabled?: unknown;
  /** The card action of the link. Without it, the link opens the page about how plans are put together. */
  learnMoreTarget?: string | null;
  /**
   * Passed on only together with `learnMoreTarget`; without a target it has no effect.
   */
  nextScreen?: NextScreen | null;
}

/** The pack that is shown if a plan names none. */
const DEFAULT_PACK = '51';

/** Height of a card whose points take five lines. */
const HEIGHT = 418;

/**
 * The waiting height is that of the content, so padding and border are taken off at the top and at
 * the bottom. With a padding of 16 and a border of 1, that would be 418 - 2 * 17 = 384. A change
 * to the card's padding is followed by itself, but a change to its contents needs a new `HEIGHT`.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin, marginBottom: DIMENS.margin },
  title: { flex: 1 },
  points: { marginVertical: DIMENS.marginMedium, gap: DIMENS.smallMargin },
  funds: { alignItems: 'center', gap: DIMENS.marginMedium, marginTop: DIMENS.margin },
  button: { margin: 0, marginTop: DIMENS.margin },
  link: { alignSelf: 'center', padding: DIMENS.paddingMedium },
  waiting: { height: HEIGHT - 2 * (DIMENS.padding + DIMENS.borderWidth), justifyContent: 'space-between' },
});

function LearnMore({ plan, pack }: { plan: CuratedPlan; pack: Pack }) {
  const navigation = useNavigation();
  const open = () => {
    // The choice is made at the time of the press. A null or missing target takes the second
    // branch, so the link leads somewhere in either case.
    if (plan.learnMoreTarget) onCardClicked(navigation, plan.learnMoreTarget, plan.nextScreen);
    else {
      const params = { title: 'Plan Curation', screenName: 'Vontra_ExpertCurate' };
      navigation.push(RouteNames.EXPANDED_CARD_ROUTE_02, params);
    }
  };
  // The pack's title goes along with the label, since the label is the same for each plan and
  // could not tell them apart.
  const extraInfo = { label: 'Learn More', pack: pack.sections?.title };
  return (
    <Touchable onPress={open} style={styles.link} trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo }}>
      <TextView color={Color.Primary} type={TextType.Action}>
        Learn More
      </TextView>
    </Touchable>
  );
}

/**
 * The points of the description are their own React keys, so two equal points in one pack would
 * clash. A missing description leaves the list empty, between the two dividers.
 */
function Plan({ plan, pack }: { plan: CuratedPlan; pack: Pack }) {
  // The card and the "View plan" button share this function, whereas the "Learn More" link has its
  // own handler.
  const open = useOpenPack(pack);
  const { sections, products } = pack;
  return (
    <Card
      isTouchOnly
      onPress={open}
      padding={DIMENS.padding}
      radius={DIMENS.radius12}
      trackingData={{ extraInfo: { pack: sections?.title } }}
    >
      <View style={styles.head}>
        <TextView style={styles.title} type={TextType.Headline3}>
          {sections?.title}
        </TextView>
        <HeadlineReturn align="flex-end" iconSize={32} of={getPackReturns(sections?.planSummary?.planData?.returns)} />
      </View>
      <Divider />
      <View role="list" style={styles.points}>
        {sections?.description?.map((point) => (
          <MarkedLine key={point} text={point} />
        ))}
      </View>
      <Divider />
      <View style={styles.funds}>
        <TextView color={Color.Text3} type={TextType.Tag}>
          Funds in the basket
        </TextView>
        <PackLogos products={products} />
      </View>
      <Button label="View plan" onPress={open} style={styles.button} />
      {plan.learnMoreEnabled ? <LearnMore pack={pack} plan={plan} /> : null}
    </Card>
  );
}

/**
 * Uses the same padding and radius as the card in `Plan`. Those two values have to change
 * together, or the card would shift when the data arrives.
 */
const Waiting = () => (
  <Card padding={DIMENS.padding} radius={DIMENS.radius12}>
    <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.waiting}>
      <Placeholder style={{ width: '40%', height: 20, marginTop: DIMENS.margin }} />
      <Divider />
      <Placeholder style={{ width: '95%' }} />
      <Placeholder style={{ width: '60%' }} />
      <Placeholder style={{ width: '90%' }} />
      <Placeholder style={{ width: '35%' }} />
      <Divider />
      <Placeholder style={{ width: 56, height: 24, alignSelf: 'center' }} />
      <Placeholder style={{ height: DIMENS.buttonHeight, borderRadius: DIMENS.borderRadius }} />
    </View>
  </Card>
);

/** A pack that experts recommend, with its details. */
export function TopPlanCard({ plan }: { plan: CuratedPlan }) {
  // `||` sends 0 to the default as well as null and undefined. A `packId` of 7 gives '7', and one
  // of 0 gives '51'.
  const id = String(plan.packId || DEFAULT_PACK);
  // Cached data is shown first and then refreshed from the server, so coming back to a known plan
  // need not start with the placeholder.
  const query = useGetBucketQuery({ variables: { id }, fetchPolicy: 'cache-and-network' });
  return (
    <QueryView pick={({ bucket }) => bucket?.response} query={query} waiting={<Waiting />}>
      {(pack) => <Plan pack={pack} plan={plan} />}
    </QueryView>
  );
}
