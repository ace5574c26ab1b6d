import { StyleSheet, View } from 'react-native';
import type { Pack as LoadedPack } from '@/invest/packs/readPack';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';
import type { PackRouteParams } from './packParams';
import { rangeOf } from './packRules';

/** Undefined while it is loading. */
type Pack = LoadedPack | undefined;

const PICTURE = 32;

const styles = StyleSheet.create({
  info: { padding: DIMENS.margin, paddingBottom: DIMENS.largeMargin },
  facts: { flexDirection: 'row', gap: DIMENS.marginMedium, marginTop: DIMENS.margin },
  fact: { flex: 1 },
  // As high as a line of text.
  line: { marginVertical: 6 },
  insights: { padding: DIMENS.margin, paddingTop: DIMENS.largeMargin, gap: DIMENS.margin },
  // One of the insights usually takes a second line.
  waitingInsights: { paddingBottom: DIMENS.margin + 24 },
  insight: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin },
  funds: { paddingHorizontal: DIMENS.margin, paddingTop: DIMENS.mediumMargin },
  heading: { marginBottom: DIMENS.marginMedium },
  row: { flexDirection: 'row' },
  cell: { flex: 1, paddingVertical: DIMENS.margin, minHeight: 84 },
  second: { paddingLeft: DIMENS.margin },
  fundWaiting: { paddingRight: DIMENS.margin, gap: 10 },
  fundSign: { width: 24, height: 24 },
  share: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, marginBottom: DIMENS.smallMargin },
  investors: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium, padding: DIMENS.margin },
  pictures: { flexDirection: 'row' },
  picture: { borderWidth: 2, borderColor: '#FFFFFF', borderRadius: PICTURE / 2 + 2 },
  waitingPicture: { width: 80, height: PICTURE + 4, borderRadius: PICTURE / 2 + 2 },
  band: { height: 12 },
});

/** The pack's name, its purpose and three facts. */
export function PackInfo({ pack, route }: { pack: Pack; route: PackRouteParams }) {
  const theme = useTheme();
  const info = pack?.packInfo;
  const onBand = { backgroundColor: theme[Color.Border1] };
  const facts = [
    ['For age group', info?.forAgeGroup],
    ['Returns', info?.returns ? rangeOf(info.returns) : undefined],
    ['Risk', info?.risk],
  ] as const;
  return (
    <View style={[styles.info, { backgroundColor: theme[Color.BG34] }]}>
      <TextView accessibilityRole="header" type={TextType.Headline2}>
        {info?.packName || route.packName}
      </TextView>
      <TextView color={Color.Text2} type={TextType.Body}>
        {info?.story || route.description}
      </TextView>
      <View style={styles.facts}>
        {facts.map(([label, value], index) => (
          <View key={label} style={[styles.row, styles.fact, { gap: DIMENS.marginMedium }]}>
            {index > 0 ? <Divider isVertical /> : null}
            <View style={styles.fact}>
              <TextView color={Color.Text3} type={TextType.Tag}>
                {label}
              </TextView>
              {pack ? (
                <TextView type={TextType.Headline4}>{value || NO_FIGURE}</TextView>
              ) : (
                <Placeholder style={[styles.line, onBand]} />
              )}
            </View>
          </View>
        ))}
      </View>
    </View>
  );
}

/** The pack's advantages. */
export function PackInsights({ pack }: { pack: Pack }) {
  if (!pack) {
    return (
      <View style={[styles.insights, styles.waitingInsights]}>
        {(['85%', '95%', '75%'] as const).map((width) => (
          <Placeholder key={width} style={[styles.line, { width }]} />
        ))}
      </View>
    );
  }
  if (!pack.insights?.length) return null;
  return (
    <View style={styles.insights}>
      {pack.insights.map(({ imgUrl, title, value }) => (
        <View key={title} style={styles.insight}>
          {imgUrl ? <AssetImage height={24} path={imgUrl} width={24} /> : null}
          <View style={styles.fact}>
            <TextView type={TextType.Action}>{title}</TextView>
            {value ? (
              <TextView color={Color.Text3} type={TextType.Body}>
                {value}
              </TextView>
            ) : null}
          </View>
        </View>
      ))}
    </View>
  );
}

