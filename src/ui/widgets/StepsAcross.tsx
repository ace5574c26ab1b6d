import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface StepsAcrossProps {
  /** Up to four short names, or the number of steps if there are more. */
  steps: readonly string[] | number;
  /** Index of the current step; equal to the number of steps once all are done. */
  current: number;
}

const SIGN = 24;

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center', gap: DIMENS.smallMargin },
  sign: {
    width: SIGN,
    height: SIGN,
    borderRadius: SIGN / 2,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // From the previous circle to this one, with a small gap at both ends.
  line: {
    position: 'absolute',
    top: SIGN / 2 - 1,
    right: '50%',
    width: '100%',
    height: 2,
    paddingHorizontal: SIGN / 2 + 4,
  },
  filled: { flex: 1 },
  name: { textAlign: 'center' },
  bars: { flexDirection: 'row', gap: DIMENS.smallMargin, marginBottom: DIMENS.mediumMargin },
  bar: { flex: 1, height: 4, borderRadius: 2 },
});

function Named({ names, current }: { names: readonly string[]; current: number }) {
  const theme = useTheme();
  return (
    <View role="list" style={styles.row}>
      {names.map((name, index) => {
        const isDone = index < current;
        const isNow = index === current;
        const color = isDone ? Color.Success : isNow ? Color.Primary : Color.Border2;
        return (
          <View
            accessibilityLabel={`${name}, ${isDone ? 'done' : isNow ? 'under way' : 'to come'}`}
            accessible
            key={name}
            role="listitem"
            style={styles.step}
          >
            {index > 0 ? (
              <View style={styles.line}>
                <View
                  style={[styles.filled, { backgroundColor: theme[index <= current ? Color.Success : Color.Border2] }]}
                />
              </View>
            ) : null}
            <View style={[styles.sign, { borderColor: theme[color] }, isDone && { backgroundColor: theme[color] }]}>
              {isDone ? (
                <Icon color={Color.ContrastText} name="check" size={16} />
              ) : (
                <TextView color={isNow ? Color.Primary : Color.Text4} type={TextType.SuperSmall}>
                  {index + 1}
                </TextView>
              )}
            </View>
            <TextView color={isNow ? Color.Text1 : Color.Text3} style={styles.name} type={TextType.Tag}>
              {name}
            </TextView>
          </View>
        );
      })}
    </View>
  );
}

/** The user's progress through a form: named steps side by side, or "Step 2 of 5". */
export function StepsAcross({ steps, current }: StepsAcrossProps) {
  const theme = useTheme();
  if (typeof steps !== 'number') return <Named current={current} names={steps} />;
  return (
    <View>
      <View aria-hidden style={styles.bars}>
        {Array.from({ length: steps }, (_, index) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: the bars never change places
            key={index}
            style={[styles.bar, { backgroundColor: theme[index <= current ? Color.Primary : Color.Border1] }]}
          />
        ))}
      </View>
      <TextView color={Color.Text3} type={TextType.Tag}>{`Step ${Math.min(current + 1, steps)} of ${steps}`}</TextView>
    </View>
  );
}
