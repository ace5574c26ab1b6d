import { StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { Input, RadioButton, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

const styles = StyleSheet.create({
  question: { marginTop: DIMENS.margin, marginBottom: DIMENS.mediumMargin },
  field: { marginBottom: DIMENS.margin },
  list: { marginBottom: DIMENS.mediumMargin },
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: DIMENS.largeMargin },
});

export const Question = ({ text }: { text: string }) => (
  <TextView style={styles.question} type={TextType.Headline4}>
    {text}
  </TextView>
);

interface ChoiceListProps<Key extends string> {
  options: readonly { key: Key; label: string }[];
  chosen: Key | undefined;
  /** Called with undefined if the user taps the chosen answer again. */
  onChoose: (key: Key | undefined) => void;
  isRow?: boolean;
}

export const ChoiceList = <Key extends string>({ options, chosen, onChoose, isRow }: ChoiceListProps<Key>) => (
  <View accessibilityRole="radiogroup" style={isRow ? styles.row : styles.list}>
    {options.map(({ key, label }) => (
      <RadioButton
        key={key}
        label={label}
        onValueChange={(isChosen) => onChoose(isChosen ? key : undefined)}
        value={key === chosen}
      />
    ))}
  </View>
);

interface NumberFieldProps {
  label: string;
  value: number;
  onChange: (value: number) => void;
}

/** Age in years; 0 while the field is empty. */
export const AgeField = ({ label, value, onChange }: NumberFieldProps) => (
  <View style={styles.field}>
    <Input
      holds="digits"
      label={label}
      onChangeText={(text) => onChange(Number(text))}
      value={value > 0 ? String(value) : ''}
    />
  </View>
);

/**
 * Formats the amount while the user types, as "₹1,50,000". 0 is only a placeholder: with a 0 in the field, a digit
 * typed before it would give ten times the amount.
 */
export const RupeeField = ({ label, value, onChange }: NumberFieldProps) => (
  <View style={styles.field}>
    <Input
      holds="rupees"
      label={label}
      onChangeText={(text) => onChange(Number(text))}
      placeholder="₹0"
      showPlaceholder
      value={value > 0 ? `₹${value}` : ''}
    />
  </View>
);
