import { StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { Illustration } from '@/ui/illustrations/Illustration';
import { KycDocumetsBottomSheetImage } from '@/ui/illustrations/people';
import { BottomSheet, Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

interface Props {
  open: boolean;
  /** The parent must then set `open` to false. */
  onClose: () => void;
  title?: string;
  image?: string;
}

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.margin },
  image: { alignSelf: 'center' },
  button: { margin: 0 },
});

/** Tips for a good picture of a document, shown while the user chooses one. */
export function KycDocumentsBottomSheet({
  open,
  onClose,
  title = 'Image upload tips',
  image = KycDocumetsBottomSheetImage,
}: Props) {
  return (
    <BottomSheet
      closeOnDragDown
      onClose={(reason) => reason === 'user' && onClose()}
      open={open}
      trackingData={{ extraInfo: { label: title } }}
    >
      <View style={styles.content}>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          {title}
        </TextView>
        <TextView type={TextType.Body}>
          Make sure image is not blurry or cropped. Image should properly cover all corners for the document.
        </TextView>
        <Illustration style={styles.image} xml={image} />
        <Button
          label="GOT IT"
          onPress={onClose}
          style={styles.button}
          trackingData={{ extraInfo: { label: 'Got It', subScreen: title } }}
        />
      </View>
    </BottomSheet>
  );
}
