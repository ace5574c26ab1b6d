import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { PAN_MESSAGES } from './agencyAnswers';

interface Props {
  triesLeft: number;
  maxTries: number | null | undefined;
  /** Called with the notice's texts each time it is mounted. */
  onShown: (texts: { header: string; message: string }) => void;
  onClose: () => void;
}

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    gap: DIMENS.marginMedium,
    padding: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius8,
  },
  text: { flex: 1, gap: DIMENS.smallMargin },
});

/** How many other PANs the user may still try. */
export function AttemptsNotice({ triesLeft, maxTries, onShown, onClose }: Props) {
  const theme = useTheme();
  const isOver = triesLeft <= 0;
  const header = isOver ? 'Verification Failed' : 'Please Note';
  const most = maxTries ? `You can edit the PAN a maximum of ${maxTries} times. ` : '';
  const message = isOver ? PAN_MESSAGES.PAN_FETCH_LIMIT_EXHAUSTED : `${most}You have ${triesLeft}  attempts left.`;
  useEffect(() => onShown({ header, message }), []);
  return (
    <LiveRegion style={[styles.notice, { backgroundColor: theme[isOver ? Color.ErrorBG : Color.TagBG] }]}>
      <Icon color={isOver ? Color.Error : Color.Warning2} name="error" size={20} />
      <View style={styles.text}>
        <TextView type={TextType.Headline4}>{header}</TextView>
        <TextView color={Color.Text2} type={TextType.Body3}>
          {message}
        </TextView>
      </View>
      <Touchable accessibilityLabel="Close the notice" hitSlop={12} onPress={onClose}>
        <Icon name="close" size={20} />
      </Touchable>
    </LiveRegion>
  );
}
