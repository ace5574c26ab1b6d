import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Button, Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import type { AddressProofKey } from '../addressProofKinds';

export interface KycSampleDocumentsParams {
  proofType?: AddressProofKey;
}

interface Sample {
  label: string;
  front: string;
  /** A passport is read from one page. */
  back?: string;
  isSideBySide?: boolean;
}

const IMAGE_DATA: Record<AddressProofKey, Sample> = {
  aadhar: { label: 'Aadhaar', front: 'aadharfront', back: 'aadharback' },
  passport: { label: 'Passport', front: 'passportfront' },
  'voter-card': { label: 'Voters ID', front: 'votercardfront', back: 'voterback', isSideBySide: true },
  'driving-license': { label: 'Driving License', front: 'drivinglicensefront', back: 'drivinglicenseback' },
};

const HEIGHT = 180;

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.largeMargin, padding: DIMENS.padding },
  page: { padding: DIMENS.padding },
  card: {
    paddingVertical: DIMENS.padding,
    paddingHorizontal: DIMENS.mediumPadding,
    gap: DIMENS.margin,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius20,
  },
  pictures: { gap: DIMENS.margin },
  sideBySide: { flexDirection: 'row', justifyContent: 'center', gap: 0 },
  side: { alignItems: 'center', gap: DIMENS.smallMargin },
  button: { margin: 0 },
});

/** What a good photo of a proof looks like. */
export default function KycSampleDocumentsScreen() {
  const navigation = useNavigation();
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const { proofType = 'aadhar' } = useParams<'KYC_SAMPLE_DOCUMENTS_ROUTE'>();
  const { label, front, back, isSideBySide = false } = IMAGE_DATA[proofType] ?? IMAGE_DATA.aadhar;
  const room = width - 4 * DIMENS.padding;
  const close = () => navigation.goBack();

  const side = (title: string, file: string) => (
    <View style={styles.side}>
      <TextView color={Color.Text2} type={TextType.Subtitle2}>
        {title}
      </TextView>
      <AssetImage
        accessibilityLabel={`${label}, ${title}`}
        height={HEIGHT}
        path={`/images/${file}.png`}
        width={isSideBySide ? (room + DIMENS.padding) / 2 : room}
      />
    </View>
  );
  return (
    <Page>
      <View style={styles.header}>
        <Touchable
          accessibilityLabel="Close"
          hitSlop={12}
          onPress={close}
          trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'X', proofType } }}
        >
          <Icon color={Color.Text1} name="close" size={24} />
        </Touchable>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          Sample Documents
        </TextView>
      </View>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={[styles.card, { borderColor: theme[Color.Border1] }]}>
          <View>
            <TextView type={TextType.Headline4}>{label}</TextView>
            <TextView color={Color.Text3} type={TextType.Tag3}>
              {`Click front and back of your ${label}${proofType === 'aadhar' ? ' card' : ''}. Please make sure all the details are clearly visible.`}
            </TextView>
          </View>
          <View style={[styles.pictures, isSideBySide && styles.sideBySide]}>
            {side('Front Side', front)}
            {back ? side('Back Side', back) : null}
          </View>
        </View>
      </ScrollView>
      <FootBar>
        <Button
          label="OK, Understood"
          onPress={close}
          style={styles.button}
          trackingData={{ extraInfo: { label: 'Ok, I understand', proofType } }}
        />
      </FootBar>
    </Page>
  );
}
