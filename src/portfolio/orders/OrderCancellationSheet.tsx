import { StyleSheet, View } from 'react-native';
import type { InvestmentProductsFieldsFragment } from '@/api/documents/products.generated';
import { Color } from '@/names/colors';
import { InvestmentType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { getInvestmentType } from '@/services/orderStatus';
import { rupees } from '@/services/rupeeFormat';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { FolioLine } from '@/ui/widgets/FolioLine';
import { FundLogo } from '@/ui/widgets/FundLogo';
import type { TrackedOrder } from './orderTracking';

interface OrderCancellationSheetProps {
  visible: boolean;
  onClose: () => void;
  fundData: Pick<InvestmentProductsFieldsFragment, 'fundName' | 'productId' | 'imageUrl' | 'nfo'> | null | undefined;
  order: TrackedOrder;
  /** Set if the user holds the fund in another folio as well. */
  folio: string | undefined;
  onCancelOrder: () => void;
}

const TITLE = 'Cancel Order';

const AMOUNT_LABELS: Partial<Record<InvestmentType, string>> = {
  [InvestmentType.SIP_MF]: 'SIP Amount',
  [InvestmentType.LUMPSUM_MF]: 'Lumpsum Amount',
};

const styles = StyleSheet.create({
  order: { borderRadius: DIMENS.radius12, padding: DIMENS.smallPadding },
  fund: { flexDirection: 'row', borderRadius: DIMENS.radius8, padding: DIMENS.paddingMedium, gap: DIMENS.marginMedium },
  texts: { flex: 1, gap: DIMENS.mediumMargin },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: DIMENS.largeMargin, rowGap: DIMENS.mediumMargin },
  date: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.mediumMargin,
    paddingHorizontal: DIMENS.paddingMedium,
    paddingVertical: DIMENS.mediumPadding,
  },
});

const Fact = ({ label, value }: { label: string; value: string }) => (
  <View>
    <TextView color={Color.Text3} type={TextType.Body3}>
      {label}
    </TextView>
    <TextView type={TextType.H3}>{value}</TextView>
  </View>
);

/** Asks for confirmation and shows the order that would be cancelled. */
export function OrderCancellationSheet(props: OrderCancellationSheetProps) {
  const { visible, onClose, fundData, order, folio, onCancelOrder } = props;
  const theme = useTheme();
  const { orderAmount, sipDate, processingDate } = order;
  const investmentType = getInvestmentType(order.orderItemType);
  const scheduledDate = getFormattedDate(processingDate);
  const cancelled = {
    label: 'Yes,cancel',
    productId: fundData?.productId,
    productName: fundData?.fundName,
    investmentType,
    scheduledDate,
    amount: orderAmount,
    sipDate,
  };
  return (
    <ConfirmSheet
      actions={[
        { label: 'No, Go Back', onPress: onClose, trackingData: { extraInfo: { header: TITLE } } },
        { label: 'Yes, Cancel', onPress: onCancelOrder, trackingData: { extraInfo: cancelled } },
      ]}
      onClose={onClose}
      open={visible}
      text="Are you sure you want to cancel the following scheduled order?"
      title={TITLE}
      titleType={TextType.H2}
    >
      <View style={[styles.order, { backgroundColor: theme[Color.BG27] }]}>
        <View style={[styles.fund, { backgroundColor: theme[Color.BG5] }]}>
          {fundData ? <FundLogo name={fundData.fundName} path={fundData.imageUrl} /> : null}
          <View style={styles.texts}>
            {fundData ? (
              <TextView type={TextType.Action}>
                {fundData.nfo ? `${fundData.fundName} - NFO` : fundData.fundName}
              </TextView>
            ) : null}
            <FolioLine folio={folio} />
            <View style={styles.facts}>
              <Fact label={AMOUNT_LABELS[investmentType] ?? 'Amount'} value={rupees(orderAmount)} />
              <Fact label="Scheduled / Debit Date" value={scheduledDate} />
            </View>
          </View>
        </View>
        {investmentType === InvestmentType.SIP_MF && sipDate ? (
          <View style={styles.date}>
            <Icon color={Color.Text30} name="calendar-blank" size={16} />
            <TextView color={Color.Text30} type={TextType.Tag3}>
              {`SIP Date: ${sipDate}`}
            </TextView>
          </View>
        ) : null}
      </View>
    </ConfirmSheet>
  );
}
