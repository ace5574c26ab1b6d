import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import type { ListedMandate } from './mandateFigures';

export type MandateQuestion = 'cancel' | 'pause';

interface Props {
  open: boolean;
  question: MandateQuestion;
  mandate: ListedMandate | undefined;
  /** Its account and limit. */
  which: string | undefined;
  /** Scheduled orders that it may have to pay. */
  waiting: readonly string[];
  onCancelMandate: () => void;
  /** Shows the question whether to pause instead. */
  onAskPause: () => void;
  onPause: () => void;
  onClose: () => void;
}

const INSTEAD = 'Mandate helps you invest in SIPs seamlessly. You can pause the SIPs instead of cancelling.';
const WAITING = 'Without it your bank may not pay what you have ordered for a later day:';

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium, paddingBottom: DIMENS.margin },
  words: { flex: 1 },
  content: { paddingHorizontal: DIMENS.padding },
  which: { paddingBottom: DIMENS.margin },
  text: { paddingVertical: DIMENS.margin },
  answers: { padding: DIMENS.padding, gap: DIMENS.mediumMargin },
  button: { margin: 0 },
});

/** Asks before a mandate is cancelled, and offers to pause its SIPs instead. */
export function CancelOrPauseSheet(props: Props) {
  const { open, question, mandate, which, waiting, onClose } = props;
  const { bankName, externalId } = mandate ?? {};
  const isCancel = question === 'cancel';
  const tracked = (label: string) => ({ trackingData: { extraInfo: { label, externalId } } });
  return (
    <BottomSheet
      closeOnDragDown
      onClose={(reason) => reason === 'user' && onClose()}
      open={open}
      trackingData={{ extraInfo: { label: 'mandate' } }}
    >
      <View style={styles.content}>
        <View style={styles.title}>
          <Icon name="bank" size={24} />
          <TextView accessibilityRole="header" style={styles.words} type={TextType.Headline4}>
            {isCancel ? 'Cancel bank mandate?' : `Pause SIPs linked to ${bankName || 'this'} mandate?`}
          </TextView>
          <Touchable
            accessibilityLabel="Close"
            hitSlop={12}
            onPress={onClose}
            trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Close', header: 'mandate' } }}
          >
            <Icon name="close" size={24} />
          </Touchable>
        </View>
        {isCancel ? (
          <>
            <TextView style={styles.which} type={TextType.Body}>
              {which}
            </TextView>
            <Divider />
            <TextView color={Color.Text2} style={styles.text} type={TextType.Body}>
              {INSTEAD}
            </TextView>
            {waiting.length > 0 ? (
              <TextView style={styles.which} type={TextType.Body}>
                {[WAITING, ...waiting].join('\n')}
              </TextView>
            ) : null}
          </>
        ) : null}
      </View>
      <Divider />
      <View style={styles.answers}>
        {isCancel ? (
          <>
            <Button
              label="Cancel mandate"
              onPress={props.onCancelMandate}
              style={styles.button}
              {...tracked('Cancel mandate')}
            />
            <Button
              label="Pause SIPs"
              mode="text"
              onPress={props.onAskPause}
              style={styles.button}
              {...tracked('Cancel Pause SIPs')}
            />
          </>
        ) : (
          <>
            <Button label="Pause" onPress={props.onPause} style={styles.button} {...tracked('Pause')} />
            <Button label="Cancel" mode="text" onPress={onClose} style={styles.button} />
          </>
        )}
      </View>
    </BottomSheet>
  );
}
