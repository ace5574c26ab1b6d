import { Fragment, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { PlanType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ExplainedLabel } from '@/ui/widgets/ExplainedLabel';
import { ExtendedSwitch } from '@/ui/widgets/ExtendedSwitch';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { Explained, useTooltipTracking } from './Explained';
import { useFund } from './FundContext';

/** Lets the switch be seen before the page changes. */
const PAUSE = 100;
const DIVIDEND_PLANS: readonly (string | null | undefined)[] = [PlanType.DIVIDEND_PAYOUT, PlanType.DIVIDEND_REINVEST];

const styles = StyleSheet.create({
  header: { alignItems: 'center', paddingHorizontal: DIMENS.margin, gap: DIMENS.mediumMargin },
  name: { textAlign: 'center' },
  tags: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', alignItems: 'center', gap: 6 },
  dot: { width: 2, height: 2, borderRadius: 1 },
  labels: { flexDirection: 'row', gap: DIMENS.mediumMargin },
});

function Tags() {
  const theme = useTheme();
  const { tags } = useFund();
  return (
    <View style={styles.tags}>
      {tags?.map(({ name, tooltip }, position) => (
        <Fragment key={name}>
          {position > 0 ? <View style={[styles.dot, { backgroundColor: theme[Color.Text3] }]} /> : null}
          <Explained separator={Color.Text2} text={name} tooltip={tooltip} />
        </Fragment>
      ))}
    </View>
  );
}

function Labels() {
  const { id, name, socialApprovalLabels } = useFund();
  const tracking = useTooltipTracking();
  const labels = socialApprovalLabels ?? [];
  const rows = [labels.slice(0, 2), labels.slice(2, 3)].filter(({ length }) => length > 0);
  return rows.map((row) => (
    <View key={row[0]?.id} style={styles.labels}>
      {row.map((label) => (
        <ExplainedLabel
          key={label.id}
          label={label}
          tracked={tracking(label.labelName, { fundId: id, fundName: name }).extraInfo}
        />
      ))}
    </View>
  ));
}

/** Payout and reinvest are two funds: the other one takes this page's place. */
function PlanSwitch() {
  const navigation = useNavigation();
  const { planType, altDividendProdId } = useFund();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const selected = DIVIDEND_PLANS.indexOf(planType);
  if (selected === -1 || !altDividendProdId) return null;
  const change = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      // What the page was opened with beside the id belongs to the other plan.
      const forgotten = { fundIsInCode: undefined, planType: undefined, fundName: undefined };
      navigation.setParams({ ...forgotten, fundId: String(altDividendProdId) });
    }, PAUSE);
  };
  return <ExtendedSwitch items={['Payout', 'Reinvest']} onSelect={change} selectedIndex={selected} />;
}

/** The head of a fund's page: who the fund is. */
export function HeaderBar() {
  const { image, name } = useFund();
  return (
    <View style={styles.header}>
      <FundLogo name={name} path={image} size={36} />
      <TextView accessibilityRole="header" style={styles.name} type={TextType.Headline3}>
        {name}
      </TextView>
      <Tags />
      <Labels />
      <PlanSwitch />
    </View>
  );
}
