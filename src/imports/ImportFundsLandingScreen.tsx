import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigateToImportFundsInputScreen } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { TextType } from '@/names/textTypes';
import { Button, Card, Header, Icon, Loader, TextView } from '@/ui/kit';
import { buttonStyles } from '@/ui/kit/buttonStyles';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { MarkedLine } from '@/ui/widgets/MarkedLine';
import { Page } from '@/ui/widgets/Page';
import { EasyImportSheet } from './EasyImportSheet';
import { ImportFundsError } from './ImportFundsError';
import { ImportPicture } from './ImportPicture';
import { useImportFlags } from './importFlags';
import { OtherMethodsSheet } from './OtherMethodsSheet';
import { SafetyLine } from './SafetyLine';
import { StatementSteps } from './StatementSteps';

const styles = StyleSheet.create({
  page: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.largeMargin },
  upload: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin },
  text: { flex: 1 },
  button: { margin: 0 },
});

function UploadCard({ onPress }: { onPress: () => void }) {
  return (
    <Card onPress={onPress} padding={DIMENS.padding} trackingData={{ extraInfo: { label: 'Upload statement' } }}>
      <View style={styles.upload}>
        <Icon name="icon-upload" size={40} />
        <View style={styles.text}>
          <TextView type={TextType.Action}>Upload statement</TextView>
          <TextView color={Color.Text2} type={TextType.Tag}>
            Already have CAS statement? Just upload
          </TextView>
        </View>
        <Icon name="chevron-right" size={20} />
      </View>
    </Card>
  );
}

const AboutMailbox = ({ onMore }: { onMore: () => void }) => (
  <View>
    <TextView accessibilityRole="header" type={TextType.Headline4}>
      What is Easy Import?
    </TextView>
    <View role="list">
      <MarkedLine text="One stop for your fund management" />
      <MarkedLine text="Invest more and redeem with ease on your current investments" />
    </View>
    <Button block={false} label="Learn More" mode="text" onPress={onMore} small style={buttonStyles.link} />
  </View>
);

/** The start page for importing funds that the user holds elsewhere. */
export default function ImportFundsLandingScreen() {
  const navigation = useNavigation();
  const flags = useImportFlags();
  const [sheet, setSheet] = useState<'about' | 'methods'>();
  const close = () => setSheet(undefined);
  const open = (mode: string) => {
    close();
    navigateToImportFundsInputScreen(navigation, mode, false);
  };
  const header = (
    <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title="Import external funds" />
  );
  if (!flags) return <Loader header={header} />;
  if (!flags.isOn) return <ImportFundsError onPress={navigation.goBack} />;
  return (
    <Page>
      {header}
      <ScrollView contentContainerStyle={styles.page}>
        <ImportPicture />
        <StatementSteps />
        {flags.hasMailbox ? (
          <AboutMailbox onMore={() => setSheet('about')} />
        ) : (
          <UploadCard onPress={() => open(IMPORT_FUND_MODES.UPLOAD)} />
        )}
        <SafetyLine />
      </ScrollView>
      {flags.hasMailbox ? (
        <FootBar>
          <Button label="Easy Import" onPress={() => open('AUTO')} style={styles.button} />
          <Button label="Other Methods" mode="text" onPress={() => setSheet('methods')} style={styles.button} />
        </FootBar>
      ) : null}
      <EasyImportSheet onClose={close} open={sheet === 'about'} />
      <OtherMethodsSheet onChoose={open} onClose={close} open={sheet === 'methods'} />
    </Page>
  );
}
