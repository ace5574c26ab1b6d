import { StyleSheet, View } from 'react-native';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { ErrorFomat } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { GENERIC_ERROR_IMAGE_URL } from '@/services/assets';
import { Button, Container, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ImageView } from '@/ui/widgets/ImageView';
import { PURCHASE_FORMS } from '../beforePayment/purchaseFlow';
import { DEFAULT_ERROR_CONFIG, type PaymentErrorConfig } from './paymentErrors';

export interface PaymentErrorParams {
  errorFormat: PaymentErrorConfig['errorFormat'];
  message: string;
  ctas: PaymentErrorConfig['ctas'];
  /** Whether the user may add a further bank account. */
  addBankAllowed: boolean;
}

const styles = StyleSheet.create({
  body: { flex: 1, alignItems: 'center', paddingTop: 100, gap: DIMENS.margin },
  message: { textAlign: 'center' },
  actions: { flexDirection: 'row', gap: DIMENS.margin },
  action: { flex: 1 },
  link: { minHeight: DIMENS.actionableHeight, justifyContent: 'center' },
});

/** Shows why a payment failed, with the actions that the server offers for this reason. */
export default function PaymentErrorScreen() {
  const navigation = useNavigation();
  const theme = useTheme();
  const { errorFormat, message, ctas = [], addBankAllowed = false } = useParams<'PAYMENTS_ERROR_ROUTE'>();
  const [first = DEFAULT_ERROR_CONFIG.ctas[0]!, second] = ctas;

  const follow = (target: string) => {
    if (target === 'HOME_PAGE') return leaveFlow(navigation, PURCHASE_FORMS, RouteNames.MAIN_ROUTE);
    if (target === 'PROFILE') return navigation.replace(RouteNames.PROFILE_ROUTE);
    if (target !== 'ADD_BANK') return navigation.goBack();
    if (!addBankAllowed) return navigation.replace(RouteNames.BANK_AND_MANDATE_DETAILS_ROUTE);
    navigation.replace(RouteNames.BANK_DETAILS_ROUTE, { addBankType: 'secondary', origin: 'payment' });
  };

  const hasTwo = errorFormat === ErrorFomat.ERROR_PAGE_CTA_2 && second;
  return (
    <Container>
      <View style={styles.body}>
        <ImageView
          resizeMode="contain"
          source={{ uri: GENERIC_ERROR_IMAGE_URL }}
          style={{ width: 250, height: 250, flexShrink: 1 }}
        />
        <TextView accessibilityLiveRegion="polite" color={Color.Text3} style={styles.message} type={TextType.Body}>
          {message}
        </TextView>
        {hasTwo ? null : (
          <Touchable
            onPress={() => follow(first.target)}
            style={styles.link}
            trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: first.label } }}
          >
            <TextView color={Color.Primary} type={TextType.Action}>
              {first.label}
            </TextView>
          </Touchable>
        )}
      </View>
      {hasTwo ? (
        <View style={styles.actions}>
          <View style={styles.action}>
            <Button
              label={first.label}
              mode="outlined"
              onPress={() => follow(first.target)}
              style={{ margin: 0, borderColor: theme[Color.Primary] }}
            />
          </View>
          <View style={styles.action}>
            <Button label={second.label} onPress={() => follow(second.target)} style={{ margin: 0 }} />
          </View>
        </View>
      ) : null}
    </Container>
  );
}
