import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Bar } from '@/ui/charts/Bars';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { Selector } from '@/ui/widgets/Selector';
import { rowsOf, type Share } from '../page/sections/shares';
import type { MfMetadataFieldsFragment } from './documents.generated';

/** The share in percent that fills the whole bar. */
const FULL_BAR = 50;

const styles = StyleSheet.create({
  page: { padding: DIMENS.padding, gap: DIMENS.largeMargin },
  shares: { gap: DIMENS.marginMedium },
  section: { gap: DIMENS.marginMedium },
  person: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin },
  name: { flex: 1 },
});

const Shares = ({ shares }: { shares: readonly Share[] }) => (
  <View style={styles.shares}>
    {rowsOf(shares, true).rows.map(({ name, value }) => (
      <Bar figure={() => `${value}%`} key={name} name={name} type={TextType.Body} value={(value / FULL_BAR) * 100} />
    ))}
  </View>
);

interface ManagerProps {
  title: string;
  name?: string | null;
  logo?: string | null;
  note?: string;
}

const Manager = ({ title, name, logo, note }: ManagerProps) =>
  name ? (
    <View style={styles.section}>
      <TextView color={Color.Text3} type={TextType.Action}>
        {title}
      </TextView>
      <View style={styles.person}>
        <FundLogo name={name} path={logo} size={60} />
        <View style={styles.name}>
          <TextView type={TextType.Headline4}>{name}</TextView>
          {note ? (
            <TextView color={Color.Text3} type={TextType.Tag}>
              {note}
            </TextView>
          ) : null}
        </View>
      </View>
    </View>
  ) : null;

/** What the fund invests in, who manages it, and its fund house. */
export function About({ category, mfMetadata }: { category: string; mfMetadata: MfMetadataFieldsFragment }) {
  const { sectoralData, holdings, fundManagers, amcBasic, aboutData, schemaMaster } = mfMetadata;
  const [view, setView] = useState(0);
  const shares =
    view === 0
      ? (sectoralData ?? []).map(({ type, weightage }) => ({ name: type, percent: weightage }))
      : (holdings ?? []).map(({ name, weighting }) => ({ name, percent: weighting }));
  const schemes = aboutData?.numFundsUnderAmc;
  return (
    <View style={styles.page}>
      <Selector
        block
        items={category === 'Equity' ? ['Sectoral', 'Stocks'] : ['Sectoral']}
        onSelect={setView}
        selecteIndex={view}
      />
      {/* A new list for each view, since a fund may hold two securities with the same name. */}
      <Shares key={view} shares={shares} />
      <Manager logo={aboutData?.managerLogoUrl} name={fundManagers?.[0]?.name} title="Fund Manager" />
      <Manager
        logo={aboutData?.fundLogoUrl}
        name={amcBasic?.firmName}
        note={schemes ? `${schemes}+ funds offered` : undefined}
        title="AMC"
      />
      <TextView color={Color.Text2} type={TextType.Body}>
        {schemaMaster?.investmentObjective}
      </TextView>
    </View>
  );
}
