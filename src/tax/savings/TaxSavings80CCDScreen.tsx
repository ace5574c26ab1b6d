import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Container, Divider, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { ExpertHeading } from './AdviceCard';
import { Dots } from './Dots';
import { Checked, FiguresStrip, LearnMore, SavingsFrame, SavingsTags } from './SavingsCard';

const STEPS = [
  [
    'Step 1: Utilise 80C and 80D',
    'Ensure you utilise 100% limit under 80C and 80D. Use 80CCD(1B) for rest of taxable income',
  ],
  [
    'Step 2: Invest under 80CCD(1B)',
    'Invest rest of taxable income (upto ₹50,000) in National Pension Scheme Tier I account',
  ],
] as const;

const styles = StyleSheet.create({ page: { paddingVertical: DIMENS.margin, gap: DIMENS.margin } });

/** The pension scheme, for income beyond the limits of 80C and 80D. */
export default function TaxSavings80CCDScreen() {
  return (
    <Container paddingVertical={0}>
      <AppStatusBar />
      <ScrollView contentContainerStyle={styles.page}>
        <View>
          <TextView accessibilityRole="header" type={TextType.Headline3}>
            Reduce upto ₹50,000 from your taxable income
          </TextView>
          <Dots lines={['Ideal for individuals with income > ₹ 10 Lakh', 'Best tax saving pension scheme by govt.']} />
        </View>
        <SavingsFrame>
          <ExpertHeading title="Recommendations by our experts" />
          <Divider />
          {STEPS.map(([title, text]) => (
            <View key={title}>
              <TextView type={TextType.Headline4}>{title}</TextView>
              <TextView color={Color.Text3} type={TextType.Body}>
                {text}
              </TextView>
            </View>
          ))}
        </SavingsFrame>
        <SavingsFrame>
          <TextView type={TextType.Headline4}>National Pension Scheme Tier I</TextView>
          <TextView color={Color.Success} type={TextType.Action}>
            Invest upto ₹50,000
          </TextView>
          <SavingsTags tags={['Retirement Corpus', 'Medium effort']} />
          <Divider />
          <Checked
            lines={[
              'Pension Plan to prepare for retirement',
              'Withdraw upto 60% funds, tax-free at age 60',
              'Get regular income on 40% funds after retirement',
            ]}
          />
          <FiguresStrip lockIn="Age 60" returnValue="8-13%" risk="Moderate" />
          <Divider />
          <TextView type={TextType.Headline4}>How does NPS work?</TextView>
          <TextView color={Color.Text3} type={TextType.Body}>
            A step by step explanation about how to do tax savings through NPS.
          </TextView>
          <LearnMore screenName="Vontra_NPS" title="How does NPS works?" />
        </SavingsFrame>
      </ScrollView>
    </Container>
  );
}
