import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color, type ColorToken } from '@/names/colors';
import { type FundType, fundTypes } from '@/names/fundTypes';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { lookup } from '@/services/lookup';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Card, Icon, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Page } from '@/ui/widgets/Page';
import { SearchToolbar } from './SearchToolbar';

/** The icons are the same as in the app's introduction. */
const ICONS: Record<string, readonly [name: string, color: ColorToken]> = {
  ELSS: ['document-calculator-outline', Color.BG38],
  Equity: ['graph', Color.BG55],
  Debt: ['badge-safety', Color.BG56],
  Liquid: ['wallet', Color.BG54],
  International: ['globe', Color.BG41],
};

const PRIMER_WIDTH = 240;

const styles = StyleSheet.create({
  content: { padding: DIMENS.margin },
  primer: { alignItems: 'center', marginTop: DIMENS.marginMedium },
  categories: { marginTop: DIMENS.margin30 },
  caption: { marginTop: DIMENS.smallMargin },
  card: { marginTop: 18 },
  row: { flexDirection: 'row' },
  tile: { width: 56, height: 56, borderRadius: DIMENS.radius12, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1, marginLeft: DIMENS.margin },
  title: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: DIMENS.marginMedium },
  tag: {
    paddingVertical: DIMENS.smallPadding,
    paddingHorizontal: DIMENS.mediumPadding,
    borderRadius: DIMENS.radius4,
  },
  chevron: { marginTop: 6 },
});

function FundTypeCard({ fundType, onPress }: { fundType: FundType; onPress: () => void }) {
  const theme = useTheme();
  const { title, tag, detail } = fundType;
  const [icon, color] = lookup(ICONS, title, []);
  return (
    <Card onPress={onPress} padding={DIMENS.padding} style={styles.card} trackingData={{ extraInfo: { label: title } }}>
      <View style={styles.row}>
        {icon ? (
          <View style={[styles.tile, { backgroundColor: theme[Color.BG2] }]}>
            <Icon color={color} name={icon} size={28} />
          </View>
        ) : null}
        <View style={styles.text}>
          <View style={styles.title}>
            <TextView type={TextType.Headline4}>{title}</TextView>
            {tag ? (
              <View style={[styles.tag, { backgroundColor: theme[Color.TagBG] }]}>
                <TextView color={Color.TextTag} type={TextType.Tag}>
                  {tag}
                </TextView>
              </View>
            ) : null}
          </View>
          <TextView color={Color.Text2} style={styles.caption} type={TextType.Body}>
            {detail}
          </TextView>
        </View>
        <View style={styles.chevron}>
          <Icon name="chevron-right" type="inactive" />
        </View>
      </View>
    </Card>
  );
}

/** Explains mutual funds to beginners, with a link to the funds of each type. */
export default function ExploreFunds() {
  const navigation = useNavigation();
  return (
    <Page>
      <SearchToolbar />
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <TextView type={TextType.Headline2}>What is a Mutual Fund?</TextView>
        <TextView color={Color.Text2} style={styles.caption} type={TextType.Body}>
          A professionally managed fund that pools money from many investors to invest in stocks, bonds or other types
          of investment.
        </TextView>
        <View style={styles.primer}>
          <Drawing name="whats-a-mutual-fund" width={PRIMER_WIDTH} />
        </View>
        <TextView style={styles.categories} type={TextType.Headline3}>
          Categories of mutual funds
        </TextView>
        <TextView color={Color.Text2} style={styles.caption} type={TextType.Body}>
          Choose the one that fits best with your life goals
        </TextView>
        {fundTypes.map((fundType) => (
          <FundTypeCard
            fundType={fundType}
            key={fundType.title}
            onPress={() => navigation.push(RouteNames.FUNDLIST_ROUTE, { fundType })}
          />
        ))}
      </ScrollView>
    </Page>
  );
}