type Fund = NonNullable<Pack>['funds'][number];

function FundCell({ fund, isLoading }: { fund: Fund | undefined; isLoading: boolean }) {
  if (isLoading) {
    return (
      <View style={styles.fundWaiting}>
        <Placeholder style={styles.fundSign} />
        <Placeholder style={{ width: '80%' }} />
      </View>
    );
  }
  if (!fund) return null;
  const { name, imageUrl, sip } = fund;
  return (
    <>
      <View style={styles.share}>
        {imageUrl ? <FundLogo name={name} path={imageUrl} size={24} /> : null}
        <TextView type={TextType.Headline4}>{sip.defaultShares ? `${sip.defaultShares}%` : ''}</TextView>
      </View>
      <TextView color={Color.Text2} numberOfLines={3} type={TextType.Body}>
        {name}
      </TextView>
    </>
  );
}

/** The pack's funds with their shares, two in a row. */
export function PackFunds({ pack }: { pack: Pack }) {
  const funds: (Fund | undefined)[] = pack?.funds.length ? [...pack.funds] : [undefined, undefined, undefined];
  const rows = funds.flatMap((fund, index) => (index % 2 === 0 ? [[fund, ...funds.slice(index + 1, index + 2)]] : []));
  return (
    <View style={styles.funds}>
      <View style={styles.heading}>
        {pack ? (
          <TextView accessibilityRole="header" type={TextType.Headline4}>
            Recommended Funds
          </TextView>
        ) : (
          // A placeholder for the heading, too, since its position depends on texts that are still loading.
          <TextPlaceholder type={TextType.Headline4} width={160} />
        )}
      </View>
      {rows.map((row, rowIndex) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: rows have no id
        <View key={rowIndex}>
          {rowIndex > 0 ? <Divider /> : null}
          <View style={styles.row}>
            {row.map((fund, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: cells have no id
              <View key={index} style={[styles.row, styles.fact]}>
                {index > 0 ? <Divider isVertical /> : null}
                <View style={[styles.cell, index > 0 && styles.second]}>
                  <FundCell fund={fund} isLoading={!pack} />
                </View>
              </View>
            ))}
          </View>
        </View>
      ))}
    </View>
  );
}

/** A few users who have invested in the pack, and the number of the others. */
export function PackInvestors({ pack }: { pack: Pack }) {
  if (!pack) {
    return (
      <View style={styles.investors}>
        <Placeholder style={styles.waitingPicture} />
        <Placeholder style={{ width: '60%' }} />
      </View>
    );
  }
  const userInfos = pack.investorProfile?.userInfos?.filter(({ name }) => name);
  if (!userInfos?.length) return null;
  const more = (pack.investorProfile?.usersInvested ?? 0) - userInfos.length;
  const names = userInfos.map(({ name }) => name).join(', ');
  return (
    <View style={styles.investors}>
      <View style={styles.pictures}>
        {userInfos.map(({ name, imageUrl }, index) => (
          <View key={name} style={[styles.picture, index > 0 && { marginLeft: -DIMENS.marginMedium }]}>
            <AssetImage borderRadius={PICTURE / 2} height={PICTURE} path={imageUrl} width={PICTURE} />
          </View>
        ))}
      </View>
      <TextView color={Color.Text2} style={styles.fact} type={TextType.Body}>
        {`${names} ${more > 0 ? `and ${more}+ Invested` : ''}`}
      </TextView>
    </View>
  );
}

export function Band() {
  const theme = useTheme();
  return <View style={[styles.band, { backgroundColor: theme[Color.BG34] }]} />;
}
