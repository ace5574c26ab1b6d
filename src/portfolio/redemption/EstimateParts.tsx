import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_LINK_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { opener } from '@/platform/opener';
import { recordEvent } from '@/services/analytics';
import { T_AND_C_URL } from '@/services/assets';
import { Illustration } from '@/ui/illustrations/Illustration';
import { MandateImage } from '@/ui/illustrations/money';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { KeyValuePairItem } from '@/ui/widgets/KeyValuePairItem';

export interface EstimateRow {
  name: string;
  value: string;
  color?: ColorToken;
}

const styles = StyleSheet.create({
  block: { gap: DIMENS.marginMedium },
  terms: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
});

interface EstimateProps {
  rows: readonly EstimateRow[];
  /** Why an exit load applies. */
  reason: string;
}

/** The expected result of a sale, and its terms. */
export function Estimate({ rows, reason }: EstimateProps) {
  return (
    <View style={styles.block}>
      <View>
        {rows.map((row) => (
          <KeyValuePairItem key={row.name} keyText={row.name} value={row.value} valueColor={row.color} />
        ))}
      </View>
      {reason ? (
        <TextView color={Color.Error} type={TextType.Tag}>
          {reason}
        </TextView>
      ) : null}
      <TextView color={Color.Text3} type={TextType.Tag}>
        The estimate offered is not the final amount. Final amount will depend on the NAV applicable as of the date of
        exercise by the AMC
      </TextView>
      <View style={styles.terms}>
        <Icon name="checkmark-circle-filled" size={16} type="success" />
        <TextView type={TextType.Tag}>
          {'I agree to the '}
          <TextView
            accessibilityRole="link"
            color={Color.Primary}
            onPress={() => {
              recordEvent({ eventName: EVENT_LINK_CLICKED, extraInfo: { label: 'Terms and Conditions' } });
              void opener.openLink(T_AND_C_URL);
            }}
            type={TextType.Tag2}
          >
            terms and conditions
          </TextView>
        </TextView>
      </View>
    </View>
  );
}

interface StaySheetProps {
  open: boolean;
  onClose: () => void;
  onRedeem: () => void;
  /** Tracking fields of the buttons. */
  stayInfo?: Record<string, unknown>;
  redeemInfo?: Record<string, unknown>;
}

/** Asks for confirmation before units are sold. */
export const StayInvestedSheet = ({ open, onClose, onRedeem, stayInfo, redeemInfo }: StaySheetProps) => (
  <ConfirmSheet
    actions={[
      { label: 'STAY INVESTED', onPress: onClose, trackingData: { extraInfo: stayInfo } },
      { label: 'REDEEM', onPress: onRedeem, trackingData: { extraInfo: redeemInfo } },
    ]}
    onClose={onClose}
    open={open}
    title="Are you sure?"
    trackingData={{ extraInfo: { label: 'Redeem' } }}
  >
    <TextView type={TextType.Action}>Stay invested for faster growth</TextView>
    <Illustration height={180} width="100%" xml={MandateImage} />
    <TextView color={Color.Text2} type={TextType.Body}>
      {
        'Mutual funds offer compounded returns over the period of multiple years. The magic happens when you stay invested. \n\nAre you sure you want to redeem your funds?'
      }
    </TextView>
  </ConfirmSheet>
);
