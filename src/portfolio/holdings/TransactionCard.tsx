import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePollWhile } from '@/api/onReturn';
import { Color, type ColorToken } from '@/names/colors';
import { Standing } from '@/names/standing';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { TransactionCardInfo, TransactionStatus } from './pastTransactions';

const styles = StyleSheet.create({
  item: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.marginMedium },
  card: { borderWidth: DIMENS.borderWidth, borderRadius: DIMENS.radius8, overflow: 'hidden' },
  top: { flexDirection: 'row', padding: DIMENS.paddingMedium, gap: DIMENS.marginMedium },
  picture: {
    width: DIMENS.iconWidth,
    height: DIMENS.iconHeight,
    borderRadius: DIMENS.radius8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1 },
  end: { alignItems: 'flex-end', gap: DIMENS.smallMargin },
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.smallMargin,
    height: 22,
    paddingHorizontal: DIMENS.mediumPadding,
    borderWidth: DIMENS.borderWidth,
    borderRadius: 11,
  },
  foot: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, padding: DIMENS.paddingMedium },
  lockin: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, padding: DIMENS.mediumPadding },
});

const ICONS = { lumpsum: 'money', sip: 'calender', redemption: 'bank' } as const;

function Status({ text, icon, color, border }: TransactionStatus) {
  const theme = useTheme();
  usePollWhile(icon === Standing.underWay.filled);
  return (
    <View style={[styles.status, { borderColor: theme[border] }]}>
      <Icon color={color} name={icon} size={14} />
      <TextView color={color} type={TextType.Tag}>
        {text}
      </TextView>
    </View>
  );
}

interface FactProps {
  label: string;
  value: string;
  /** The `flex` value of the column. */
  share: number;
  color?: ColorToken;
}

const Fact = ({ label, value, share, color }: FactProps) => (
  <View style={{ flex: share }}>
    <TextView color={Color.Text2} type={TextType.Tag}>
      {label}
    </TextView>
    <TextView color={color} numberOfLines={1} type={TextType.Tag2}>
      {value}
    </TextView>
  </View>
);

interface TransactionCardProps {
  transaction: TransactionCardInfo;
  onTransactionPress: (transaction: TransactionCardInfo) => void;
}

/** A purchase or a sale. If it belongs to an order, a press opens that order. */
export const TransactionCard = memo(function TransactionCard({
  transaction,
  onTransactionPress,
}: TransactionCardProps) {
  const theme = useTheme();
  const { kind, status, orderItemExternalId, lockinPeriodString } = transaction;
  const isRedemption = kind === 'redemption';
  const content = (
    <>
      <View style={styles.top}>
        {kind ? (
          <View style={[styles.picture, { backgroundColor: theme[isRedemption ? Color.BG2 : Color.BG27] }]}>
            <Icon name={ICONS[kind]} type={isRedemption ? 'normal' : 'active'} />
          </View>
        ) : null}
        <View style={styles.texts}>
          <TextView type={TextType.Action}>{transaction.investmentType}</TextView>
          <TextView color={Color.Text2} type={TextType.Tag3}>
            {transaction.navDateString}
          </TextView>
        </View>
        <View style={styles.end}>
          <TextView type={TextType.Action}>{transaction.amountString}</TextView>
          {status ? <Status {...status} /> : null}
        </View>
      </View>
      <View style={[styles.foot, { backgroundColor: theme[Color.BG2] }]}>
        <Fact label="Units" share={7} value={transaction.units} />
        <Fact label="NAV" share={5} value={transaction.nav} />
        <Fact
          color={transaction.currentValueColor}
          label="Current Value"
          share={9}
          value={transaction.currentValueString}
        />
        {orderItemExternalId ? <Icon name="chevron-right" type="inactive" /> : <View style={{ width: 24 }} />}
      </View>
    </>
  );
  const look = [styles.card, { backgroundColor: theme[Color.BG3], borderColor: theme[Color.Border1] }];
  return (
    <View style={styles.item}>
      {orderItemExternalId ? (
        <Touchable onPress={() => onTransactionPress(transaction)} style={look}>
          {content}
        </Touchable>
      ) : (
        <View style={look}>{content}</View>
      )}
      {lockinPeriodString ? (
        <View style={styles.lockin}>
          <Icon color={Color.Icon11} name="lock-simple" size={16} />
          <TextView color={Color.Icon11} type={TextType.Tag}>
            {lockinPeriodString}
          </TextView>
        </View>
      ) : null}
    </View>
  );
});
