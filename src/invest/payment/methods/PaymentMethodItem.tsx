import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { PaymentMethods } from '@/names/enums';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { usePaymentDetails } from '../PaymentContext';
import { PaymentPageUtils } from '../PaymentPageUtils';
import { BankListPopup, type BankListPopupProps } from './BankListPopup';

export interface PaymentMethodItemProps extends Pick<BankListPopupProps, 'onBankSelected' | 'onAddBank'> {
  methodType: PaymentMethods;
  methodName: string;
  description?: string;
  onMethodSelected: (method: PaymentMethods, name: string) => void;
  bankPopupVisible?: boolean;
  /** The panel of this method, shown while it is selected. */
  children?: ReactNode;
}

const MARK = 20;
const TEXT_START = MARK + DIMENS.marginMedium;

const styles = StyleSheet.create({
  item: { paddingHorizontal: DIMENS.padding, paddingVertical: DIMENS.mediumPadding },
  head: { flexDirection: 'row', alignItems: 'center' },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: DIMENS.actionableHeight },
  mark: { width: MARK, height: MARK, alignItems: 'center', justifyContent: 'center', marginRight: DIMENS.marginMedium },
  circle: { width: 16, height: 16, borderRadius: DIMENS.radius8, borderWidth: DIMENS.borderWidth },
  notice: {
    flexDirection: 'row',
    gap: DIMENS.mediumMargin,
    padding: DIMENS.paddingMedium,
    marginBottom: DIMENS.mediumMargin,
    borderRadius: DIMENS.radius8,
  },
});

function Unsupported({ methodType }: Pick<PaymentMethodItemProps, 'methodType'>) {
  const theme = useTheme();
  const mode = methodType === PaymentMethods.NETBANKING ? 'Netbanking' : 'UPI payment';
  return (
    <View style={[styles.notice, { backgroundColor: theme[Color.ErrorBg2] }]}>
      <View style={{ marginTop: DIMENS.tinyMargin }}>
        <Icon name="error" size={16} type="error" />
      </View>
      <TextView color={Color.Error} style={{ flex: 1 }} type={TextType.Tag}>
        {`The selected bank does not support ${mode}, please select a different bank or payment mode.`}
      </TextView>
    </View>
  );
}

/** One payment method. The selected one also shows the bank account and its own panel. */
export function PaymentMethodItem({
  methodType,
  methodName,
  description,
  onMethodSelected,
  onBankSelected,
  onAddBank,
  bankPopupVisible = true,
  children,
}: PaymentMethodItemProps) {
  const theme = useTheme();
  const { selectedPaymentMethod, selectedBankAccount } = usePaymentDetails();
  const isChosen = selectedPaymentMethod === methodType;
  const isSupported = PaymentPageUtils.isPaymentMethodSupported(selectedBankAccount, methodType);
  return (
    // The suggestions for the UPI ID are drawn over the methods below.
    <View style={[styles.item, methodType === PaymentMethods.UPI_COLLECT && { zIndex: 1 }]}>
      <View style={styles.head}>
        <Touchable
          accessibilityRole="radio"
          aria-checked={isChosen}
          onPress={() => onMethodSelected(methodType, methodName)}
          style={styles.choice}
        >
          <View style={styles.mark}>
            {isChosen ? (
              <Icon name="checkedbox-rounded" size={MARK} type="success" />
            ) : (
              <View style={[styles.circle, { borderColor: theme[Color.InactiveIcon] }]} />
            )}
          </View>
          <TextView type={TextType.Action}>{methodName}</TextView>
        </Touchable>
        {isChosen && bankPopupVisible ? (
          <BankListPopup onAddBank={onAddBank} onBankSelected={onBankSelected} width={160} />
        ) : null}
      </View>
      {isChosen && !isSupported ? <Unsupported methodType={methodType} /> : null}
      {isChosen && isSupported ? (
        <>
          {description ? (
            <TextView
              color={Color.Text3}
              style={{ marginLeft: TEXT_START, marginTop: -DIMENS.mediumMargin }}
              type={TextType.Tag}
            >
              {description}
            </TextView>
          ) : null}
          {children}
        </>
      ) : null}
    </View>
  );
}
