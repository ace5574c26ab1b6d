import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { storeReview } from '@/platform/storeReview';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { isAndroid } from '@/services/platformChecks';
import { remoteConfig } from '@/services/remoteConfig';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Button, Header, TextView } from '@/ui/kit';
import { useIsKeyboardOpen } from '@/ui/kit/AboveKeyboard';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { StarRow } from '@/ui/widgets/StarRow';
import { useGetAppRatingQuery } from '../documents.generated';
import { Improvements } from './Improvements';
import { giveFeedbackStarTexts } from './starTexts';
import { Thanks } from './Thanks';
import { type AppOpinion, NO_OPINION, useSendRating } from './useSendRating';

const REVIEW_DELAY = 1000;

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: DIMENS.margin, padding: DIMENS.padding, paddingTop: DIMENS.largeMargin },
  text: { textAlign: 'center' },
  button: { margin: 0 },
});

/** The opinion that the server has stored, with the user's changes on top. */
function useOpinion() {
  const { data } = useGetAppRatingQuery({ fetchPolicy: 'network-only' });
  const [changes, setChanges] = useState<Partial<AppOpinion>>({});
  const stored = data?.appRating;
  const known: AppOpinion = stored?.rating
    ? {
        stars: Math.min(5, Math.max(1, Math.round(stored.rating))),
        items: (stored.tags ?? []).filter((tag): tag is string => Boolean(tag)),
        feedback: stored.feedback ?? '',
      }
    : NO_OPINION;
  return {
    opinion: { ...known, ...changes },
    isChanged: Object.keys(changes).length > 0,
    change: (change: Partial<AppOpinion>) => setChanges((before) => ({ ...before, ...change })),
  };
}

/** The form where users rate the app with stars, suggestions and a few words. */
export default function GiveFeedback() {
  const navigation = useNavigation();
  const { opinion, isChanged, change } = useOpinion();
  const { send, isSending } = useSendRating(opinion);
  const [isThanking, setThanking] = useState(false);
  const isTyping = useIsKeyboardOpen();
  const review = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(review.current), []);

  const { stars, items, feedback } = opinion;
  const { header, subHeader, actionText } = giveFeedbackStarTexts[stars] ?? giveFeedbackStarTexts[0]!;
  const isFull = stars === 5;

  const submit = async () => {
    if (!(await send())) return;
    navigation.ifAway(() => toast.show({ text: 'Thank you! Your feedback has reached us.' }));
    // The store's own rating dialog must not open over another screen.
    navigation.whenFocused(thank);
  };
  const thank = () => {
    setThanking(true);
    const { ratingConfig } = remoteConfig();
    if (!isFull || (ratingConfig && !ratingConfig.isPlayStoreRatingEnabled)) return;
    review.current = setTimeout(() => storeReview.requestReview().catch(console.debug), REVIEW_DELAY);
  };

  return (
    <Page>
      <Header elevated={false} onBackPress={() => navigation.goBack()} showBackbutton title="Give us feedback" />
      <ScrollView contentContainerStyle={styles.page}>
        {isThanking ? (
          <Thanks hasRoomForMore={!isFull} />
        ) : (
          <>
            {isTyping ? null : (
              <>
                <StarRow
                  onRate={(rating) => {
                    recordEvent({ eventName: EVENT_SELECTOR_CLICKED, extraInfo: { type: 'Star Rating', rating } });
                    change({ stars: rating });
                  }}
                  size={34}
                  stars={stars}
                />
                <TextView accessibilityRole="header" style={styles.text} type={TextType.Headline4}>
                  {header}
                </TextView>
              </>
            )}
            <TextView color={Color.Text3} style={styles.text} type={TextType.Body}>
              {subHeader}
            </TextView>
            {isFull ? (
              <>
                <TextView color={Color.Text3} style={styles.text} type={TextType.Body}>
                  {actionText}
                </TextView>
                <Drawing name="five-stars" width={176} />
              </>
            ) : (
              <Improvements
                feedback={feedback}
                items={items}
                onFeedback={(text) => change({ feedback: text })}
                onItems={(chosen) => change({ items: chosen })}
              />
            )}
          </>
        )}
      </ScrollView>
      <FootBar>
        {isThanking ? (
          <Button
            label="Done"
            onPress={() => leaveFlow(navigation, [], RouteNames.PROFILE_ROUTE)}
            style={styles.button}
          />
        ) : (
          <Button
            disabled={stars === 0 || !isChanged}
            isBusy={isSending}
            label={isFull ? `Rate us on ${isAndroid() ? 'Play' : 'App'} Store` : 'Submit feedback'}
            onPress={submit}
            style={styles.button}
          />
        )}
      </FootBar>
    </Page>
  );
}
