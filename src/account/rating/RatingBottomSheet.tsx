import { useState } from 'react';
import { View } from 'react-native';
import { useIsElsewhere } from '@/account/rating/useIsElsewhere';
import { InAppRatingUtils, setRatingBottomSheetOpen } from '@/app/messages/inAppRating';
import { EVENT_BOTTOM_SHEET_STATE_CHANGE, EVENT_ICON_CLICKED, EVENT_SELECTOR_CLICKED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { BottomSheet, Button } from '@/ui/kit';
import { CoveredContext } from '@/ui/kit/ScreenLayer';
import { StarRow } from '@/ui/widgets/StarRow';
import { HIGH_RATING } from '../feedback/starTexts';
import { Thanks } from '../feedback/Thanks';
import { type AppOpinion, NO_OPINION, useSendRating } from '../feedback/useSendRating';
import { RatingForm, sheetStyles } from './RatingForm';
import { RatingIntro } from './RatingIntro';
import { RatingNudge } from './RatingNudge';
import { SharePanel } from './SharePanel';
import { useHighRating } from './useHighRating';
import { endRating, useRatingPrompt } from './useRatingPrompt';

type Page = 'intro' | 'form' | 'thanks' | 'stars' | 'share';

const NUDGE = { header: 'Rating Bottom Nudge' };

/** The prompt for a rating of the app: a strip at the bottom of any screen, or a sheet over it. */
export default function RatingBottomSheet() {
  const { promptType, openSheet } = useRatingPrompt();
  const [opinion, setOpinion] = useState<AppOpinion>(NO_OPINION);
  const [page, setPage] = useState<Page>('intro');
  const [message, setMessage] = useState<string>();
  const isAway = useIsElsewhere(promptType === 'sheet');
  const triggerPoint = InAppRatingUtils.getAppRatingMetaDataStr();
  const { send, isSending } = useSendRating(opinion, () => ({ triggerPoint }));
  const highRating = useHighRating(opinion.stars, { isAway, onShare: () => setPage('share'), onDone: endRating });

  const rate = (stars: number, extraInfo = {}) => {
    const given = { type: 'Star Rating', rating: stars, triggerPoint, ...extraInfo };
    recordEvent({ eventName: EVENT_SELECTOR_CLICKED, extraInfo: given });
    setOpinion((before) => ({ ...before, stars }));
    setPage('form');
  };
  const submit = async () => {
    if (!(await send())) return;
    // If the user has closed the sheet meanwhile, nothing more is asked.
    if (!setRatingBottomSheetOpen()) return;
    if (opinion.stars < HIGH_RATING) return setPage('thanks');
    setPage('stars');
    highRating.followUp();
  };
  const sheet = {
    label: 'Rating Bottom Sheet',
    stars: opinion.stars,
    feedback: opinion.feedback,
    selectedItems: opinion.items,
    triggerPoint,
  };

  const pages = {
    intro: () => <RatingIntro onRate={rate} />,
    form: () => (
      <RatingForm
        isDeciding={highRating.isDeciding}
        isSending={isSending}
        mayShare={highRating.mayShare}
        onChange={(change) => setOpinion((before) => ({ ...before, ...change }))}
        onRate={rate}
        onSubmit={submit}
        opinion={opinion}
      />
    ),
    thanks: () => (
      <View style={sheetStyles.page}>
        <Thanks hasRoomForMore />
        <Button
          label="Done"
          onPress={() => {
            recordEvent({ eventName: EVENT_BOTTOM_SHEET_STATE_CHANGE, extraInfo: { triggerPoint } });
            endRating();
          }}
          style={sheetStyles.button}
        />
      </View>
    ),
    stars: () => (
      <View style={sheetStyles.page}>
        <StarRow size={34} stars={5} />
      </View>
    ),
    share: () => <SharePanel onShared={endRating} onTyped={setMessage} triggerPoint={triggerPoint} typed={message} />,
  };

  return (
    <CoveredContext value={isAway}>
      {promptType === 'nudge' ? (
        <RatingNudge
          onClose={() => {
            recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Cross', ...NUDGE, triggerPoint } });
            endRating();
          }}
          onRate={(stars) => {
            rate(stars, NUDGE);
            openSheet();
          }}
          stars={opinion.stars}
        />
      ) : null}
      <BottomSheet
        closeOnDragDown
        onClose={(reason) => {
          if (reason === 'user') {
            const extraInfo = { ...sheet, state: 0, finalClose: true };
            recordEvent({ eventName: EVENT_BOTTOM_SHEET_STATE_CHANGE, extraInfo });
          }
          endRating();
          setOpinion(NO_OPINION);
          setPage('intro');
          setMessage(undefined);
        }}
        open={promptType === 'sheet'}
        trackingData={{ extraInfo: sheet }}
      >
        {pages[page]()}
      </BottomSheet>
    </CoveredContext>
  );
}
