import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_FOCUS_CHANGED, EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { TextView, Touchable } from '@/ui/kit';
import { TextEntry } from '@/ui/kit/TextEntry';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { amountProblem } from './modifyRules';
import { modeOf, type PackFund } from './PacksFlowInvestmentDetailsScreenUtils';

interface Props {
  fund: PackFund;
  isSipSelected: boolean;
  onAmount: (amount: number) => void;
  /** No error is shown while an amount is being typed. */
  onFocus: (isFocused: boolean) => void;
  onReplace: () => void;
}

const LOGO = 24;
/** The field has room for this many digits. */
const MOST_DIGITS = 7;

const styles = StyleSheet.create({
  row: { gap: DIMENS.mediumMargin, paddingVertical: DIMENS.margin },
  line: { flexDirection: 'row', gap: DIMENS.margin },
  name: { flex: 1 },
  input: {
    ...TEXT_STYLE.ACTION,
    width: 106,
    height: 44,
    paddingHorizontal: DIMENS.mediumPadding,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius4,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  below: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: DIMENS.margin,
    paddingLeft: LOGO + DIMENS.margin,
  },
  problem: { flex: 1, textAlign: 'right' },
});

/** The amount of one fund in the pack, which the user can change. */
export function FundAmountRow({ fund, isSipSelected, onAmount, onFocus, onReplace }: Props) {
  const theme = useTheme();
  const [isFocused, setFocused] = useState(false);
  const { productId, name, imageUrl } = fund;
  const called = name || 'this fund';
  const amount = fund[modeOf(isSipSelected)].adjustedAmount ?? 0;
  const problem = amountProblem(fund, isSipSelected);
  const focus = (next: boolean) => {
    const extraInfo = { label: 'Investement Value', state: next ? 1 : 0, fundId: productId };
    recordPress({ eventName: EVENT_FOCUS_CHANGED, extraInfo });
    setFocused(next);
    onFocus(next);
  };
  const border = isFocused ? theme[Color.Border13] : problem?.isMarked ? theme[Color.Error] : 'transparent';
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <FundLogo borderRadius={2} name={name} path={imageUrl} size={LOGO} />
        <TextView ellipsizeMode="tail" numberOfLines={2} style={styles.name} type={TextType.Body}>
          {name}
        </TextView>
        <TextEntry
          accessibilityLabel={`Amount for ${called}`}
          holds="rupees"
          maxLength={MOST_DIGITS}
          onBlur={() => focus(false)}
          onChangeText={(text) => onAmount(Number(text))}
          onFocus={() => focus(true)}
          selectTextOnFocus
          style={[
            styles.input,
            { color: theme[Color.Text1], borderColor: border },
            { backgroundColor: theme[isFocused ? Color.BG : Color.BG15] },
          ]}
          value={`₹ ${amount || ''}`}
        />
      </View>
      <View style={styles.below}>
        <Touchable
          accessibilityLabel={`Replace ${called}`}
          hitSlop={12}
          onPress={onReplace}
          trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Replace', fundId: productId } }}
        >
          <TextView color={Color.CtaText2} type={TextType.Action}>
            Replace
          </TextView>
        </Touchable>
        {problem && !isFocused ? (
          <TextView accessibilityLiveRegion="polite" color={Color.Error} style={styles.problem} type={TextType.Tag}>
            {problem.message}
          </TextView>
        ) : null}
      </View>
    </View>
  );
}
