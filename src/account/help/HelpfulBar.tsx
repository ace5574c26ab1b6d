import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import {
  EVENT_BOTTOM_SHEET_STATE_CHANGE,
  EVENT_BUTTON_CLICKED,
  EVENT_FEEDBACK_SUBMITTED,
  EVENT_ICON_CLICKED,
} from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { BottomSheet, Button, Icon, Input, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium, minHeight: DIMENS.actionableHeight },
  text: { flex: 1 },
  sheet: { padding: DIMENS.padding, paddingTop: 0, gap: DIMENS.margin },
  done: { alignSelf: 'center' },
  centred: { textAlign: 'center' },
  button: { margin: 0 },
});

const THUMBS = [
  { isUp: false, label: 'Thumbs down', icon: 'thumbsDownRed' },
  { isUp: true, label: 'Thumbs up', icon: 'thumbsUpGreen' },
];

interface ThumbsProps {
  category: string;
  choice: boolean | undefined;
  onChoose?: (isUp: boolean) => void;
}

/** Two thumbs, of which the chosen one is filled. */
const Thumbs = ({ category, choice, onChoose }: ThumbsProps) => (
  <View style={styles.row}>
    <TextView style={styles.text} type={TextType.Body}>
      Is this information helpful?
    </TextView>
    {THUMBS.map(({ isUp, label, icon }) => {
      const isChosen = isUp === choice;
      return (
        <Touchable
          accessibilityLabel={label}
          aria-pressed={isChosen}
          key={icon}
          onPress={() => {
            const extraInfo = { label: isChosen ? `${label} filled` : label, header: category };
            recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo });
            // Another tap on "thumbs down" reopens the sheet, where the user may have begun to type.
            if (!isChosen || !isUp) onChoose?.(isUp);
          }}
        >
          <Icon name={isChosen ? `${icon}Filled` : icon} size={42} type={isUp ? 'success' : 'error'} />
        </Touchable>
      );
    })}
  </View>
);

interface HelpfulBarProps {
  category: string;
  onContact: () => void;
}

/** Asks whether the answers have helped, and for suggestions if they have not. */
export function HelpfulBar({ category, onContact }: HelpfulBarProps) {
  const [choice, setChoice] = useState<boolean>();
  const [isDone, setDone] = useState(false);
  const [isOpen, setOpen] = useState(false);
  const [feedback, setFeedback] = useState('');

  const setSheetOpen = (state: boolean) => {
    setOpen(state);
    recordEvent({ eventName: EVENT_BOTTOM_SHEET_STATE_CHANGE, extraInfo: { label: 'FAQ Dislike', feedback, state } });
  };
  const choose = (isUp: boolean) => {
    setChoice(isUp);
    if (!isUp) return setSheetOpen(true);
    setDone(true);
    const extraInfo = { label: 'Feedback bottom sheet', thumbsUp: true };
    recordEvent({ eventName: EVENT_FEEDBACK_SUBMITTED, extraInfo });
  };
  const submit = () => {
    if (!isDone) return setDone(true);
    setSheetOpen(false);
    onContact();
  };
  return (
    <FootBar>
      {isDone ? (
        <View style={styles.row}>
          <Icon name="check-circle" type="success" />
          <TextView type={TextType.Body}>Thank you for your feedback.</TextView>
        </View>
      ) : (
        <Thumbs category={category} choice={choice} onChoose={choose} />
      )}
      <BottomSheet closeOnDragDown onClose={(reason) => reason === 'user' && setSheetOpen(false)} open={isOpen}>
        <View style={styles.sheet}>
          {isDone ? (
            <>
              <View style={styles.done}>
                <Icon name="successConfetti" size={112} type="success" />
              </View>
              <TextView style={styles.centred} type={TextType.Headline4}>
                We hear you
              </TextView>
              <TextView color={Color.Text3} style={styles.centred} type={TextType.Body}>
                Thanks for your valuable feedback. Send us an email and we’ll get back to you soon
              </TextView>
            </>
          ) : (
            <>
              <Thumbs category={category} choice={false} />
              <TextView type={TextType.Headline4}>So sorry to hear that</TextView>
              <TextView color={Color.Text3} type={TextType.Body}>
                How can we improve, please select an area for improvements so that we can focus better.
              </TextView>
              <Input
                accessibilityLabel="Feedback"
                holds="text"
                minHeight={64}
                multiline
                numberOfLines={2}
                onChangeText={setFeedback}
                placeholder="Share a few words of feedback"
                value={feedback}
              />
            </>
          )}
          <Button
            label={isDone ? 'Email Us' : 'Submit feedback'}
            onPress={submit}
            style={styles.button}
            trackingData={{
              eventName: EVENT_BUTTON_CLICKED,
              extraInfo: { header: 'FAQ Dislike', section: category, feedback, thumbsUp: choice },
            }}
          />
        </View>
      </BottomSheet>
    </FootBar>
  );
}
