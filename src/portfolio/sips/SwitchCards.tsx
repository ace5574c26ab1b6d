import { StyleSheet, View } from 'react-native';
import { usePollWhile } from '@/api/onReturn';
import { Color } from '@/names/colors';
import type { SimplifiedSipSwitchStatus } from '@/names/schemaEnums';
import { Standing } from '@/names/standing';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { Card, Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { StepsDown } from '@/ui/widgets/StepsDown';
import type { SipSwitchStatusQuery } from './documents.generated';
import { dayText } from './SipSchedule';
import { standingOfSwitch } from './switchRules';

export type SwitchStatus = NonNullable<SipSwitchStatusQuery['sipSwitchStatus']>;

interface SwitchedFunds {
  fromProductName?: string | null;
  toProductName?: string | null;
  sipAmount?: number | null;
  /** Day of the month. */
  sipDate?: number | null;
}

const styles = StyleSheet.create({
  terms: { flexDirection: 'row', alignItems: 'center', padding: DIMENS.paddingMedium, gap: DIMENS.margin },
  funds: { padding: DIMENS.padding },
  clipped: { overflow: 'hidden' },
  summary: { borderRadius: DIMENS.radius12, padding: DIMENS.smallPadding },
  inner: { borderRadius: DIMENS.radius8, padding: DIMENS.paddingMedium },
  line: { textAlign: 'center', padding: DIMENS.mediumPadding },
});

const DASHES = [3, 2] as const;

/** The old and the new fund of a switch, with the terms of the SIP. */
export function SwitchInfoCard({ amountAdjusted, ...funds }: SwitchedFunds & { amountAdjusted: boolean }) {
  const theme = useTheme();
  const { fromProductName, toProductName, sipAmount, sipDate } = funds;
  const step = (icon: string, title: string, name: string | null | undefined) => ({
    icon,
    title,
    color: Color.Success,
    titleType: TextType.Tag,
    children: <TextView type={TextType.Action}>{name}</TextView>,
  });
  return (
    <Card padding={0} style={styles.clipped}>
      <View style={[styles.terms, { backgroundColor: theme[Color.BG2] }]}>
        <TextView color={Color.Text2} type={TextType.Tag}>
          {'SIP Amount: '}
          <TextView type={TextType.Action}>{rupees(sipAmount)}</TextView>
          {amountAdjusted ? ' (min.)' : ''}
        </TextView>
        {sipDate ? (
          <>
            <Divider isVertical />
            <TextView color={Color.Text2} type={TextType.Tag}>
              {'SIP Date: '}
              <TextView type={TextType.Action}>{dayText(String(sipDate))}</TextView>
            </TextView>
          </>
        ) : null}
      </View>
      <View style={styles.funds}>
        <StepsDown
          iconSize={16}
          line={{ color: Color.Success, width: 1, dashes: DASHES }}
          steps={[
            step('radiobox-blank', 'Switching from', fromProductName),
            step('radiobox-selected_01', 'Switching to:', toProductName),
          ]}
        />
      </View>
    </Card>
  );
}

export function SwitchSummaryCard({ fromProductName, toProductName, sipAmount, sipDate }: SwitchedFunds) {
  const theme = useTheme();
  const step = { color: Color.Primary, titleColor: Color.Text1 };
  return (
    <View style={[styles.summary, { backgroundColor: theme[Color.BG27] }]}>
      <View style={[styles.inner, { backgroundColor: theme[Color.BG3] }]}>
        <StepsDown
          iconSize={16}
          line={{ color: Color.Primary, width: 1 }}
          steps={[
            { ...step, icon: 'radiobox-blank', title: fromProductName ?? '', titleType: TextType.Tag3 },
            { ...step, icon: 'radiobox-selected_01', title: toProductName ?? '', titleType: TextType.Tag2 },
          ]}
        />
      </View>
      <TextView color={Color.Text3} style={styles.line} type={TextType.Tag}>
        {`SIP Amount: ${rupees(sipAmount)}  |  SIP Date: ${dayText(String(sipDate))}`}
      </TextView>
    </View>
  );
}

function stepOf(status: SimplifiedSipSwitchStatus | null | undefined, title: string | null | undefined) {
  const standing = standingOfSwitch(status);
  return {
    icon: standing.icon,
    color: standing.color,
    title: title ?? '',
    titleColor: standing === Standing.failed ? Color.Error : Color.Text1,
    titleType: TextType.Headline4,
  };
}

/** The two parts of a switch: the regular SIP stops, and the direct one starts. */
export function SwitchTrackerCard(status: SwitchStatus) {
  usePollWhile(standingOfSwitch(status.finalStatus) === Standing.underWay);
  return (
    <Card padding={DIMENS.padding}>
      <StepsDown
        line={{ color: Color.Border3, width: 1, dashes: DASHES }}
        steps={[
          { ...stepOf(status.regularSipSwitchStatus, status.regularSipHeading), text: status.regularSipDescription },
          {
            ...stepOf(status.directSipSwitchStatus, status.directSipHeading),
            text: status.directSipDescription,
            children:
              status.finalStatus === 'SUCCESS' ? (
                <TextView type={TextType.Subtitle2}>Your switch request from Regular to Direct is successful.</TextView>
              ) : null,
          },
        ]}
      />
    </Card>
  );
}
