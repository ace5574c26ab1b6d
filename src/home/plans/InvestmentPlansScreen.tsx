/*
 * Shows a fixed page of investment advice under a toolbar of its own. The list walks through
 * `entries` in order, and `EntryView` picks the layout by each entry's `type`, which also narrows
 * its fields. No content is fetched here: the texts and picture addresses come from `content.ts`,
 * while the pack cards get just an id and a title. The toolbar stays outside the list, so it does
 * not scroll away.
 */
import type { ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { PackCard } from '@/funds/packs/PackCard';
import { TopPlansCard } from '@/funds/packs/TopPlansCard';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { Card, Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { useRemainingInsets } from '@/ui/kit/safeArea';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { Page } from '@/ui/widgets/Page';
import { type Entry, entries } from './content';

/**
 * Without the inset at the top of the screen, which `Toolbar` adds.
 */
const BAR_HEIGHT = 56;

/**
 * The `zIndex` of `bar` keeps its shadow above the list, which comes later in the tree and would
 * otherwise be drawn over it.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    boxShadow: '0px 2px 4px rgba(0, 0, 0, 0.1)',
    zIndex: 1,
  },
  back: { padding: 7 },
  list: { padding: DIMENS.margin, gap: DIMENS.largeMargin },
  heading: { marginBottom: DIMENS.marginMedium },
  picture: { width: '100%' },
  rule: { flexDirection: 'row', padding: DIMENS.padding, gap: DIMENS.margin },
  texts: { flex: 1 },
  words: { padding: DIMENS.padding },
  more: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', padding: DIMENS.paddingMedium },
  tabs: { marginTop: DIMENS.marginMedium },
});

function Block({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View>
      <TextView accessibilityRole="header" style={styles.heading} type={TextType.Headline3}>
        {title}
      </TextView>
      {children}
    </View>
  );
}

/**
 * Callers choose only the height, 160 above rules and 260 in an 'ipcard02' entry; the style asks
 * for the full width of the card.
 */
const Picture = ({ url, height }: { url: string; height: number }) => (
  <AssetImage height={height} path={url} resizeMode="cover" style={styles.picture} width={1} />
);

/** A tap on these cards is only recorded in analytics. */
const doNothing = () => undefined;

/**
 * Takes a whole 'rules' entry but leaves its `title` to the surrounding `Block`. The rules are
 * keyed by their titles, so two rules of one entry must not share a title. Without
 * `headerImageUrl` the card starts with the first rule, and without `learnMore` it ends after the
 * last one.
 */
function Rules({ headerImageUrl, investmentRules, learnMore }: Extract<Entry, { type: 'rules' }>) {
  const navigation = useNavigation();
  return (
    <Card isTouchOnly onPress={doNothing} padding={0} radius={DIMENS.radius14}>
      {headerImageUrl ? <Picture height={160} url={headerImageUrl} /> : null}
      {investmentRules.map(({ thumbnail, title, description }) => (
        <View key={title} style={styles.rule}>
          <AssetImage height={40} path={thumbnail} width={40} />
          <View style={styles.texts}>
            <TextView type={TextType.Headline4}>{title}</TextView>
            <TextView color={Color.Text3} type={TextType.Body}>
              {description}
            </TextView>
          </View>
        </View>
      ))}
      {learnMore ? (
        <>
          <Divider />
          <Touchable onPress={() => navigation.navigate(RouteNames.EXPERTS_CURATE)} style={styles.more}>
            <TextView color={Color.Primary} type={TextType.Action}>
              Learn More
            </TextView>
            <Icon name="chevron-right" size={24} type="active" />
          </Touchable>
        </>
      ) : null}
    </Card>
  );
}

/**
 * There is no default case: a type added to `Entry` needs a case here, or nothing is returned for
 * it.
 */
function EntryView({ entry }: { entry: Entry }) {
  switch (entry.type) {
    case 'rules':
      return (
        <Block title={entry.title}>
          <Rules {...entry} />
        </Block>
      );
    case 'pack':
      // `PackCard` is given the id as a string, while the content holds a number: 74 becomes '74'.
      return <PackCard id={String(entry.packId)} title={entry.title} />;
    case 'ipcard02':
      return (
        <Block title={entry.title}>
          <Card isTouchOnly onPress={doNothing} padding={0} radius={DIMENS.radius14}>
            <Picture height={260} url={entry.headerImageUrl} />
            <View style={styles.words}>
              <TextView type={TextType.Headline4}>{entry.subTitle}</TextView>
              <TextView color={Color.Text3} type={TextType.Body}>
                {entry.description}
              </TextView>
            </View>
          </Card>
        </Block>
      );
    case 'topplans': {
      const { conservative, moderate, aggressive } = entry;
      // These titles name the risk levels and are separate from the `title` inside each plan. The
      // plans are passed on whole, with their highlights and tags.
      const packs = [
        { title: 'Conservative', pack: conservative },
        { title: 'Moderate', pack: moderate },
        { title: 'Aggressive', pack: aggressive },
      ];
      return (
        <Block title={entry.title}>
          <TextView color={Color.Text3} type={TextType.Body}>
            {entry.description}
          </TextView>
          <View style={styles.tabs}>
            <TopPlansCard component={{ packs }} />
          </View>
        </Block>
      );
    }
  }
}

function Toolbar() {
  const theme = useTheme();
  const navigation = useNavigation();
  // `Page` is told not to inset the top, because the bar does so itself and its background has to
  // reach behind the status bar.
  const { top } = useRemainingInsets();
  // The height includes the padding: with an inset of 24 the bar is 80 high, and 56 remain for the
  // button and the title.
  return (
    <View style={[styles.bar, { height: BAR_HEIGHT + top, paddingTop: top, backgroundColor: theme[Color.BG3] }]}>
      <Touchable accessibilityLabel="Back" onPress={navigation.goBack} style={styles.back}>
        <Icon name="chevron-left" size={34} type="inactive" />
      </Touchable>
      <TextView accessibilityRole="header" type={TextType.Headline4}>
        {'Income > ₹ 1 lakh / month?'}
      </TextView>
    </View>
  );
}

/** Explains how to build wealth, and offers plans for it. */
export default function InvestmentPlansScreen() {
  // The index serves as key because one pack entry occurs twice in the list, so neither its title
  // nor its pack id would be unique. This works as long as the entries keep their order while the
  // page is shown.
  return (
    <Page forceInset={{ top: 'never' }}>
      <Toolbar />
      <FlatList
        contentContainerStyle={styles.list}
        data={entries}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item }) => <EntryView entry={item} />}
        showsVerticalScrollIndicator={false}
      />
    </Page>
  );
}
