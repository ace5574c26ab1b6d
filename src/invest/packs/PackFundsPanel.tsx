import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { NO_FIGURE, rupees } from '@/services/rupeeFormat';
import { Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { getReturnsLabel, getRiskLabel, modeOf, type PackFund } from './PacksFlowInvestmentDetailsScreenUtils';
import { amountOf, type PackChoice } from './packChoice';

interface Props {
  choice: PackChoice;
  onModify: () => void;
  onSeeChanges: () => void;
}

const styles = StyleSheet.create({
  panel: { flexGrow: 1, gap: DIMENS.margin, padding: DIMENS.padding },
  head: { flexDirection: 'row', justifyContent: 'space-between' },
  fund: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  name: { flex: 1 },
  amount: { alignItems: 'flex-end', width: '30%' },
  notice: {
    flexDirection: 'row',
    gap: DIMENS.marginMedium,
    padding: DIMENS.paddingMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  text: { flex: 1, gap: DIMENS.smallMargin },
  facts: { flexDirection: 'row' },
  fact: { flex: 1, alignItems: 'center', gap: DIMENS.smallMargin },
});

const UNCHANGED = 'Modifying the default distribution may cause changes in the returns and risk factor of the pack';
const CHANGED = 'You have modified the default distribution, it may affect the returns and risk factor of the pack';
const SEE = 'See What’s Changed';

function FundRow({ fund, isSipSelected, whole }: { fund: PackFund; isSipSelected: boolean; whole: number }) {
  const amount = fund[modeOf(isSipSelected)].adjustedAmount ?? 0;
  const share = amount > 0 && whole > 0 ? (amount / whole) * 100 : 0;
  return (
    <View style={styles.fund}>
      <FundLogo name={fund.name} path={fund.imageUrl} size={24} />
      <TextView style={styles.name} type={TextType.Subtitle3}>
        {fund.name}
      </TextView>
      <View style={styles.amount}>
        <TextView type={TextType.Action}>{rupees(amount)}</TextView>
        <TextView color={Color.Text3} type={TextType.Label4}>
          {`${share.toFixed(1)}%`}
        </TextView>
      </View>
    </View>
  );
}

function Notice({ isModified, onSeeChanges }: { isModified: boolean; onSeeChanges: () => void }) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel={isModified ? SEE : undefined}
      accessibilityRole={isModified ? 'button' : 'none'}
      disabled={!isModified}
      onPress={onSeeChanges}
      style={[styles.notice, { backgroundColor: theme[Color.BG5], borderColor: theme[Color.Border1] }]}
      trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: SEE } }}
    >
      <Icon name="error" size={20} />
      <View style={styles.text}>
        <TextView color={Color.Text2} type={TextType.Body3}>
          {isModified ? CHANGED : UNCHANGED}
        </TextView>
        {isModified ? (
          <TextView color={Color.CtaText2} type={TextType.Action}>
            {SEE}
          </TextView>
        ) : null}
      </View>
    </Touchable>
  );
}

const Fact = ({ label, value }: { label: string; value: string | null | undefined }) => (
  <View style={styles.fact}>
    <TextView color={Color.Text3} type={TextType.Body}>
      {label}
    </TextView>
    <TextView type={TextType.Headline4}>{value ?? NO_FIGURE}</TextView>
  </View>
);

/** The amount of each fund, and the resulting return and risk of the pack. */
export function PackFundsPanel({ choice, onModify, onSeeChanges }: Props) {
  const theme = useTheme();
  const { packInfo, funds, isSipSelected, isModified } = choice;
  const whole = amountOf(choice);
  const returns = getReturnsLabel(isSipSelected, funds);
  return (
    <View style={[styles.panel, { backgroundColor: theme[Color.BG2] }]}>
      <View style={styles.head}>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          Fund Distribution
        </TextView>
        <Touchable
          hitSlop={12}
          onPress={onModify}
          trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Modify' } }}
        >
          <TextView color={Color.CtaText2} type={TextType.Action}>
            Modify
          </TextView>
        </Touchable>
      </View>
      {funds.map((fund) => (
        <FundRow fund={fund} isSipSelected={isSipSelected} key={fund.productId} whole={whole} />
      ))}
      <Notice isModified={isModified[modeOf(isSipSelected)]} onSeeChanges={onSeeChanges} />
      <View style={styles.facts}>
        <Fact label="Returns" value={returns === null ? null : `${returns - 2}-${returns + 2}%`} />
        <Divider isVertical />
        <Fact label="Risk" value={getRiskLabel(packInfo, funds, whole, isSipSelected)} />
      </View>
    </View>
  );
}
