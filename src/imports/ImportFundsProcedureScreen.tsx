import { StyleSheet, View } from 'react-native';
import { navigateToImportFundsInputScreen } from '@/app/destinations/openers';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { TextType } from '@/names/textTypes';
import { commonConstants } from '@/services/assets';
import { Button, Header, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { ImportPicture } from './ImportPicture';
import { ProcedureItem, type ProcedureStep } from './ProcedureItem';
import { SafetyLine } from './SafetyLine';

const DETAILS: ProcedureStep = {
  title: 'Provide Email ID & PAN number',
  subTitle: 'Share your email ID and PAN linked with your external investments',
};
const STATEMENT = 'Download the CAS received to your email ID and add here. Also, provide the password for the CAS.';

const UPLOADING: ProcedureStep[] = [
  DETAILS,
  { title: 'Provide CAS & Password', subTitle: STATEMENT },
  { title: 'Upload', subTitle: STATEMENT },
];
const FORWARDING: ProcedureStep[] = [
  DETAILS,
  {
    title: 'Automated CAS generation',
    subTitle: 'We shall automatically generate your CAS statement from CAMS. It will be sent to your email ID.',
  },
  {
    title: 'Forward Statement Email',
    subTitle: 'Forward the email from CAMS with your consolidated account statement (CAS) to the following email ID',
    email: commonConstants.email.imports,
  },
];

const styles = StyleSheet.create({
  page: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.largeMargin },
  safety: { alignItems: 'center', paddingVertical: DIMENS.mediumPadding },
  button: { margin: 0 },
});

/** Explains the steps of an import before it starts. */
export default function ImportFundsProcedureScreen() {
  const navigation = useNavigation();
  const { mode } = useParams<'IMPORT_FUNDS_PROCEDURE_SCREEN'>();
  const isUpload = mode === IMPORT_FUND_MODES.UPLOAD;
  const steps = isUpload ? UPLOADING : FORWARDING;
  return (
    <Page>
      <Header
        elevated={false}
        onBackPress={navigation.goBack}
        showBackbutton
        title={isUpload ? 'Easy import: Upload statement' : 'Easy import: Forward statement'}
      />
      <ScrollView contentContainerStyle={styles.page}>
        <ImportPicture />
        <View>
          <TextView accessibilityRole="header" type={TextType.Headline3}>
            {isUpload ? 'Upload statement' : 'Forward email'}
          </TextView>
          <TextView color={Color.Text2} type={TextType.Body}>
            Follow these simple steps to import your external funds
          </TextView>
        </View>
        <View role="list">
          {steps.map((step, index) => (
            <ProcedureItem data={step} index={index + 1} isLast={index === steps.length - 1} key={step.title} />
          ))}
        </View>
      </ScrollView>
      <View style={styles.safety}>
        <SafetyLine />
      </View>
      <FootBar>
        <Button
          label="Start import"
          onPress={() => navigateToImportFundsInputScreen(navigation, mode ?? '')}
          style={styles.button}
        />
      </FootBar>
    </Page>
  );
}
