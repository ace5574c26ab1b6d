import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Pager } from '@/ui/widgets/Pager';
import { PagerDots } from '@/ui/widgets/PagerDots';

const REVIEWS = [
  {
    name: 'Nisha Rao',
    subject: 'Filed in one tea break',
    text: 'My Form-16 was read at once and the refund was shown before I paid anything. I checked the figures against my payslips and they matched to the rupee.',
  },
  {
    name: 'Imran Qureshi',
    subject: 'Two employers, no trouble',
    text: 'I changed my job in October and expected a long evening. Both forms went in one after the other, and the tax that was still due stood there in plain words.',
  },
  {
    name: 'Kavya Menon',
    subject: 'The better regime, by itself',
    text: 'I never knew which regime was better for me. The comparison showed it line by line, and I could still choose the other one.',
  },
  {
    name: 'Harpreet Gill',
    subject: 'My shares were already there',
    text: 'The statement of my broker filled in some sixty sales. I only had to look through them.',
  },
  {
    name: 'Sunita Deshmukh',
    subject: 'I knew where my refund was',
    text: 'After filing I could follow every step in the app until the money was in my account.',
  },
] as const;

const HEIGHT = 250;

const styles = StyleSheet.create({
  block: { paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.largeMargin, gap: DIMENS.margin },
  pager: { height: HEIGHT },
  card: {
    flex: 1,
    padding: DIMENS.margin,
    gap: DIMENS.mediumMargin,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius12,
  },
  dots: { alignSelf: 'center' },
});

/** Reviews by users, one per page. */
export function UserReviewCards() {
  const theme = useTheme();
  const [page, setPage] = useState(0);
  return (
    <View style={styles.block}>
      <Pager accessibilityLabel="Reviews" gap={DIMENS.margin} onPage={setPage} page={page} style={styles.pager}>
        {REVIEWS.map(({ name, subject, text }) => (
          <View
            key={name}
            style={[styles.card, { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] }]}
          >
            <TextView type={TextType.Headline4}>{name}</TextView>
            <TextView type={TextType.Action}>{subject}</TextView>
            <TextView color={Color.Text3} type={TextType.Body}>
              {text}
            </TextView>
          </View>
        ))}
      </Pager>
      <PagerDots count={REVIEWS.length} page={page} style={styles.dots} />
    </View>
  );
}
