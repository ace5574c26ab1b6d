import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Button, Loader, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { StarRow } from '@/ui/widgets/StarRow';
import { Improvements } from '../feedback/Improvements';
import { bottomSheetStarTexts, HIGH_RATING } from '../feedback/starTexts';
import type { AppOpinion } from '../feedback/useSendRating';

export const sheetStyles = StyleSheet.create({
  page: { alignItems: 'center', gap: DIMENS.margin, padding: DIMENS.padding, paddingTop: DIMENS.smallPadding },
  text: { textAlign: 'center' },
  words: { gap: DIMENS.mediumMargin },
  waiting: { height: 400 },
  button: { alignSelf: 'stretch', margin: 0 },
});

interface RatingFormProps {
  opinion: AppOpinion;
  onChange: (change: Partial<AppOpinion>) => void;
  onRate: (stars: number) => void;
  mayShare: boolean;
  /** The flag that decides what follows a high rating is still loading. */
  isDeciding: boolean;
  isSending: boolean;
  onSubmit: () => void;
}

/** The stars, and below them a feedback form or, after a high rating, the way to the store. */
export function RatingForm({ opinion, onChange, onRate, mayShare, isDeciding, isSending, onSubmit }: RatingFormProps) {
  const { stars, items, feedback } = opinion;
  const isHigh = stars >= HIGH_RATING;
  const { header, subHeader } = bottomSheetStarTexts[Math.max(stars, 1) - 1]!;
  const { actionText } = bottomSheetStarTexts[mayShare ? 5 : 4]!;
  const row = <StarRow onRate={onRate} size={34} stars={stars} />;
  if (isDeciding) {
    return (
      <View style={sheetStyles.page}>
        {row}
        <View style={sheetStyles.waiting}>
          <Loader />
        </View>
      </View>
    );
  }
  return (
    <View style={sheetStyles.page}>
      {row}
      <View style={sheetStyles.words}>
        <TextView accessibilityRole="header" style={sheetStyles.text} type={TextType.Headline4}>
          {header}
        </TextView>
        <TextView color={Color.Text3} style={sheetStyles.text} type={TextType.Body}>
          {subHeader}
        </TextView>
        {isHigh ? (
          <TextView color={Color.Text3} style={sheetStyles.text} type={TextType.Body}>
            {actionText}
          </TextView>
        ) : null}
      </View>
      {isHigh ? (
        <Drawing name="five-stars" width={176} />
      ) : (
        <Improvements
          feedback={feedback}
          items={items}
          onFeedback={(text) => onChange({ feedback: text })}
          onItems={(chosen) => onChange({ items: chosen })}
        />
      )}
      <Button
        disabled={stars === 0}
        isBusy={isSending}
        label={isHigh ? 'Sure, I’m in' : 'Submit feedback'}
        onPress={onSubmit}
        style={sheetStyles.button}
      />
    </View>
  );
}
