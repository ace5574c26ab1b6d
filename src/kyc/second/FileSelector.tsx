import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLastPick } from '@/app/forms/useLastPick';
import { useKeptAddress } from '@/kyc/useKeptAddress';
import { Color } from '@/names/colors';
import { EVENT_API_RESPONSE, EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { pickers } from '@/platform/pickers';
import { pickedCopies } from '@/platform/pickers/copies';
import { recordEvent, recordValidationErrorEvent } from '@/services/analytics';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ImageView } from '@/ui/widgets/ImageView';
import {
  type DocumentPicture,
  forgetPicture,
  keepPicture,
  NO_PICTURE,
  reasonNotKept,
} from '../documents/documentRecords';
import { isFileSupported } from './proofRules';

interface Props {
  label: string;
  /** Replaces the label once a picture is chosen. */
  alternateLabel?: string;
  iconName?: string;
  picture: DocumentPicture | null | undefined;
  /** Called with an empty picture when the user removes it. */
  onImageSelected: (picture: DocumentPicture) => void;
}

const WRONG_TYPE = 'Required file format: JPG or PNG.';
const HEIGHT = 50;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: DIMENS.marginMedium },
  left: { flex: 1, gap: DIMENS.smallMargin },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    height: HEIGHT,
    paddingHorizontal: DIMENS.marginMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  label: { flex: 1 },
  upload: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: DIMENS.radius4 },
  picture: { width: HEIGHT, height: HEIGHT, borderRadius: DIMENS.radius4 },
  remove: {
    position: 'absolute',
    right: -8,
    top: (HEIGHT - 20) / 2,
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: DIMENS.borderWidth,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

/** A one-line field for a picture of a document, with buttons to choose and to remove it. */
export function FileSelector({ label, alternateLabel, iconName = 'document', picture, onImageSelected }: Props) {
  const theme = useTheme();
  const [problem, setProblem] = useState<string>();
  const address = useKeptAddress(picture?.path);
  // The stored file no longer exists, so the user must choose the picture again.
  const isLost = Boolean(picture?.path) && address === null;
  useEffect(() => {
    if (isLost) onImageSelected(NO_PICTURE);
  }, [isLost]);
  const isHeld = Boolean(picture?.path) && !isLost;

  const reported = (status: string, message: string, error?: unknown) => {
    const extraInfo = { api: 'Show Image Picker', status, message, label, error: error && String(error) };
    recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo });
  };
  const picks = useLastPick();
  const pick = async () => {
    const isLast = picks.begin();
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'upload', header: label } });
    try {
      const picked = await pickers.pickPhoto('library');
      if (!picked) return reported('Cancelled', 'Image Picker Cancelled');
      if (!isFileSupported(picked.fileType)) {
        recordValidationErrorEvent({ extraInfo: { label, errorMessage: WRONG_TYPE } });
        await pickedCopies.remove(picked);
        return setProblem(WRONG_TYPE);
      }
      const kept = await keepPicture(picked);
      if (!isLast()) return await forgetPicture(kept);
      onImageSelected(kept);
      setProblem(undefined);
    } catch (error) {
      reported('Failed', 'Image Picker Error', error);
      if (isLast()) setProblem(reasonNotKept(error));
    }
  };
  const remove = () => {
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'delete', header: label } });
    picks.drop();
    onImageSelected(NO_PICTURE);
    forgetPicture(picture).catch(console.debug);
  };

  return (
    <View style={styles.row}>
      <View style={styles.left}>
        <View
          style={[
            styles.box,
            { backgroundColor: theme[Color.BG5], borderColor: theme[problem ? Color.Error : Color.Secondary] },
          ]}
        >
          <Icon name={iconName} size={24} type="inactive" />
          <TextView numberOfLines={1} style={styles.label} type={TextType.Action}>
            {(isHeld && alternateLabel) || label}
          </TextView>
          {isHeld ? (
            <Icon color={Color.Success} name="check-circle" size={18} />
          ) : (
            <Touchable
              accessibilityLabel={`Upload ${label}`}
              hitSlop={10}
              onPress={pick}
              style={[styles.upload, { backgroundColor: theme[Color.BG27] }]}
            >
              <Icon color={Color.Primary} name="upload-simple" size={18} />
            </Touchable>
          )}
        </View>
        {problem ? (
          <TextView accessibilityLiveRegion="polite" color={Color.Error} type={TextType.Tag}>
            {problem}
          </TextView>
        ) : null}
      </View>
      {isHeld ? (
        <View>
          <ImageView resizeMode="cover" source={{ uri: address ?? '' }} style={styles.picture} />
          <Touchable
            accessibilityLabel={`Remove ${label}`}
            hitSlop={12}
            onPress={remove}
            style={[styles.remove, { backgroundColor: theme[Color.BG], borderColor: theme[Color.Border1] }]}
          >
            <Icon name="delete-bin" size={12} />
          </Touchable>
        </View>
      ) : null}
    </View>
  );
}
