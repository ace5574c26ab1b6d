import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_DROP_DOWN } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

export interface FaqQuestion {
  question: string;
  answer: string;
}

interface FAQItemProps extends FaqQuestion {
  /** For analytics. */
  category?: string;
  onToggle?: () => void;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56, gap: DIMENS.marginMedium },
  question: { flex: 1 },
  answer: { paddingBottom: DIMENS.margin },
});

/** A question that expands to show its answer. */
export function FAQItem({ question, answer, category, onToggle }: FAQItemProps) {
  const [isOpen, setOpen] = useState(false);
  const toggle = () => {
    recordEvent({ eventName: EVENT_DROP_DOWN, extraInfo: { label: question, value: !isOpen, header: category } });
    setOpen(!isOpen);
    onToggle?.();
  };
  return (
    <View>
      <Touchable aria-expanded={isOpen} onPress={toggle} style={styles.row}>
        <TextView style={styles.question} type={TextType.Action}>
          {question}
        </TextView>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
      </Touchable>
      {isOpen ? (
        <TextView color={Color.Text3} style={styles.answer} type={TextType.Body}>
          {answer}
        </TextView>
      ) : null}
      <Divider />
    </View>
  );
}
