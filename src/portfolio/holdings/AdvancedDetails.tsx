import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useOnReturn } from '@/api/onReturn';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { getDateAndAbbreviatedMonthStr } from '@/services/dates';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { BottomSheet, Button, Card, Divider, Icon, Spinner, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { ExpandableList } from '@/ui/widgets/ExpandableList';
import type { Holding } from '../fundTags';
import { GetRedemptionDetailsDocument, type GetRedemptionDetailsQuery } from '../redemption/documents.generated';
import { ExitLoadDetailsBottomsheet } from '../redemption/ExitLoadDetailsBottomsheet';
import { folioOf, productIdOf } from './holdingSteps';
import { SheetFacts, SheetNote } from './SheetParts';
import { TaxContent } from './TaxContent';

type Detail = 'EXIT_LOAD' | 'LOCK_IN_PERIOD' | 'EXPENSE_RATIO' | 'TAX_IMPLICATION';
type RedemptionDetails = NonNullable<GetRedemptionDetailsQuery['getRedemptionDetails']>;

interface Row {
  type: Detail;
  icon: string;
  label: string;
  value: string;
}

const TITLES: Record<Detail, string> = {
  EXIT_LOAD: 'Exit Load',
  LOCK_IN_PERIOD: 'Lock-in Details',
  EXPENSE_RATIO: 'Expense Ratio',
  TAX_IMPLICATION: 'Tax on Redemption',
};

const styles = StyleSheet.create({
  card: { gap: DIMENS.smallMargin },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium, minHeight: DIMENS.actionableHeight },
  label: { flex: 1 },
  sheet: { flexShrink: 1, padding: DIMENS.padding, gap: DIMENS.margin },
  bare: { padding: 0, gap: 0 },
  scroller: { flexShrink: 1 },
  content: { gap: DIMENS.margin },
  link: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, minHeight: 32 },
  button: { margin: 0 },
  aside: { paddingHorizontal: DIMENS.padding, paddingBottom: DIMENS.padding },
});

/** The costs and rules of a fund, as far as they are known. */
function getAdvancedDetails({ product }: Pick<Holding, 'product'>): Row[] {
  const { exitLoad, lockinPeriod, expenseRatio, stcgTax, ltcgTax } = product ?? {};
  const rows: Row[] = [];
  if (exitLoad?.percentage) {
    const value = `${Number(exitLoad.percentage.toFixed(2))}%`;
    rows.push({ type: 'EXIT_LOAD', icon: 'exit-load', label: 'Exit Load:', value });
  }
  if (lockinPeriod) {
    rows.push({ type: 'LOCK_IN_PERIOD', icon: 'lock-key', label: 'Lock-in', value: `${lockinPeriod} Years*` });
  }
  if (expenseRatio) {
    rows.push({ type: 'EXPENSE_RATIO', icon: 'chart-pie-slice', label: 'Expense Ratio:', value: `${expenseRatio} %` });
  }
  if (stcgTax && ltcgTax) rows.push({ type: 'TAX_IMPLICATION', icon: 'receipt', label: 'Tax Implications', value: '' });
  return rows;
}

interface AdvancedDetailsProps {
  holding: Holding;
  isDocumentAvailableForDownload: boolean;
  onDownloadLockInDetailsPress: () => void;
}

function LockinContent(props: AdvancedDetailsProps) {
  const { holding, isDocumentAvailableForDownload, onDownloadLockInDetailsPress } = props;
  const { currentUnits, currentAmount, lockedAmount, currentNavDate } = holding;
  return (
    <>
      {lockedAmount ? (
        <>
          <TextView color={Color.Text2} type={TextType.Body}>
            Every investment of SIP and every Lumpsum order must complete the lock-in period before redemption.
          </TextView>
          <SheetFacts
            facts={[
              ['Total units', String(currentUnits ?? NO_FIGURE)],
              ['Total value', `₹ ${currentAmount ?? NO_FIGURE}`],
              ['Locked in amount', `₹ ${lockedAmount}`],
            ]}
          />
          {currentNavDate ? (
            <SheetNote text={`Amounts shown are as per NAV of ${getDateAndAbbreviatedMonthStr(currentNavDate)}.`} />
          ) : null}
        </>
      ) : (
        <SheetNote text="All the units under this folio have completed the lock-in period" />
      )}
      {isDocumentAvailableForDownload ? (
        <Touchable onPress={onDownloadLockInDetailsPress} style={styles.link}>
          <Icon name="download" type="active" />
          <TextView color={Color.CtaText2} type={TextType.Action}>
            Download lock-in details
          </TextView>
        </Touchable>
      ) : null}
    </>
  );
}

const ExpenseContent = ({ holding }: { holding: Holding }) => (
  <>
    <TextView color={Color.Text2} type={TextType.Body}>
      Expense ratio is the percentage AMC charges annually to manage your portfolio. A higher expense ratio means a
      lower take-home return by you.
    </TextView>
    <Divider />
    <SheetFacts facts={[['Expense Ratio for this fund', `${holding.product?.expenseRatio}%`]]} />
  </>
);

