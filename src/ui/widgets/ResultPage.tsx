import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOnReturn } from '@/api/onReturn';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { STATUS_VALID_MS } from '@/platform/toast/types';
import { Drawing, type DrawingName } from '@/ui/illustrations/Drawing';
import { Button } from '@/ui/kit/Button';
import { Container } from '@/ui/kit/Container';
import { useFootBar } from '@/ui/kit/footBars';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { ScrollView } from '@/ui/kit/ScrollView';
import { TextView } from '@/ui/kit/TextView';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';

interface ResultAction {
  label: string;
  onPress: () => void;
  /** Shown beside the label, such as a spinner. */
  leftView?: ReactNode;
  trackingData?: TrackingData;
  /** False if the caller records the press itself. */
  trackPress?: boolean;
}

export interface ResultPageProps {
  is: 'done' | 'waiting' | 'failed';
  /** What happened. */
  title: string;
  titleType?: TextType;
  /** After a failure: whether the user's money is safe. Otherwise: what happens next. */
  text?: string;
  /**
   * What will happen within a certain time, such as "We will contact you within 24 hours". It disappears when the user
   * comes back to the app more than an hour later, since it may be outdated.
   */
  promise?: string;
  drawing?: DrawingName;
  /** Shown instead of the drawing, such as an animation. */
  picture?: ReactNode;
  /** Up to two buttons: the first is filled, the second is text. Leave them out if the page closes by itself. */
  ways?: readonly [ResultAction?, ResultAction?];
  /** Starts at the top, for a page with more content below. By default everything is centred. */
  atTop?: boolean;
  /** Below the text. */
  children?: ReactNode;
}

const DRAWINGS = { done: 'order-placed', waiting: 'order-under-way', failed: 'went-wrong' } as const;
const WIDTH = 160;

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingVertical: DIMENS.margin40 },
  centred: { justifyContent: 'center' },
  message: { alignItems: 'center', gap: DIMENS.mediumMargin },
  title: { marginTop: DIMENS.margin, textAlign: 'center' },
  text: { textAlign: 'center' },
  ways: { gap: DIMENS.mediumMargin },
  button: { margin: 0 },
});

/** The text, until it may be outdated. */
function usePromise(text: string | undefined): string | undefined {
  const [givenAt] = useState(Date.now);
  const [isOver, setOver] = useState(false);
  useOnReturn(() => setOver(Date.now() - givenAt > STATUS_VALID_MS));
  return isOver ? undefined : text;
}

/** A whole screen that says how something ended: done, still under way, or failed. */
export function ResultPage(props: ResultPageProps) {
  const { is, title, titleType = TextType.Headline4, drawing = DRAWINGS[is], picture, atTop = false } = props;
  const [main, other] = props.ways ?? [];
  const promise = usePromise(props.promise);
  const foot = useFootBar();
  const text = props.text ?? promise;
  return (
    <Container paddingVertical={DIMENS.paddingMedium}>
      <AppStatusBar />
      <ScrollView contentContainerStyle={[styles.page, !atTop && styles.centred]}>
        <LiveRegion style={styles.message}>
          {picture ?? <Drawing name={drawing} width={WIDTH} />}
          <TextView
            accessibilityRole="header"
            color={is === 'failed' ? Color.Error : Color.Text1}
            style={styles.title}
            type={titleType}
          >
            {title}
          </TextView>
          {text ? (
            <TextView color={Color.Text3} style={styles.text} type={TextType.Body}>
              {text}
            </TextView>
          ) : null}
        </LiveRegion>
        {props.children}
      </ScrollView>
      <View ref={foot} style={styles.ways}>
        {main ? <Button {...main} style={styles.button} /> : null}
        {other ? <Button {...other} mode="text" style={styles.button} /> : null}
      </View>
    </Container>
  );
}
