import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { OnceStage } from '@/app/sending/onceSender';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Header, Loader, TextView } from '@/ui/kit';
import type { BottomSheetProps } from '@/ui/kit/BottomSheet';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetLoader } from '@/ui/widgets/BottomSheetLoader';

interface Props {
  /** Of the `useSendOnce` that has sent it. */
  stage: OnceStage;
  /** What is done: "Processing your order". */
  sending: string;
  /** What is asked once its answer got lost: "Checking your order". */
  checking: string;
  /** Of a screen that draws its own header, which is replaced with the rest. */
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
 * Stands in place of a form that has sent something which must happen once. It can be left: whoever has gone is told by
 * the screen's `navigation.ifAway` what came of it.
 */
export function OnItsWay({ stage, sending, checking, title }: Props) {
  const { goBack } = useNavigation();
  const header = title ? <Header elevated={false} onBackPress={goBack} showBackbutton title={title} /> : undefined;
  const isChecking = stage === 'checking';
  return (
    <Loader header={header}>
      <View accessibilityLiveRegion="polite" style={styles.texts}>
        <TextView style={styles.centred} type={TextType.Headline4}>
          {isChecking ? checking : sending}
        </TextView>
        {isChecking ? (
          <TextView color={Color.Text3} style={styles.centred} type={TextType.Body}>
            {MAY_TAKE_A_MINUTE}
          </TextView>
        ) : null}
      </View>
    </Loader>
  );
}

/** The same over a page that stays in sight. The back button leaves both. */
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
