import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { InvestmentProductsFieldsFragment } from '@/api/documents/products.generated';
import { directPlanNote } from '@/funds/directPlanNote';
import { KindTags } from '@/funds/KindTags';
import { Color } from '@/names/colors';
import { InvestmentType, UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { kindOfFund } from '@/services/fundUtils';
import { BottomSheet, Button, Divider, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { QueryView } from '@/ui/widgets/QueryView';
import { StatusTag } from '@/ui/widgets/StatusTag';
import { TabPages } from '@/ui/widgets/TabPages';
import { About } from './About';
import { Calculator, INITIAL_INPUT } from './Calculator';
import { type MfMetadataFieldsFragment, useGetMfMetadataQuery } from './documents.generated';
import { FundFacts } from './FundFacts';
import { FundHistoricalPerformance } from './FundHistoricalPerformance';
import { FundNotLoaded } from './FundNotLoaded';
import { Insights } from './Insights';
import { MFRecommendations } from './MFRecommendations';
import { ReturnCalculator } from './ReturnCalculator';
import { type ChartPeriod, PERIOD_RULES, returnsList } from './returns';

type Fund = InvestmentProductsFieldsFragment;

interface MFProps {
  fund: Fund;
  onSelect: (type: InvestmentType, amount: number) => void;
}

const ESTIMATED_AMOUNT = 5000;
/** The range of the calculator for a fund whose limits are unknown. */
const RANGES = { lumpsum: { min: 5000, max: 300_000 }, sip: { min: 500, max: 100_000 } };

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingTop: DIMENS.mediumMargin, paddingBottom: DIMENS.largeMargin },
  padded: { paddingHorizontal: DIMENS.margin },
  headline: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: DIMENS.mediumMargin,
    marginTop: DIMENS.margin,
  },
  period: { marginTop: DIMENS.smallMargin },
  tabs: { marginTop: DIMENS.largeMargin },
  button: { margin: 0 },
});

function PlanNote({ purchaseMode, fundMetaData }: Fund) {
  if (purchaseMode === UseCase.REGULAR) return <StatusTag label="We no longer support Regular Funds" />;
  const isDirect = purchaseMode === UseCase.DIRECT;
  return <StatusTag is="done" label={isDirect ? directPlanNote(fundMetaData?.differenceInReturn) : null} />;
}

/** The return of the period that the chart shows. */
function Headline({ fund, label, value }: { fund: Fund; label: string; value?: number | null }) {
  if (!value) return null;
  return (
    <View style={styles.padded}>
      <View style={styles.headline}>
        <TextView color={value > 0 ? Color.Success : Color.Error} type={TextType.Headline2}>
          {`${value > 0 ? '+' : ''}${value}%`}
        </TextView>
        <PlanNote {...fund} />
      </View>
      <TextView color={Color.Text3} style={styles.period} type={TextType.Tag}>
        {label}
      </TextView>
    </View>
  );
}

function InvestButton({ fund, onPress }: { fund: Fund; onPress: () => void }) {
  const { purchaseMode, alternateProductId, enabled } = fund;
  const isOffered = purchaseMode === UseCase.REGULAR ? Boolean(alternateProductId) : enabled;
  return (
    <FootBar>
      <Button
        disabled={!isOffered}
        label={isOffered ? 'Invest Now' : 'Currently not available'}
        onPress={onPress}
        style={styles.button}
      />
    </FootBar>
  );
}

function Details({ fund, isin, metadata, onSelect }: MFProps & { isin: string; metadata: MfMetadataFieldsFragment }) {
  const [period, setPeriod] = useState<ChartPeriod>('ALL');
  const [highlight, setHighlight] = useState('-');
  const [tab, setTab] = useState(0);
  const [isCalculating, setCalculating] = useState(false);
  const [input, setInput] = useState(INITIAL_INPUT);
  const [isDragging, setDragging] = useState(false);
  const { fundMetaData, purchaseMode, fundType, categoryFilter, category } = fund;
  const { label, of } = PERIOD_RULES[period];
  const value = of(metadata.returns, fundMetaData?.returns?.returnSinceInception);
  const returns = returnsList(metadata.returns);
  const [latest] = returns;
  const launchDate = metadata.schemaMaster?.launchDate;
  const kind = { purchaseMode, category: fundType, subCategory: categoryFilter?.[0]?.categoryFilterValue };
  const calculate = () => {
    setInput(INITIAL_INPUT);
    setCalculating(true);
  };
  const order = (type: InvestmentType, amount: number) => {
    setCalculating(false);
    onSelect(type, amount);
  };
  return (
    <>
      <ScrollView
        contentContainerStyle={styles.content}
        scrollEnabled={!isDragging}
        showsVerticalScrollIndicator={false}
        style={styles.page}
      >
        <View style={styles.padded}>
          <KindTags tags={kindOfFund(kind)} />
        </View>
        {launchDate ? (
          <>
            <Headline fund={fund} label={label} value={value} />
            <FundHistoricalPerformance
              isin={isin}
              launchDate={launchDate}
              onDrag={setDragging}
              onPeriod={setPeriod}
              period={period}
            />
          </>
        ) : null}
        <FundFacts
          aum={metadata.schemaMaster?.aum}
          exitLoad={fund.exitLoad}
          expenseRatio={fundMetaData?.expenseRatio}
          highlight={highlight}
          nav={fund.currentNav}
          rating={fund.morningStarRating}
          returnLabel={label}
          returnValue={value}
        />
        {latest ? <ReturnCalculator {...latest} amount={ESTIMATED_AMOUNT} onPress={calculate} /> : null}
        <View style={styles.tabs}>
          <Divider />
          <TabPages
            fitsPage
            onTab={setTab}
            pages={[
              { title: 'INSIGHTS', content: <Insights isin={isin} onHighlightAvailable={setHighlight} /> },
              { title: 'ABOUT', content: <About category={category} mfMetadata={metadata} /> },
              { title: 'SIMILAR FUNDS', content: <MFRecommendations id={isin} /> },
            ]}
            tab={tab}
          />
        </View>
      </ScrollView>
      <InvestButton fund={fund} onPress={() => order(InvestmentType.SIP_MF, fund.minSipAmount ?? 0)} />
      <BottomSheet height="85%" onClose={() => setCalculating(false)} open={isCalculating}>
        <Calculator
          lumpsum={{
            min: fund.minAmount ?? RANGES.lumpsum.min,
            max: fund.maxLumpsumAmount ?? RANGES.lumpsum.max,
            step: 1000,
          }}
          onDone={order}
          onChange={(change) => setInput((before) => ({ ...before, ...change }))}
          returns={returns}
          sip={{ min: fund.minSipAmount ?? RANGES.sip.min, max: fund.maxSipAmount ?? RANGES.sip.max, step: 500 }}
          input={input}
        />
      </BottomSheet>
    </>
  );
}

/** The content of the older fund page below the fund's name. */
export function MF({ fund, onSelect }: MFProps) {
  // Without an ISIN, the server finds nothing, and the error page says so.
  const isin = fund.isinCode ?? '';
  const query = useGetMfMetadataQuery({ variables: { fundId: isin } });
  return (
    <QueryView
      failure={(retry) => <FundNotLoaded error={query.error} onReload={retry} />}
      pick={({ mfMetadata }) => mfMetadata}
      query={query}
    >
      {(metadata) => <Details fund={fund} isin={isin} metadata={metadata} onSelect={onSelect} />}
    </QueryView>
  );
}
