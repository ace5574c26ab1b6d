import { StyleSheet, View } from 'react-native';
import { usePollWhile } from '@/api/onReturn';
import { Color } from '@/names/colors';
import { SimplifiedSipSwitchStatus } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { figureText, NO_FIGURE } from '@/services/rupeeFormat';
import { Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from '@/ui/widgets/Amount';
import { Fact, Worth } from '../holdings/FolioCard';
import { Xirr } from '../Xirr';
import { isSwitching, type SipDetails, switchNote } from './sipRules';

const EXACT = { decimals: { upTo: 2 } } as const;

const styles = StyleSheet.create({
  section: { gap: DIMENS.largeMargin },
  facts: { flexDirection: 'row', gap: DIMENS.margin },
  column: { flex: 1, gap: DIMENS.margin },
  // Partly covered by the card above it.
  switching: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.mediumMargin,
    minHeight: DIMENS.actionableHeight + DIMENS.radius12,
    marginTop: -DIMENS.radius12,
    paddingTop: DIMENS.radius12,
    paddingHorizontal: DIMENS.padding,
    borderBottomLeftRadius: DIMENS.radius12,
    borderBottomRightRadius: DIMENS.radius12,
    zIndex: -1,
  },
  text: { flex: 1 },
});

interface SipWorthProps {
  /** Missing while nothing is known of the SIP. */
  sip?: Partial<SipDetails>;
  /** Until then, placeholders take the place of the figures. */
  isLoaded: boolean;
  onSwitchPress?: () => void;
}

/** The current value of what was invested by a SIP. */
export function SipWorth({ sip = {}, isLoaded, onSwitchPress }: SipWorthProps) {
  const theme = useTheme();
  usePollWhile(sip.simplifiedSipSwitchStatus === SimplifiedSipSwitchStatus.PROCESSING);
  const { currentUnits, validInstalments } = sip;
  const info = {
    currentAmount: sip.currentAmount,
    investedAmount: sip.investedAmount,
    oneDayReturnAmount: sip.returnMap?.RETURN_ONE_DAY,
    oneDayReturnPercentage: sip.percentReturnMap?.RETURN_ONE_DAY,
    totalReturnAmount: sip.returnValue,
    totalReturnPercentage: sip.returnPercentage,
  };
  return (
    <View style={styles.section}>
      <View>
        <Worth info={isLoaded ? info : undefined} />
        {isSwitching(sip.simplifiedSipSwitchStatus) ? (
          <Touchable onPress={onSwitchPress} style={[styles.switching, { backgroundColor: theme[Color.BG27] }]}>
            <Icon name="switch" size={18} type="active" />
            <TextView color={Color.Primary} style={styles.text} type={TextType.Tag2}>
              {switchNote(sip.simplifiedSipSwitchStatus)}
            </TextView>
            <Icon name="chevron-right" type="active" />
          </Touchable>
        ) : null}
      </View>
      <View style={styles.facts}>
        <View style={styles.column}>
          <Fact isLoading={!isLoaded} label="Current NAV">
            <Amount {...EXACT} value={sip.currentNav} />
          </Fact>
          <Fact isLoading={!isLoaded} label="Total Units">
            <TextView type={TextType.Action}>
              {typeof currentUnits === 'number' ? figureText(currentUnits, EXACT) : NO_FIGURE}
            </TextView>
          </Fact>
          <Fact isLoading={!isLoaded} label="SIP Start Date">
            <TextView type={TextType.Action}>{getFormattedDate(sip.sipStartDate)}</TextView>
          </Fact>
        </View>
        <Divider isVertical />
        <View style={styles.column}>
          <Fact isLoading={!isLoaded} label="XIRR">
            <Xirr value={sip.xirr} />
          </Fact>
          <Fact isLoading={!isLoaded} label="Avg NAV">
            <Amount {...EXACT} value={sip.avgBuyingNav} />
          </Fact>
          <Fact isLoading={!isLoaded} label="Installments till date">
            <TextView type={TextType.Action}>{String(validInstalments ?? NO_FIGURE)}</TextView>
          </Fact>
        </View>
      </View>
    </View>
  );
}
