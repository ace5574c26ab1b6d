import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { PlanType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { figureText, NO_FIGURE, rupees } from '@/services/rupeeFormat';
import { Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from '@/ui/widgets/Amount';
import { Change } from '@/ui/widgets/Change';
import { CopyButton } from '@/ui/widgets/CopyButton';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { StatusTag } from '@/ui/widgets/StatusTag';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';
import { InkCard } from '../InkCard';
import { Xirr } from '../Xirr';

type Figure = number | null | undefined;

/** The figures of one fund in one folio. Unknown ones are left out. */
export interface FolioInvestmentInfo {
  folioNumber?: string;
  isImported?: boolean;
  currentAmount?: Figure;
  investedAmount?: Figure;
  oneDayReturnAmount?: Figure;
  oneDayReturnPercentage?: Figure;
  totalReturnAmount?: Figure;
  totalReturnPercentage?: Figure;
  totalUnits?: Figure;
  currentNav?: Figure;
  avgBuyingNAV?: Figure;
  xirr?: Figure;
  dividendAmount?: Figure;
  planType?: PlanType | null;
  /** For a SIP only: its formatted start date. */
  sipStartDate?: string;
  sipInstallments?: Figure;
}

interface FolioCardProps {
  /** Undefined while it is loading. */
  info: FolioInvestmentInfo | undefined;
  onDividendCardPress?: () => void;
  /** Shows what a single SIP has achieved. Its folio number is shown elsewhere. */
  forSip?: boolean;
}

const EXACT = { decimals: { upTo: 2 } } as const;
const PAYS_DIVIDENDS: readonly (PlanType | null | undefined)[] = [PlanType.DIVIDEND_PAYOUT, PlanType.DIVIDEND_REINVEST];

const styles = StyleSheet.create({
  card: { gap: DIMENS.marginMedium },
  folio: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, minHeight: 24 },
  imported: { marginLeft: 'auto', alignSelf: 'center' },
  ink: { borderRadius: DIMENS.radius12 },
  halves: { flexDirection: 'row', padding: DIMENS.paddingMedium, gap: DIMENS.marginMedium },
  half: { flex: 1, minHeight: 76 },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.mediumMargin,
    paddingHorizontal: DIMENS.paddingMedium,
    paddingVertical: DIMENS.mediumPadding,
  },
  day: { flexDirection: 'row', gap: DIMENS.smallMargin },
  // If the line is too narrow, the percentage moves below the amount, and "1D" stays beside it.
  dayChange: { flexShrink: 1 },
  dividend: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    minHeight: DIMENS.actionableHeight,
    paddingHorizontal: DIMENS.paddingMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  dividendText: { flex: 1 },
  facts: { flexDirection: 'row', gap: DIMENS.margin },
  column: { flex: 1, gap: DIMENS.marginMedium },
});

/** A label above its value, or above a placeholder. */
export const Fact = ({ label, isLoading, children }: { label: string; isLoading?: boolean; children: ReactNode }) => (
  <View collapsable={false}>
    <TextView color={Color.Text2} type={TextType.Tag}>
      {label}
    </TextView>
    {isLoading ? <TextPlaceholder type={TextType.Action} width="75%" /> : children}
  </View>
);

