import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

interface Question {
  question?: string | null;
  answer?: string | null;
}

export interface Questions {
  title?: string | null;
  faqs?: readonly (Question | null)[] | null;
}

const styles = StyleSheet.create({
  title: { marginBottom: DIMENS.margin },
  item: { borderWidth: 2, borderColor: '#EBEBEC', borderRadius: DIMENS.radius12, marginBottom: DIMENS.marginLarge },
  question: { flexDirection: 'row', alignItems: 'center', paddingRight: DIMENS.padding },
  words: { flex: 1, padding: DIMENS.padding },
  answer: { paddingHorizontal: DIMENS.padding, paddingBottom: DIMENS.padding },
});

/** One question. `style` changes its box. */
export function FAQListItem({ qa, style }: { qa: Question; style?: StyleProp<ViewStyle> }) {
  const [isOpen, setOpen] = useState(false);
  const toggle = () => {
    const extraInfo = { label: isOpen ? '-' : '+', header: 'FAQs', subHeader: qa.question };
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo });
    setOpen(!isOpen);
  };
  return (
    <View style={[styles.item, style]}>
      <Touchable
        accessibilityState={{ expanded: isOpen }}
        aria-expanded={isOpen}
        onPress={toggle}
        style={styles.question}
      >
        <TextView style={styles.words} type={TextType.Action}>
          {qa.question}
        </TextView>
        <Icon color={Color.Primary} name={isOpen ? 'minus' : 'plus'} />
      </Touchable>
      {isOpen ? (
        <TextView color={Color.Text2} style={styles.answer} type={TextType.Body}>
          {qa.answer}
        </TextView>
      ) : null}
    </View>
  );
}

/** Questions; a tap on one shows its answer. */
export function FAQList({ faqs: { title, faqs } }: { faqs: Questions }) {
  return (
    <View>
      {title ? (
        <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
          {title}
        </TextView>
      ) : null}
      {faqs?.map((qa) => qa && <FAQListItem key={qa.question} qa={qa} />)}
    </View>
  );
}
