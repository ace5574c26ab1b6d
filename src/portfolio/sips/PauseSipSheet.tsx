import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { NO_FIGURE, rupees } from '@/services/rupeeFormat';
import { Divider, Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Accordion } from '@/ui/widgets/Accordion';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { ItemHead } from '@/ui/widgets/ItemRow';
import { dayText } from './SipSchedule';
import type { SipDetails } from './sipRules';

const PAUSE_SIP_NOTES = [
  "Pausing SIP won't affect your previous transactions.",
  'If transaction is under progress, the pause will be effective from the next scheduled SIP date.',
  'You can resume your paused SIP anytime. It will be resumed from the next scheduled SIP date.',
  'As per the SEBI rules, if SIP is paused for 3 consecutive months, it will be auto-cancelled by the fund house. No further investments would be allowed in this SIP.',
];

const styles = StyleSheet.create({
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: DIMENS.largeMargin, marginTop: DIMENS.smallMargin },
  notes: { gap: DIMENS.mediumMargin, paddingBottom: DIMENS.margin },
  hint: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    padding: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius8,
  },
  hintText: { flex: 1 },
});

interface PauseSipSheetProps {
  open: boolean;
  sip: SipDetails;
  folio: string | undefined;
  onPause: () => void;
  onClose: () => void;
}

/** Asks for confirmation before a SIP is paused. */
export function PauseSipSheet({ open, sip, folio, onPause, onClose }: PauseSipSheetProps) {
  const theme = useTheme();
  const { productName, productImageUrl, sipAmount, sipDate, pauseEffectiveDate, primeSip } = sip;
  return (
    <ConfirmSheet
      actions={[
        { label: 'Pause SIP', onPress: onPause, trackPress: false },
        { label: 'Stay invested', onPress: onClose, trackingData: { extraInfo: { primeSip } } },
      ]}
      onClose={onClose}
      open={open}
      title="Pause SIP"
      titleType={TextType.Action}
      trackingData={{ extraInfo: { label: 'More Actions', primeSip } }}
    >
      <ItemHead
        folio={folio}
        logo={productImageUrl}
        name={productName}
        note={
          <View style={styles.facts}>
            <CaptionedValue caption="SIP Amount" value={rupees(sipAmount)} />
            <CaptionedValue
              caption="SIP Date"
              value={Number(sipDate) ? `${dayText(sipDate)} of every month` : NO_FIGURE}
            />
          </View>
        }
      />
      {pauseEffectiveDate ? (
        <>
          <Divider />
          <TextView color={Color.Text2} type={TextType.Body}>
            {`Effective Pause Date will be: ${getFormattedDate(pauseEffectiveDate)}`}
          </TextView>
        </>
      ) : null}
      <Accordion title="Points to Note">
        <View style={styles.notes}>
          {PAUSE_SIP_NOTES.map((note, index) => (
            <TextView color={Color.Text2} key={note} type={TextType.Tag3}>
              {`${index + 1}. ${note}`}
            </TextView>
          ))}
        </View>
      </Accordion>
      <View style={[styles.hint, { backgroundColor: theme[Color.SuccessBG] }]}>
        <Icon name="bulb-02" size={30} type="success" />
        <TextView color={Color.Success} style={styles.hintText} type={TextType.Tag2}>
          SIP investments work the best when invested for the long term!
        </TextView>
      </View>
    </ConfirmSheet>
  );
}
