import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { RadioRow, RadioRows } from '@/ui/widgets/RadioRow';
import { SIP_FILTER_LABELS, SIP_FILTERS, type SipFilter } from './sipRules';

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  point: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  text: { flex: 1 },
  button: { margin: 0 },
});

interface FilterSheetProps {
  open: boolean;
  chosen: SipFilter;
  /** Whether a status can be selected. */
  isOffered: (filter: SipFilter) => boolean;
  onChoose: (filter: SipFilter) => void;
  onClose: () => void;
}

export const SipFilterSheet = ({ open, chosen, isOffered, onChoose, onClose }: FilterSheetProps) => (
  <BottomSheet onClose={onClose} open={open} updatesWhileClosing trackingData={{ extraInfo: { label: 'Filter By' } }}>
    <View style={styles.sheet}>
      <BottomSheetHeader
        extraTrackingInfo={{ header: 'Filter By' }}
        onClose={onClose}
        text="Filter by"
        textType={TextType.Headline4}
      />
      <RadioRows>
        {SIP_FILTERS.map((filter) => (
          <RadioRow
            disabled={!isOffered(filter)}
            isChosen={filter === chosen}
            key={filter}
            label={SIP_FILTER_LABELS[filter]}
            onPress={() => onChoose(filter)}
          />
        ))}
      </RadioRows>
    </View>
  </BottomSheet>
);

const SIP_INFOS = [
  'SIP is one of the easiest ways to invest in the mutual funds on a monthly basis',
  'You can ride the volatility of the market with SIP investments and get higher returns in the long term',
  'You can choose a preferred amount and a monthly transaction date',
  'There are no extra charges for SIP',
];

/** Explains what a SIP is. */
export const SipInfoSheet = ({ open, onClose }: { open: boolean; onClose: () => void }) => (
  <BottomSheet onClose={onClose} open={open} trackingData={{ extraInfo: { label: 'SIP' } }}>
    <View style={styles.sheet}>
      <BottomSheetHeader
        extraTrackingInfo={{ header: 'SIP' }}
        onClose={onClose}
        text="SIP (Systematic Investment Plan)"
        textType={TextType.Headline4}
      />
      {SIP_INFOS.map((info) => (
        <View key={info} style={styles.point}>
          <TextView color={Color.Text3} type={TextType.Body}>
            •
          </TextView>
          <TextView color={Color.Text3} style={styles.text} type={TextType.Body}>
            {info}
          </TextView>
        </View>
      ))}
      <Button label="Got it" onPress={onClose} style={styles.button} trackingData={{ extraInfo: { header: 'SIP' } }} />
    </View>
  </BottomSheet>
);
