import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Divider, Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Selector03 } from '@/ui/widgets/Selector03';
import { useFund } from '../FundContext';
import { type Charge, chargesOf } from './charges';

const VIEWS = ['Purchase', 'Redemption'] as const;

const styles = StyleSheet.create({
  panel: { marginTop: DIMENS.margin, gap: DIMENS.marginMedium },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  label: { flex: 1 },
});

function ChargeRow({ icon, label, value, text }: Charge) {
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

export function ChargesMF() {
  const { collapsibleInfo, nfoDetails } = useFund();
  const [view, setView] = useState(0);
  return (
    <View>
      <Selector03
        block
        extraInfo={{ header: 'Charges Applied on MF', nfoStatus: nfoDetails?.nfoState ?? '' }}
        items={VIEWS}
        onSelect={setView}
        selecteIndex={view}
      />
      <View style={styles.panel}>
        {chargesOf(collapsibleInfo?.chargesMF)[VIEWS[view]!].map((charge, index) => (
          <Fragment key={charge.label}>
            {index > 0 ? <Divider /> : null}
            <ChargeRow {...charge} />
          </Fragment>
        ))}
      </View>
    </View>
  );
}
