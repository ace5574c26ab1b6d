import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { commonConstants } from '@/services/assets';
import { openSupportMail } from '@/services/writeMail';
import { Container, Icon, TextView, Touchable } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  page: { gap: DIMENS.marginMedium },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: DIMENS.padding,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  words: { flex: 1 },
});

interface AddressProps {
  title: string;
  address: string;
  onPress: () => void;
}

function Address({ title, address, onPress }: AddressProps) {
  const theme = useTheme();
  return (
    <Touchable
      onPress={onPress}
      style={[styles.card, { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] }]}
    >
      <View style={styles.words}>
        <TextView type={TextType.Action}>{title}</TextView>
        <TextView color={Color.Text3} type={TextType.Tag}>
          {address}
        </TextView>
      </View>
      <Icon name="chevron-right" />
    </Touchable>
  );
}

const { invest, support } = commonConstants.email;

/** The e-mail addresses of the support: one for investments, one for tax. */
export default function EmailUs() {
  return (
    <Container>
      <AppStatusBar />
      <View style={styles.page}>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          We’re always there to help
        </TextView>
        <TextView color={Color.Text3} type={TextType.Body}>
          Want to report a problem or have any suggestions? Send us an email and we’ll get back to you soon.
        </TextView>
        <Address
          address={invest}
          onPress={() => {
            recordEvent({ eventName: EVENT_CARD_CLICKED, extraInfo: { label: 'Invest', header: 'Email Us' } });
            void openSupportMail('invest');
          }}
          title="Email for mutual fund investments"
        />
        <Address
          address={support}
          onPress={() => {
            recordEvent({ eventName: EVENT_CARD_CLICKED, extraInfo: { label: 'Tax' } });
            recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Write Mail To ITR' } });
            void openSupportMail('support');
          }}
          title="Email for tax filing"
        />
      </View>
    </Container>
  );
}
