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

/** Lets the switch be seen before the page changes. */
const PAUSE = 100;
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

/** The fund's kind: in the words of the row that led here until the fund is there, which can explain them. */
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

/** Where nobody could say whether the fund has any, their room is kept also without them: nothing below moves. */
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

/** Payout and reinvest are two funds: the other one takes this page's place. */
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
      // What the page was opened with beside the id belongs to the other plan.
      const forgotten = { fundIsInCode: undefined, planType: undefined, fundName: undefined };
      navigation.setParams({ ...forgotten, known: { logo: image }, fundId: String(altDividendProdId) });
    }, PAUSE);
  };
  return <ExtendedSwitch items={['Payout', 'Reinvest']} onSelect={change} selectedIndex={selected} />;
}

/** The head of a fund's page: who the fund is. What is known of it stands there before the fund has come. */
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
      ) : (
        <TextPlaceholder type={TextType.Headline3} width={220} />
      )}
      <Tags />
      <Labels />
      {fund ? <PlanSwitch /> : null}
    </View>
  );
}
