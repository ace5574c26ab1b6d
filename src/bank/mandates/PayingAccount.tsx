import { StyleSheet, View } from 'react-native';
import type { UserBankAccountsForPaymentQuery } from '@/invest/documents.generated';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { distinctDigits } from '@/services/accountDigits';
import { NumberFormatUtils } from '@/services/numberFormat';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BankLogo } from '@/ui/widgets/FundLogo';
import { bankNameOf } from '../form/accountRecord';

export type Account = NonNullable<NonNullable<UserBankAccountsForPaymentQuery['userBankAccountsForPayment']>[number]>;

interface Props {
  account: Account;
  /** All accounts that are offered. */
  listed: readonly Account[];
  isChosen: boolean;
  /** Another account is the only one that may pay. */
  isLocked: boolean;
  onPress: () => void;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium, minHeight: DIMENS.actionableHeight },
  text: { flex: 1 },
  locked: { opacity: 0.6 },
});

type Named = { nameOfBank?: string | null; accountNo?: string | null };

const accountNumber = ({ accountNo }: Named, digits = 4) => NumberFormatUtils.mask02(accountNo ?? '', digits);

/** The account for reports and the result page, with all but its last digits masked. */
export const namedAccount = (account: Named | undefined) => ({
  bankName: account?.nameOfBank,
  accountNumber: account ? accountNumber(account) : '',
});

/** One of the accounts that can pay automatically. */
export function PayingAccount({ account, listed, isChosen, isLocked, onPress }: Props) {
  const number = accountNumber(account, distinctDigits(account, listed, 4));
  const name = bankNameOf(account);
  return (
    <View style={isLocked && styles.locked}>
      <Touchable
        accessibilityLabel={`${name} ${number}`}
        accessibilityRole="radio"
        aria-checked={isChosen}
        disabled={isLocked}
        onPress={onPress}
        style={styles.row}
      >
        <BankLogo borderRadius={DIMENS.radius4} name={name} path={account.bankLogoUrl} />
        <View style={styles.text}>
          <TextView type={TextType.Action}>{name}</TextView>
          <TextView color={Color.Text3} type={TextType.Body3}>
            {number}
          </TextView>
        </View>
        <Icon
          name={isChosen ? 'radiobox-selected' : 'radiobox-blank'}
          size={24}
          type={isChosen ? 'active' : 'inactive'}
        />
      </Touchable>
    </View>
  );
}
