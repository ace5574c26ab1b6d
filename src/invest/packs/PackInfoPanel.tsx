import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_SELECTOR_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { recordPress } from '@/services/analytics';
import { NumberFormatUtils } from '@/services/numberFormat';
import { Icon, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { PillRow } from '@/ui/widgets/PillRow';
import { Chip } from '@/ui/widgets/QuickAddChip';
import { NumericSelector } from '../form/NumericSelector';
import { modeOf, QUICK_STEP } from './PacksFlowInvestmentDetailsScreenUtils';
import { amountOf, type PackChoice } from './packChoice';

interface Props {
  choice: PackChoice;
  description: string;
  isError: boolean;
  onMode: (isSipSelected: boolean) => void;
  onAmount: (amount: number) => void;
  onDay: (day: number) => void;
  onFocus: (isFocused: boolean) => void;
}

/** "99,99,999" is far above any limit. */
const MOST_DIGITS = 7;
const MODES = [
  { label: 'One time', isSip: false, reported: 'One Time' },
  { label: 'Monthly SIP', isSip: true, reported: 'Monthly SIP' },
];

const SIP_ONLY = 'This pack takes monthly SIPs only';
const ONE_TIME_ONLY = 'This pack takes one-time investments only';

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: DIMENS.margin, padding: DIMENS.padding, paddingBottom: DIMENS.largePadding },
  logos: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  description: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.smallMargin, marginTop: -DIMENS.mediumMargin },
  steps: { flexDirection: 'row', gap: DIMENS.marginMedium },
  centred: { textAlign: 'center' },
  day: { alignSelf: 'stretch' },
  days: { marginBottom: 0 },
});

/** The pack, its amount and, for a SIP, the day of the month. */
export function PackInfoPanel({ choice, description, isError, onMode, onAmount, onDay, onFocus }: Props) {
  const { packInfo, funds, isSipSelected, sipDay } = choice;
  const amount = amountOf(choice);
  const days = packInfo.allowedSipDates;
  const add = (more: number) => {
    recordPress({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: more } });
    onAmount(amount + more);
  };
  return (
    <View style={styles.panel}>
      <TextView style={styles.centred} type={TextType.Action}>
        {packInfo.packName}
      </TextView>
      <View style={styles.logos}>
        {funds.map(({ productId, name, imageUrl }) => (
          <FundLogo borderRadius={16} key={productId} name={name} path={imageUrl} size={32} />
        ))}
      </View>
      <PillRow
        onPress={(place) => {
          const isSip = MODES[place]?.isSip ?? false;
          if (packInfo[modeOf(isSip)].enabled) onMode(isSip);
          else toast.show({ text: isSip ? ONE_TIME_ONLY : SIP_ONLY, duration: 3000 });
        }}
        pills={MODES.map(({ label, isSip, reported }) => ({
          label,
          isSelected: isSip === isSipSelected,
          isPale: !packInfo[modeOf(isSip)].enabled,
          trackingData: { eventName: EVENT_SELECTOR_CLICKED, extraInfo: { label: reported } },
        }))}
      />
      <AutoGrowInput
        accessibilityLabel="Investment amount"
        alignCursor="left"
        holds="rupees"
        kind={modeOf(isSipSelected)}
        maxLength={MOST_DIGITS}
        onBlur={() => onFocus(false)}
        onChangeText={(text) => onAmount(Number(text))}
        onFocus={() => onFocus(true)}
        placeholder="0.00"
        textType={TextType.Headline2}
        trackingData={{ extraInfo: { label: 'Investement Value' } }}
        value={`₹ ${amount}`}
      />
      <LiveRegion style={styles.description}>
        {isError ? <Icon name="error" size={12} type="error" /> : null}
        <TextView color={isError ? Color.Error : Color.Text3} type={TextType.Tag}>
          {description}
        </TextView>
      </LiveRegion>
      <View style={styles.steps}>
        {[QUICK_STEP, 2 * QUICK_STEP, 4 * QUICK_STEP].map((more) => (
          <Chip
            key={more}
            label={`+${NumberFormatUtils.convertAmountToIndianFormat(more)}`}
            onPress={() => add(more)}
          />
        ))}
      </View>
      {isSipSelected ? (
        <View style={styles.day}>
          <TextView style={styles.centred} type={TextType.Body}>
            Choose monthly investment date
          </TextView>
          <NumericSelector
            isPress
            onOptionSelected={(place) => onDay(days[place] ?? sipDay)}
            options={days}
            selectedIndex={days.indexOf(sipDay)}
            style={styles.days}
          />
        </View>
      ) : null}
    </View>
  );
}
