import { StyleSheet, View } from 'react-native';
import type { GetUserDetailsQuery } from '@/api/documents/account.generated';
import { useStepForm } from '@/app/forms/useStepForm';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useSaveUserDetails } from '@/app/user/useSaveUserDetails';
import { Color } from '@/names/colors';
import { KYCStatus, USER_DETAILS_WORKFLOW } from '@/names/constants';
import { EVENT_BUTTON_CLICKED, EVENT_TOAST_DISPLAYED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent, recordPress, recordValidationErrorEvent } from '@/services/analytics';
import { Button, Header, Input, Loader, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { UIutils } from '@/ui/widgets/UIutils';
import { ChipQuestion } from './ChipQuestion';
import { leaveSavedDetails, type PersonalDetailsParams } from './detailsSaved';
import { nameProblem } from './personalRules';

export interface NonKycUserDetailsParams extends Pick<PersonalDetailsParams, 'onInfoSaved' | 'triggeredFrom'> {
  /** The `type` of the screen that led here. */
  redirectType?: string;
}

const NATIONALITIES = ['Indian', 'NRI', 'Others'];
type Entity = NonNullable<GetUserDetailsQuery['userDetails']>['entity'];

/** Shown if a PAN was saved on another device, whose holder's name the KYC agency knows. */
const KYC_FOUND = 'Your KYC was found meanwhile, with your name as per PAN.';
const RESIDENTS_ONLY = 'Currently we serve only resident Indians';

const styles = StyleSheet.create({
  form: { padding: DIMENS.padding, gap: DIMENS.fieldMargin },
  greeting: { gap: DIMENS.smallMargin },
  button: { margin: 0 },
});

/** Asks for details that the KYC agency does not have, since it does not know the user's PAN. */
export default function NonKycUserDetailsScreen() {
  const navigation = useNavigation();
  const theme = useTheme();
  const { onInfoSaved, triggeredFrom, redirectType } = useParams<'NON_KYC_USER_DETAILS_ROUTE'>();
  const saving = useSaveUserDetails();
  // The user can go back to check the PAN. What was typed here is kept.
  const form = useStepForm('agency does not know', { fullName: '', nationality: 'Indian' });
  const { fullName, nationality } = form.values;
  const { fields, isValid } = form.check(
    { fullName: nameProblem, nationality: (answer) => !answer },
    (_, errorMessage, enteredText) =>
      recordValidationErrorEvent({
        extraInfo: { fieldName: 'User Name', errorMessage, fromServer: false },
        metabaseData: { enteredText },
      }),
  );

  const goBack = () => {
    navigation.replace(RouteNames.PERSONAL_DETAILS_ROUTE_V2, { onInfoSaved, triggeredFrom, type: redirectType });
    return true;
  };
  useBackButton(goBack);

  const next = async () => {
    recordPress({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Next', nationality } });
    if (nationality !== 'Indian') {
      UIutils.showToast(RESIDENTS_ONLY, theme[Color.ConrastBG]);
      return recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo: { message: RESIDENTS_ONLY } });
    }
    const userDetail = { userPersonalDetails: { fullName, nationality } };
    let verifiedUser: Entity | undefined;
    const outcome = await saving.save(
      (now) => {
        const entity = now.userDetails?.entity;
        if (entity?.userPersonalDetails?.kycStatus === KYCStatus.VERIFIED) verifiedUser = entity;
        return verifiedUser ? null : { userDetail, validationGroup: 'PRE_PAYMENT_CHECKS' };
      },
      ['fullName'],
    );
    if (verifiedUser) {
      UIutils.showToast(KYC_FOUND);
      return leaveSavedDetails(navigation, { onInfoSaved, type: redirectType }, verifiedUser);
    }
    if (outcome.is === 'refused') form.refuse(outcome.messages);
    if (outcome.is === 'saved') {
      leaveSavedDetails(navigation, { onInfoSaved, type: redirectType }, outcome.record.entity);
    }
  };

  if (saving.isSaving) return <Loader />;
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title="Verification" />
      <ScrollView contentContainerStyle={styles.form}>
        <View style={styles.greeting}>
          <TextView type={TextType.Headline4}>Hello,</TextView>
          <TextView color={Color.Text2} type={TextType.Body}>
            We need a few more details to know you better. Don’t worry, your data is safe with us.
          </TextView>
        </View>
        <Input
          {...fields.fullName}
          autoCapitalize="words"
          holds="name"
          label="Your NAME as per PAN"
          placeholder="Eg. Tarini Vaidya"
          showPlaceholder
          trackingData={{ extraInfo: { userDetailsWorkflow: triggeredFrom === USER_DETAILS_WORKFLOW } }}
        />
        <ChipQuestion
          answers={NATIONALITIES}
          chosen={nationality}
          label="Nationality"
          onChoose={(answer) => form.set({ nationality: answer })}
        />
      </ScrollView>
      <FootBar>
        <Button
          disabled={!isValid}
          label="Next"
          onPress={next}
          style={styles.button}
          trackCTAStatus
          trackPress={false}
        />
      </FootBar>
    </Page>
  );
}
