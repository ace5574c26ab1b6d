import { StyleSheet } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { OnceStage } from '@/app/sending/screenSender';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Header, Loader, TextView } from '@/ui/kit';
import type { BottomSheetProps } from '@/ui/kit/BottomSheet';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetLoader } from '@/ui/widgets/BottomSheetLoader';

interface Props {
  /** From the `useSendOnce` that sends the request. */
  stage: OnceStage;
  /** Shown while the request is sent: "Processing your order". */
  sending: string;
  /** Shown once the response is lost and the server is asked for the outcome: "Checking your order". */
  checking: string;
  /** Title of the header, for a screen that renders its own header. */
  title?: string;
}

export const MAY_TAKE_A_MINUTE = 'This may take a minute. You can leave this page: we will tell you how it went.';

const styles = StyleSheet.create({
  texts: {
    alignItems: 'center',
    marginTop: DIMENS.margin,
    paddingHorizontal: DIMENS.padding,
    gap: DIMENS.mediumMargin,
  },
  centred: { textAlign: 'center' },
});

/**
 * Replaces a form whose request must be sent only once, while the request is in flight. The user can leave the page;
 * the screen then reports the outcome by `navigation.ifAway`.
 */
export function OnItsWay({ stage, sending, checking, title }: Props) {
  const { goBack } = useNavigation();
  const header = title ? <Header elevated={false} onBackPress={goBack} showBackbutton title={title} /> : undefined;
  const isChecking = stage === 'checking';
  return (
    <Loader header={header}>
      <LiveRegion style={styles.texts}>
        <TextView style={styles.centred} type={TextType.Headline4}>
          {isChecking ? checking : sending}
        </TextView>
        {isChecking ? (
          <TextView color={Color.Text3} style={styles.centred} type={TextType.Body}>
            {MAY_TAKE_A_MINUTE}
          </TextView>
        ) : null}
      </LiveRegion>
    </Loader>
  );
}

/** The same as a sheet over a page that stays visible. The back button leaves the sheet and the page. */
export function OnItsWaySheet({
  stage,
  sending,
  checking,
  trackingData,
}: Omit<Props, 'title'> & Pick<BottomSheetProps, 'trackingData'>) {
  const { goBack } = useNavigation();
  return (
    <BottomSheet
      closeOnPressMask={false}
      onClose={(reason) => reason === 'user' && goBack()}
      open={stage !== 'idle'}
      trackingData={trackingData}
    >
      <BottomSheetLoader
        loadingType="loading"
        message={stage === 'checking' ? `${checking}. ${MAY_TAKE_A_MINUTE}` : sending}
      />
    </BottomSheet>
  );
}
