import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { commonConstants } from '@/services/assets';
import { mailtoLink } from '@/services/mailtoLink';
import { getSupportEmailBody } from '@/services/supportMail';
import { Drawing } from '@/ui/illustrations/Drawing';
import { BottomSheet, Button, Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';

interface Props {
  open: boolean;
  /** The caller must set `open` to false. */
  onClose: () => void;
  fund: Record<string, unknown>;
}

const FEATURES = [
  'Choose from all the available dates of the month - no restrictions',
  'Your SIP, your control - hasslefree Edit, Pause and Cancel.',
];

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.marginMedium },
  feature: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  text: { flex: 1 },
  picture: { alignItems: 'center' },
  button: { margin: 0 },
});

function Content({ onClose }: Pick<Props, 'onClose'>) {
  const navigation = useNavigation();
  const learnMore = async () => {
    onClose();
    const body = await getSupportEmailBody();
    navigation.navigate(RouteNames.FAQ_ROUTE, {
      shouldFetchQuestions: true,
      categoryId: 'FAQ_SIP_PLUS',
      sectionId: 'FAQ_FEATURE_SPECIFIC',
      category: 'FAQs for SIP+',
      supportURL: mailtoLink({ to: commonConstants.email.invest, subject: 'SIP+', body }),
    });
  };
  return (
    <View style={styles.content}>
      <BottomSheetHeader
        extraTrackingInfo={{ label: 'SIP pro bottomsheet close' }}
        onClose={onClose}
        text="What is SIP+?"
        textType={TextType.Headline3}
      />
      <View style={styles.picture}>
        <Drawing name="sip-plus" width={160} />
      </View>
      <TextView type={TextType.Body}>
        SIP+ is a solution to get rid of the limitations and provide you a seamless experience in your SIP investment
        journey.
      </TextView>
      <TextView type={TextType.Action}>Key Features</TextView>
      {FEATURES.map((feature) => (
        <View key={feature} style={styles.feature}>
          <Icon name="checkmark" size={24} type="success" />
          <TextView style={styles.text} type={TextType.Body}>
            {feature}
          </TextView>
        </View>
      ))}
      <Button label="OK, Understood" onPress={onClose} style={styles.button} />
      <Button label="Learn More" mode="text" onPress={learnMore} style={styles.button} />
    </View>
  );
}

export function SipPlusSheet({ open, onClose, fund }: Props) {
  return (
    <BottomSheet
      onClose={(reason) => reason === 'user' && onClose()}
      open={open}
      trackingData={{ extraInfo: { label: 'What is SIP+?', ...fund } }}
    >
      <Content onClose={onClose} />
    </BottomSheet>
  );
}
