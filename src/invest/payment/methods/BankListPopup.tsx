import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_DROP_DOWN, EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { useAnchor } from '@/ui/kit/anchored';
import { ScrollView } from '@/ui/kit/ScrollView';
import { TapAwayLayer } from '@/ui/kit/TapAwayLayer';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BankLogo } from '@/ui/widgets/FundLogo';
import { bubbleAcross, bubbleDown, bubbleWidth } from '@/ui/widgets/tooltipPlace';
import { usePaymentDetails } from '../PaymentContext';
import { PaymentPageUtils } from '../PaymentPageUtils';
import type { PaymentBankAccount } from '../types';

export interface BankListPopupProps {
  /** The account to show, if it is not the one selected on the page. */
  account?: PaymentBankAccount;
  onBankSelected: (account: PaymentBankAccount) => void;
  onAddBank: () => void;
  width?: number;
  /** 0 means no limit. */
  maxHeight?: number;
  /** Opens the list above the anchor. */
  isTop?: boolean;
  extraTrackingInfo?: Record<string, unknown>;
}

const styles = StyleSheet.create({
  anchor: { flexDirection: 'row', alignItems: 'center', minHeight: DIMENS.actionableHeight, gap: DIMENS.mediumMargin },
  list: {
    position: 'absolute',
    borderRadius: DIMENS.radius12,
    borderWidth: DIMENS.borderWidth,
    elevation: 14,
    boxShadow: '0px 2px 8px rgba(20, 18, 16, 0.16)',
  },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: DIMENS.actionableHeight, gap: DIMENS.mediumMargin },
});

const SMALL = { size: 16, borderRadius: DIMENS.radius4 };

/** Shows the account that pays and lets the user choose another verified one. */
export function BankListPopup({
  account: ownAccount,
  onBankSelected,
  onAddBank,
  width = 232,
  maxHeight = 0,
  isTop = false,
  extraTrackingInfo,
}: BankListPopupProps) {
  const theme = useTheme();
  const window = useWindowDimensions();
  const { anchor, place, open, close } = useAnchor();
  const [listHeight, setListHeight] = useState(0);
  const { bankList, selectedBankAccount: pageAccount, selectedPaymentMethod } = usePaymentDetails();
  const selectedBankAccount = ownAccount ?? pageAccount;
  const listWidth = bubbleWidth(width);

  const tracking = (data: string) => ({
    eventName: EVENT_TEXT_CLICKED,
    extraInfo: { type: selectedPaymentMethod, label: 'Bank list', data, ...extraTrackingInfo },
  });
  const nameOf = (account: PaymentBankAccount) => PaymentPageUtils.getDisplayTextForBank(account, bankList);
  return (
    <View collapsable={false} ref={anchor}>
      <Touchable
        accessibilityLabel={selectedBankAccount && `Pay from ${nameOf(selectedBankAccount)}`}
        aria-expanded={place !== null}
        onPress={open}
        style={styles.anchor}
        trackingData={{ eventName: EVENT_DROP_DOWN, extraInfo: { label: 'Bank list', ...extraTrackingInfo } }}
      >
        {selectedBankAccount ? (
          <>
            <BankLogo {...SMALL} name={selectedBankAccount.nameOfBank} path={selectedBankAccount.bankLogoUrl} />
            <TextView color={Color.Primary} type={TextType.Action}>
              {nameOf(selectedBankAccount)}
            </TextView>
            <Icon name="down" size={8} type="active" />
          </>
        ) : null}
      </Touchable>
      {place ? (
        <TapAwayLayer onClose={close}>
          <ScrollView
            accessibilityRole="menu"
            contentContainerStyle={{ paddingHorizontal: DIMENS.padding, paddingVertical: DIMENS.mediumPadding }}
            onLayout={({ nativeEvent }) => setListHeight(nativeEvent.layout.height)}
            style={[
              styles.list,
              {
                backgroundColor: theme[Color.BG],
                borderColor: theme[Color.Border1],
                width: listWidth,
                left: bubbleAcross(place, listWidth, window.width).bubble,
                top: bubbleDown(place, isTop, listHeight).bubble,
                opacity: listHeight > 0 ? 1 : 0,
              },
              maxHeight ? { maxHeight } : null,
            ]}
          >
            {bankList
              ?.filter(({ verified }) => verified)
              .map((account) => {
                const isSelected = account.id === selectedBankAccount?.id;
                return (
                  <Touchable
                    accessibilityRole="menuitem"
                    accessibilityState={{ selected: isSelected }}
                    key={account.id}
                    onPress={() => {
                      close();
                      onBankSelected(account);
                    }}
                    style={styles.row}
                    trackingData={tracking(nameOf(account))}
                  >
                    <BankLogo {...SMALL} name={account.nameOfBank} path={account.bankLogoUrl} />
                    <TextView color={isSelected ? Color.Text1 : Color.Text3} style={{ flex: 1 }} type={TextType.Action}>
                      {nameOf(account)}
                    </TextView>
                    {isSelected ? <Icon name="checkedbox-rounded" size={14} type="success" /> : null}
                  </Touchable>
                );
              })}
            {PaymentPageUtils.mayAddAccount(bankList) ? (
              <Touchable
                accessibilityRole="menuitem"
                onPress={() => {
                  close();
                  onAddBank();
                }}
                style={styles.row}
                trackingData={tracking('Add bank')}
              >
                <Icon name="plus-circle" size={14} type="active" />
                <TextView color={Color.Primary} type={TextType.Action}>
                  Add bank
                </TextView>
              </Touchable>
            ) : null}
          </ScrollView>
        </TapAwayLayer>
      ) : null}
    </View>
  );
}
