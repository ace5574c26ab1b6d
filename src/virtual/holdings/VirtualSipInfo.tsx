import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { SipFact, SipFrame } from '@/portfolio/sips/SipSchedule';
import { getFormattedDate, readDate } from '@/services/dates';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { wholeRupees } from '../BalanceRow';
import type { VirtualSip } from './VirtualSipsView';

const styles = StyleSheet.create({ dates: { gap: DIMENS.tinyMargin } });

/** The monthly amount and the dates of a practice SIP. */
export function VirtualSipInfo({ sipDetail }: { sipDetail: VirtualSip }) {
  const { folioNumber, sipAmount, startDate, nextInstalmentDate, lastPaid } = sipDetail;
  const day = String(readDate(nextInstalmentDate)?.getDate() ?? NO_FIGURE);
  return (
    <SipFrame
      facts={
        <>
          <SipFact caption="SIP Amount" value={wholeRupees(sipAmount)} />
          {startDate ? <SipFact caption="SIP Date" value={day} /> : null}
        </>
      }
      folioNumber={folioNumber}
      isCopiedQuietly
    >
      <View style={styles.dates}>
        <TextView type={TextType.Action}>{`Next Due: ${getFormattedDate(nextInstalmentDate)}`}</TextView>
        <TextView color={Color.Text3} type={TextType.Tag}>
          {`Last paid: ${getFormattedDate(lastPaid)}`}
        </TextView>
      </View>
    </SipFrame>
  );
}