/** The exit load depends on how long each unit was held. It is loaded on the first press of each visit. */
function useExitLoad(holding: Holding) {
  const theme = useTheme();
  const client = useApolloClient();
  const stayCheck = useStayCheck();
  const [isLoading, setLoading] = useState(false);
  const errorToast = useErrorToast();
  const [exitLoad, setExitLoad] = useState<RedemptionDetails>();
  // Units may have been sold meanwhile. What the user is reading stays until the next press.
  const isStale = useRef(false);
  useOnReturn(() => {
    isStale.current = true;
  });
  const load = async (): Promise<boolean> => {
    if (exitLoad && !isStale.current) return true;
    setLoading(true);
    const hasStayed = stayCheck();
    const variables = { folioNumber: folioOf(holding), productId: productIdOf(holding), fetchOngoingOrders: true };
    const query = { query: GetRedemptionDetailsDocument, variables, fetchPolicy: 'network-only' } as const;
    const details = await client.query(query).then(
      ({ data }) => data?.getRedemptionDetails,
      (error) => void console.debug(error),
    );
    setLoading(false);
    if (details) {
      setExitLoad(details);
      isStale.current = false;
    }
    if (!hasStayed()) return false;
    if (!details) {
      const text = 'Could not load the exit load. Please try again.';
      errorToast.show({ text, backgroundColor: theme[Color.ConrastBG] });
    } else errorToast.dismiss();
    return !!details;
  };
  return { isLoading, exitLoad, load };
}

/** Costs, lock-in and taxes of a holding, each explained in a sheet. */
export function AdvancedDetails(props: AdvancedDetailsProps) {
  const { holding, onDownloadLockInDetailsPress } = props;
  const { height } = useWindowDimensions();
  const { isLoading, exitLoad, load } = useExitLoad(holding);
  const [type, setType] = useState<Detail>('TAX_IMPLICATION');
  const [isOpen, setOpen] = useState(false);
  const taps = useRef(0);
  const rows = getAdvancedDetails(holding);
  if (rows.length === 0) return null;

  const fund = { fundId: productIdOf(holding), fundName: holding.product?.name };
  const close = () => setOpen(false);
  const open = async (next: Detail) => {
    taps.current += 1;
    const tap = taps.current;
    // If the user has opened another explanation meanwhile, that one stays.
    if (next === 'EXIT_LOAD' && (!(await load()) || tap !== taps.current)) return;
    setType(next);
    setOpen(true);
  };
  const draw = ({ type: kind, icon, label, value }: Row, isLast: boolean) => (
    <>
      <View style={styles.row}>
        <Icon name={icon} />
        <TextView style={styles.label} type={TextType.Body}>
          {`${label} `}
          <TextView type={TextType.Action}>{value}</TextView>
        </TextView>
        {kind === 'EXIT_LOAD' && isLoading ? (
          <Spinner />
        ) : (
          <Touchable
            accessibilityLabel={`View Details, ${label.replace(':', '')}`}
            hitSlop={12}
            onPress={() => void open(kind)}
            trackingData={{
              eventName: EVENT_TEXT_CLICKED,
              extraInfo: {
                label: 'View Details',
                ...fund,
                header: 'Advanced Details',
                category: label.replace(':', ''),
              },
            }}
          >
            <TextView color={Color.CtaText2} type={TextType.Action}>
              View Details
            </TextView>
          </Touchable>
        )}
      </View>
      {isLast ? null : <Divider />}
    </>
  );
  const isExitLoad = type === 'EXIT_LOAD';
  return (
    <Card>
      <View style={styles.card}>
        <TextView type={TextType.Headline4}>Advanced Details</TextView>
        <ExpandableList
          first={2}
          items={rows}
          keyOf={(row) => row.type}
          links={['View More', 'View Less']}
          renderItem={draw}
          trackingData={{ extraInfo: { header: 'Advanced Details', ...fund } }}
        />
      </View>
      <BottomSheet hasList onClose={close} open={isOpen} trackingData={{ extraInfo: { label: TITLES[type] } }}>
        <View style={[styles.sheet, isExitLoad && styles.bare]}>
          {isExitLoad ? null : <BottomSheetHeader onClose={close} text={TITLES[type]} />}
          <ScrollView
            contentContainerStyle={isExitLoad ? null : styles.content}
            showsVerticalScrollIndicator={false}
            style={[styles.scroller, { maxHeight: height * 0.6 }]}
          >
            {isExitLoad && exitLoad ? (
              <ExitLoadDetailsBottomsheet
                amcName={exitLoad.productDetails?.issuingAuthority}
                exitLoadData={exitLoad.exitLoadDetails}
                mode="amount"
                onClose={close}
                redeemableAmount={exitLoad.transactionalDetails?.redeemableAmount}
              />
            ) : null}
            {type === 'LOCK_IN_PERIOD' ? (
              <LockinContent
                {...props}
                onDownloadLockInDetailsPress={() => {
                  close();
                  onDownloadLockInDetailsPress();
                }}
              />
            ) : null}
            {type === 'EXPENSE_RATIO' ? <ExpenseContent holding={holding} /> : null}
            {type === 'TAX_IMPLICATION' ? (
              <TaxContent ltcgTax={holding.product?.ltcgTax} stcgTax={holding.product?.stcgTax} />
            ) : null}
          </ScrollView>
          <View style={isExitLoad && styles.aside}>
            <Button label="Ok, I Understand" onPress={close} style={styles.button} />
          </View>
        </View>
      </BottomSheet>
    </Card>
  );
}
