import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Divider, Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Selector03 } from '@/ui/widgets/Selector03';
import { useFund } from '../FundContext';

const VIEWS = ['Purchase', 'Redemption'];

const styles = StyleSheet.create({
  panel: { marginTop: DIMENS.margin, gap: DIMENS.marginMedium },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  label: { flex: 1 },
});

const percent = (value: number | null | undefined) => (value === null || value === undefined ? '-' : `${value}%`);

function Charge({ icon, label, value, text }: { icon: string; label: string; value: string; text: string }) {
  return (
    <View style={{ gap: DIMENS.smallMargin }}>
      <View style={styles.row}>
        <Icon name={icon} size={20} />
        <TextView style={styles.label} type={TextType.Action}>
          {label}
        </TextView>
        <TextView type={TextType.Action}>{value}</TextView>
      </View>
      <TextView color={Color.Text3} type={TextType.Body}>
        {text}
      </TextView>
    </View>
  );
}

/** What buying the fund and selling it cost. */
export function ChargesMF() {
  const { collapsibleInfo, nfoDetails } = useFund();
  const [view, setView] = useState(0);
  const { purchase, redemption } = collapsibleInfo?.chargesMF ?? {};
  const stampDuty = percent(purchase?.stampDuty);
  return (
    <View>
      <Selector03
        block
        extraInfo={{ header: 'Charges Applied on MF', nfoStatus: nfoDetails?.nfoState ?? '' }}
        items={VIEWS}
        onSelect={setView}
        selecteIndex={view}
      />
      {view === 0 ? (
        <View style={styles.panel}>
          <Charge
            icon="calculator"
            label="Stamp Duty"
            text={`Stamp duty is a form of tax levied on the purchase or sale of an asset or security. It is collected at a rate of ${stampDuty} of the overall purchase.`}
            value={stampDuty}
          />
          <Divider />
          <Charge
            icon="briefcase"
            label="Expense Ratio"
            text="The expense ratio is the percentage AMC charges annually to manage your portfolio. A higher expense ratio means a lower take-home return for you."
            value={percent(purchase?.expenseRatio || null)}
          />
        </View>
      ) : (
        <View style={styles.panel}>
          <Charge
            icon="calculator"
            label="Exit Load"
            text="An exit load is the fee AMCs charge at the time of redemption."
            value={percent(redemption)}
          />
        </View>
      )}
    </View>
  );
}