/** Current value, returns and invested amount, on the dark card. */
export function Worth({ info }: Pick<FolioCardProps, 'info'>) {
  const theme = useTheme();
  const isLoading = !info;
  return (
    <InkCard style={styles.ink}>
      <View style={styles.halves}>
        <View style={styles.half}>
          <Fact isLoading={isLoading} label="Current Value">
            <Amount {...EXACT} type={TextType.H1} value={info?.currentAmount} />
            <View style={styles.day}>
              <View style={styles.dayChange}>
                <Change
                  decimals={EXACT.decimals}
                  percent={info?.oneDayReturnPercentage}
                  sum={info?.oneDayReturnAmount}
                  sumDecimals={EXACT.decimals}
                  type={TextType.SuperSmall}
                />
              </View>
              <TextView color={Color.Text2} type={TextType.SuperSmall}>
                1D
              </TextView>
            </View>
          </Fact>
        </View>
        <Divider isVertical />
        <View style={styles.half}>
          <Fact isLoading={isLoading} label="Overall Returns">
            <Change
              decimals={EXACT.decimals}
              isStacked
              percent={info?.totalReturnPercentage}
              sum={info?.totalReturnAmount}
              sumDecimals={EXACT.decimals}
            />
          </Fact>
        </View>
      </View>
      <View style={[styles.strip, { backgroundColor: theme[Color.BG18] }]}>
        <TextView type={TextType.Subtitle2}>
          {isLoading ? 'Invested:' : `Invested: ${rupees(info?.investedAmount, EXACT)}`}
        </TextView>
        {isLoading ? <Placeholder style={{ width: 80 }} /> : null}
      </View>
    </InkCard>
  );
}

function Dividends({ amount, onPress }: { amount: Figure; onPress?: () => void }) {
  const theme = useTheme();
  return (
    <Touchable
      onPress={onPress}
      style={[styles.dividend, { backgroundColor: theme[Color.BG3], borderColor: theme[Color.Border1] }]}
    >
      <Icon name="dividend" />
      <TextView style={styles.dividendText} type={TextType.Action}>
        {`Dividend Earned:  ${typeof amount === 'number' ? rupees(amount) : ''}`}
      </TextView>
      <Icon name="chevron-right" />
    </Touchable>
  );
}

/** The value, the returns and the units of a folio. */
export function FolioCard({ info, onDividendCardPress, forSip = false }: FolioCardProps) {
  const isLoading = !info;
  const { folioNumber = '', isImported, totalUnits } = info ?? {};
  const hasFolioLine = !forSip && (isLoading || folioNumber || isImported);
  return (
    <View style={styles.card}>
      {hasFolioLine ? (
        <View style={styles.folio}>
          {isLoading || folioNumber ? <TextView type={TextType.Tag2}>{`Folio ${folioNumber}`}</TextView> : null}
          {isLoading ? <Placeholder style={{ width: 90 }} /> : null}
          {folioNumber ? <CopyButton field="Folio" text={folioNumber} /> : null}
          {isImported ? <StatusTag icon="icon-folder-open" label="Imported Fund" style={styles.imported} /> : null}
        </View>
      ) : null}
      <Worth info={info} />
      {PAYS_DIVIDENDS.includes(info?.planType) ? (
        <Dividends amount={info?.dividendAmount} onPress={onDividendCardPress} />
      ) : null}
      <View style={styles.facts}>
        <View style={styles.column}>
          <Fact isLoading={isLoading} label="Total Units">
            <TextView type={TextType.Action}>
              {typeof totalUnits === 'number' ? figureText(totalUnits, EXACT) : NO_FIGURE}
            </TextView>
          </Fact>
          <Fact isLoading={isLoading} label="Current NAV">
            <Amount {...EXACT} value={info?.currentNav} />
          </Fact>
          {forSip ? (
            <Fact isLoading={isLoading} label="SIP Start Date">
              <TextView type={TextType.Action}>{info?.sipStartDate || NO_FIGURE}</TextView>
            </Fact>
          ) : null}
        </View>
        <Divider isVertical />
        <View style={styles.column}>
          <Fact isLoading={isLoading} label="Avg NAV">
            <Amount {...EXACT} value={info?.avgBuyingNAV} />
          </Fact>
          <Fact isLoading={isLoading} label="XIRR">
            <Xirr value={info?.xirr} />
          </Fact>
          {forSip ? (
            <Fact isLoading={isLoading} label="Installments till date">
              <TextView type={TextType.Action}>{String(info?.sipInstallments || NO_FIGURE)}</TextView>
            </Fact>
          ) : null}
        </View>
      </View>
    </View>
  );
}
