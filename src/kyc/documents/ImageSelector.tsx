import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLastPick } from '@/app/forms/useLastPick';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { useKeptAddress } from '@/kyc/useKeptAddress';
import { EVENT_API_RESPONSE, EVENT_IMAGE_SELECTOR_CLICKED } from '@/names/events';
import { pickers } from '@/platform/pickers';
import { recordEvent } from '@/services/analytics';
import { Card, Icon, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { COLORS } from '@/ui/theme/themeConfig';
import { ImageView } from '@/ui/widgets/ImageView';
import { type DocumentPicture, forgetPicture, keepPicture, NO_PICTURE, reasonNotKept } from './documentRecords';
import { KycDocumentsBottomSheet } from './KycDocumentsBottomSheet';

interface Props {
  /** Such as "Upload PAN card front side". Reports contain it, too. */
  title: string;
  picture: DocumentPicture | null | undefined;
  /** Called with an empty picture when the user removes it. */
  onPicked: (picture: DocumentPicture) => void;
}

const HEIGHT = 124;

const styles = StyleSheet.create({
  picture: { width: '100%', height: HEIGHT, borderRadius: DIMENS.radius8 },
  close: {
    position: 'absolute',
    top: DIMENS.mediumMargin,
    right: DIMENS.mediumMargin,
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLORS.white,
  },
});

function record(title: string, status: string, message: string, error?: unknown): void {
  const extraInfo = { api: 'Show Image Picker', subScreen: title, status, message, error: error && String(error) };
  recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo });
}

/** A field for one picture of a document, chosen from the phone's photos. */
export function ImageSelector({ title, picture, onPicked }: Props) {
  const [isInfoOpen, setInfoOpen] = useState(false);
  const address = useKeptAddress(picture?.path);

  // The stored file no longer exists, so the user must choose the picture again.
  const isLost = Boolean(picture?.path) && address === null;
  useEffect(() => {
    if (isLost) onPicked(NO_PICTURE);
  }, [isLost]);

  const errorToast = useErrorToast();
  const picks = useLastPick();
  const put = (next: DocumentPicture) => {
    errorToast.dismiss();
    onPicked(next);
    forgetPicture(picture).catch(console.debug);
  };
  const pick = async () => {
    setInfoOpen(true);
    const isLast = picks.begin();
    try {
      const picked = await pickers.pickPhoto('library');
      if (!picked) return record(title, 'Cancelled', 'Image Picker Cancelled');
      const kept = await keepPicture(picked);
      if (isLast()) put(kept);
      else await forgetPicture(kept);
    } catch (error) {
      record(title, 'Failed', 'Image Picker Error', error);
      if (isLast()) errorToast.show({ text: reasonNotKept(error), duration: 5000 });
    }
  };
  const remove = () => {
    picks.drop();
    put(NO_PICTURE);
  };

  return (
    <View>
      {picture?.path && !isLost ? (
        <View>
          <Touchable
            accessibilityLabel={`${title}, change the picture`}
            onPress={pick}
            trackingData={{ eventName: EVENT_IMAGE_SELECTOR_CLICKED, extraInfo: { subScreen: title } }}
          >
            <ImageView resizeMode="cover" source={{ uri: address ?? '' }} style={styles.picture} />
          </Touchable>
          <Touchable
            accessibilityLabel={`${title}, remove the picture`}
            hitSlop={10}
            onPress={remove}
            style={styles.close}
          >
            <Ground is="light">
              <Icon name="close" size={18} type="highlight" />
            </Ground>
          </Touchable>
        </View>
      ) : (
        <Card icon="cloud-upload" onPress={pick} title={title} type="navigation" />
      )}
      <KycDocumentsBottomSheet onClose={() => setInfoOpen(false)} open={isInfoOpen} />
    </View>
  );
}
