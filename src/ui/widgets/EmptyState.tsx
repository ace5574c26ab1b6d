import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { Drawing, type DrawingName } from '@/ui/illustrations/Drawing';
import { Button } from '@/ui/kit/Button';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';

export interface EmptyStateProps {
  /**
   * "empty": the button should help to change that. "failed": the text should say whether the user's money is safe.
   * "done": the text should say what happens next.
   */
  is?: 'empty' | 'failed' | 'done';
  drawing: DrawingName;
  title: string;
  text?: string;
  action?: { label: string; onPress: () => void; trackingData?: TrackingData };
}

const styles = StyleSheet.create({
  block: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: DIMENS.largePadding },
  title: { marginTop: DIMENS.margin, textAlign: 'center' },
  text: { marginTop: DIMENS.smallMargin, textAlign: 'center' },
  action: { marginTop: DIMENS.margin },
  button: { margin: 0, minWidth: 120 },
});

/**
 * A drawing with a title, a text and a button, in the middle of the free space: for an empty list, a failure, or
 * something that is done.
 */
export function EmptyState({ is = 'empty', drawing, title, text, action }: EmptyStateProps) {
  return (
    <LiveRegion accessibilityLiveRegion={is === 'failed' ? 'polite' : 'none'} style={styles.block}>
      <Drawing name={drawing} />
      <TextView color={is === 'failed' ? Color.Error : Color.Text1} style={styles.title} type={TextType.Headline4}>
        {title}
      </TextView>
      {text ? (
        <TextView color={Color.Text3} style={styles.text} type={TextType.Body}>
          {text}
        </TextView>
      ) : null}
      {action ? (
        <View style={styles.action}>
          <Button block={false} {...action} style={styles.button} />
        </View>
      ) : null}
    </LiveRegion>
  );
}
