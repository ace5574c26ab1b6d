import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface Props {
  label: string;
  answers: readonly string[];
  chosen: string;
  /** Called at each press, also for the answer that is already chosen. */
  onChoose: (answer: string) => void;
  error?: string;
  /** Added to the report of each press. */
  extraInfo?: object;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: DIMENS.mediumMargin },
  label: { flexGrow: 1 },
  answers: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  answer: {
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: DIMENS.smallFieldPadding,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
});

/** A short question about the user, with all answers visible. */
export function ChipQuestion({ label, answers, chosen, onChoose, error, extraInfo }: Props) {
  const theme = useTheme();
  return (
    <View accessibilityLabel={label} accessibilityRole="radiogroup">
      <View style={styles.row}>
        <TextView style={styles.label} type={TextType.Body}>
          {label}
        </TextView>
        <View style={styles.answers}>
          {answers.map((answer) => {
            const isChosen = answer === chosen;
            return (
              <Touchable
                accessibilityLabel={answer}
                accessibilityRole="radio"
                aria-checked={isChosen}
                hitSlop={4}
                key={answer}
                onPress={() => onChoose(answer)}
                style={[
                  styles.answer,
                  { backgroundColor: theme[Color.BG5], borderColor: theme[isChosen ? Color.Primary : Color.Border1] },
                ]}
                trackingData={{
                  eventName: EVENT_SELECTOR_CLICKED,
                  extraInfo: { header: label, label: answer, ...extraInfo },
                }}
              >
                <TextView
                  color={isChosen ? Color.CtaText2 : Color.Text3}
                  type={isChosen ? TextType.Action : TextType.Body}
                >
                  {answer}
                </TextView>
              </Touchable>
            );
          })}
        </View>
      </View>
      {error ? (
        <TextView accessibilityLiveRegion="polite" color={Color.Error} type={TextType.Body3}>
          {error}
        </TextView>
      ) : null}
    </View>
  );
}
