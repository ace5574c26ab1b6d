import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useToday } from '@/app/navigation/useToday';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { NumberFormatUtils } from '@/services/numberFormat';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Button, CheckBox, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { GradientV2 } from '@/ui/widgets/GradientV2';
import { Page } from '@/ui/widgets/Page';

export interface RedemptionFeedbackParams {
  /** Rupees that reach the bank, after the exit load. */
  amount: string | number;
  fundName?: string;
  productId?: string | number;
  /** In milliseconds. The user may still read this page days later. */
  placedAt?: number;
}

const REASONS = [
  'I took out my gains',
  'I need money for expenses',
  'Worried about market volatility',
  'Not happy about the fund performance',
  'Investing funds someplace else',
  'Others',
];

const styles = StyleSheet.create({
  head: { alignItems: 'center', padding: DIMENS.largePadding, gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
  title: { textAlign: 'center', marginTop: DIMENS.margin, fontSize: 20 },
  reasons: { paddingHorizontal: DIMENS.padding },
  question: { fontSize: 16, marginVertical: DIMENS.mediumMargin },
});

function Credit({ amount, placedAt }: Pick<RedemptionFeedbackParams, 'amount' | 'placedAt'>) {
  const isKnown = Number(amount) > 0;
  const [openedAt] = useState(() => Date.now());
  const placedOn = getFormattedDate(new Date(placedAt ?? openedAt));
  const since = placedOn === getFormattedDate(useToday()) ? '' : ` of ${placedOn}`;
  const term = `within 5 business days${since}`;
  return (
    <TextView color={Color.Text2} style={styles.centred} type={TextType.Body}>
      {isKnown ? (
        <TextView type={TextType.Action}>{`₹ ${NumberFormatUtils.formatRupee(String(amount))} (approx.) `}</TextView>
      ) : (
        `Amount will be credited in your bank account ${term}`
      )}
      {isKnown ? `to be credited in your bank account ${term}` : null}
    </TextView>
  );
}

/** Shown after a redemption: says when the money arrives, and asks for the reason. */
export default function RedemptionSuccess() {
  const theme = useTheme();
  const navigation = useNavigation();
  const { amount, placedAt } = useParams<'REDEMPTIONV2_FEEDBACK_ROUTE'>();
  /** In the order in which they were selected. */
  const [chosen, setChosen] = useState<readonly string[]>([]);
  const toggle = (reason: string) =>
    setChosen((before) => (before.includes(reason) ? before.filter((one) => one !== reason) : [...before, reason]));
  return (
    <Page style={{ borderTopColor: theme[Color.SuccessBG] }}>
      <ScrollView>
        <GradientV2 colors={[theme[Color.SuccessBG], theme[Color.BG]]} style={styles.head}>
          <Drawing name="mandate-set-up" width={160} />
          <TextView accessibilityRole="header" style={styles.title} type={TextType.H3}>
            Redemption order placed
          </TextView>
          <Credit amount={amount} placedAt={placedAt} />
        </GradientV2>
        <View style={styles.reasons}>
          <TextView style={styles.question} type={TextType.Headline4}>
            Please specify the reason for redemption
          </TextView>
          {REASONS.map((reason) => (
            <CheckBox
              key={reason}
              label={reason}
              onValueChange={() => toggle(reason)}
              trackingData={{ extraInfo: { label: reason } }}
              type={2}
              value={chosen.includes(reason)}
            />
          ))}
        </View>
      </ScrollView>
      <FootBar>
        <Button
          label="Done"
          onPress={() =>
            leaveFlow(navigation, [], RouteNames.MAIN_ROUTE, {
              path: 'Orders',
              refreshData: true,
            })
          }
          style={{ margin: 0 }}
          trackingData={{ extraInfo: { reasonForRedemption: chosen } }}
        />
      </FootBar>
    </Page>
  );
}
