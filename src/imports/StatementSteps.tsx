import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { opener } from '@/platform/opener';
import { settings } from '@/services/settings';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { MarkedLine } from '@/ui/widgets/MarkedLine';

const REQUEST_PAGE = `${settings.CAMS_SITE}/Investors/Statements/Consolidated-Account-Statement`;

const CHOICES = [
  'Select CAS - CAMS + KFintech',
  'Select Statement type - Detailed',
  'Select specified period from 01-Jan-1990 to current date',
  'Select Folio listing - with zero balance folios',
  'Enter your details, create password and submit the request to receive CAS statement to your registered email id',
];

const styles = StyleSheet.create({
  steps: { gap: DIMENS.margin },
  step: { flexDirection: 'row', alignItems: 'flex-start', gap: DIMENS.marginMedium },
  number: { minWidth: 56, alignItems: 'center', paddingVertical: 2, borderRadius: DIMENS.radius4 },
  title: { flex: 1 },
  choices: { marginTop: DIMENS.mediumMargin },
});

function Step({ number, title }: { number: string; title: string }) {
  const theme = useTheme();
  return (
    <View style={styles.step}>
      <View style={[styles.number, { backgroundColor: theme[Color.BG27] }]}>
        <TextView type={TextType.Tag}>{number}</TextView>
      </View>
      <TextView style={styles.title} type={TextType.Action}>
        {title}
      </TextView>
    </View>
  );
}

/** How to get the registrar's statement, and what to do with it. */
export function StatementSteps() {
  const openPage = () => void opener.openLink(REQUEST_PAGE).catch(console.debug);
  return (
    <View style={styles.steps}>
      <View>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          Easy Import
        </TextView>
        <TextView color={Color.Text2} type={TextType.Body}>
          Easy 2 step process to track all your external mutual funds on Vontra app
        </TextView>
      </View>
      <View>
        <Step number="Step 1 " title="Generate consolidated account statement (CAS)" />
        <View role="list" style={styles.choices}>
          <MarkedLine
            color={Color.Primary}
            mark="-"
            onPress={openPage}
            text="Visit CAMS CAS generator"
            type={TextType.Action}
          />
          {CHOICES.map((text) => (
            <MarkedLine key={text} mark="-" onMarkPress={openPage} text={text} />
          ))}
        </View>
      </View>
      <Step number="Step 2" title="Upload the latest CAS report received from CAMS (PDF file)" />
    </View>
  );
}
