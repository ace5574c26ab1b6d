import { Fragment, useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { PlanType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ExplainedLabel } from '@/ui/widgets/ExplainedLabel';
import { ExtendedSwitch } from '@/ui/widgets/ExtendedSwitch';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { SocialLabel } from '@/ui/widgets/SocialLabel';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';
import { Explained, useTooltipTracking, Word } from './Explained';
import { FundContext, useFund, WithFund } from './FundContext';

/** Milliseconds in which the user sees the switch move before the page changes. */
const SWITCH_MS = 100;
const DIVIDEND_PLANS: readonly (string | null | undefined)[] = [PlanType.DIVIDEND_PAYOUT, PlanType.DIVIDEND_REINVEST];

const LOGO = 36;

const styles = StyleSheet.create({
  header: { alignItems: 'center', paddingHorizontal: DIMENS.margin, gap: DIMENS.mediumMargin },
  name: { textAlign: 'center' },
  tags: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', alignItems: 'center', gap: 6 },
  dot: { width: 2, height: 2, borderRadius: 1 },
  rows: { alignItems: 'center', gap: DIMENS.mediumMargin },
  labels: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  // As high as a label.
  noLabels: { height: 20 },
  noLogo: { width: LOGO, height: LOGO },
});

/** The fund's type. While the fund is loading, it is that of the row that opened the page, without tooltips. */
function Tags() {
  const theme = useTheme();
  const { fund, known } = useContext(FundContext);
  const tags: readonly { name: string; tooltip?: readonly string[] | null }[] | null | undefined = fund
    ? fund.tags
    : known?.kind?.map((name) => ({ name }));
  if (!fund && !tags) return <TextPlaceholder type={TextType.Tag} width={140} />;
  const line = tags?.map(({ name, tooltip }, position) => (
    <Fragment key={name}>
      {position > 0 ? <View style={[styles.dot, { backgroundColor: theme[Color.Text3] }]} /> : null}
      {fund ? <Explained separator={Color.Text2} text={name} tooltip={tooltip} /> : <Word text={name} />}
    </Fragment>
  ));
  return known?.kind ? <View style={styles.tags}>{line}</View> : <WithFund style={styles.tags}>{line}</WithFund>;
}

function Label({ label }: { label: SocialApprovalLabel }) {
  const { id, name } = useFund();
  const tracking = useTooltipTracking();
  return <ExplainedLabel label={label} tracked={tracking(label.labelName, { fundId: id, fundName: name }).extraInfo} />;
}

/**
 * The fund's expert labels. If they were unknown while the fund was loading, their space stays even if there are none,
 * so that nothing below moves.
 */
function Labels() {
  const { fund, known } = useContext(FundContext);
  const [wasUnknown] = useState(!fund && !known?.labels);
  const labels = (fund ? fund.socialApprovalLabels : known?.labels) ?? [];
  const rows = [labels.slice(0, 2), labels.slice(2, 3)].filter(({ length }) => length > 0);
  if (rows.length === 0) return wasUnknown ? <View style={styles.noLabels} /> : null;
  const drawn = rows.map((row) => (
    <View key={row[0]?.id} style={styles.labels}>
      {row.map((label) =>
        fund ? <Label key={label.id} label={label} /> : <SocialLabel key={label.id} label={label} />,
      )}
    </View>
  ));
  return wasUnknown ? <WithFund style={styles.rows}>{drawn}</WithFund> : drawn;
}

/** Switches between the payout and the reinvest plan. Each is a fund of its own, which replaces the one on the page. */
function PlanSwitch() {
  const navigation = useNavigation();
  const { planType, altDividendProdId, image } = useFund();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const selected = DIVIDEND_PLANS.indexOf(planType);
  if (selected === -1 || !altDividendProdId) return null;
  const change = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      // The other parameters belong to the plan with which the page was opened.
      const otherParams = { fundIsInCode: undefined, planType: undefined, fundName: undefined };
      navigation.setParams({ ...otherParams, known: { logo: image }, fundId: String(altDividendProdId) });
    }, SWITCH_MS);
  };
  return <ExtendedSwitch items={['Payout', 'Reinvest']} onSelect={change} selectedIndex={selected} />;
}

/** The header of a fund's page: logo, name, type and labels. While the fund is loading, it shows what is known. */
export function HeaderBar() {
  const { fund, known, wasAwaited } = useContext(FundContext);
  const { name, image } = fund ?? { name: known?.name, image: known?.logo };
  return (
    <View style={styles.header}>
      {fund || image ? (
        <FundLogo isAwaited={wasAwaited} name={name} path={image} size={LOGO} />
      ) : (
        <Placeholder style={styles.noLogo} />
      )}
      {name ? (
        <TextView accessibilityRole="header" style={styles.name} type={TextType.Headline3}>
          {name}
        </TextView>
      ) : fund ? null : (
        <TextPlaceholder type={TextType.Headline3} width={220} />
      )}
      <Tags />
      <Labels />
      {fund ? <PlanSwitch /> : null}
    </View>
  );
}
