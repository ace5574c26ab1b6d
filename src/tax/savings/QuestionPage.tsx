import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';

interface QuestionPageProps {
  step: 1 | 2;
  title: string;
  /** At the bottom of the page. */
  button: { label: string; disabled?: boolean; onPress: () => void };
  children: ReactNode;
}

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding },
  heading: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  button: { margin: 0 },
});

/** The layout of a page of questions; there are two. */
export const QuestionPage = ({ step, title, button, children }: QuestionPageProps) => (
  <Page>
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.heading}>
        <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline3}>
          {title}
        </TextView>
        <TextView color={Color.Text3} type={TextType.Body}>
          Step {step}/2
        </TextView>
      </View>
      {children}
    </ScrollView>
    <FootBar>
      <Button {...button} style={styles.button} />
    </FootBar>
  </Page>
);
