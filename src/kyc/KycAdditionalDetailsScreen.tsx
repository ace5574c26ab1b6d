import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import {
  type GetPendingActionsAndAddressDetailsQuery,
  useGetPendingActionsAndAddressDetailsQuery,
} from '@/api/documents/account.generated';
import { useForm } from '@/app/forms/useForm';
import { lookupProblem } from '@/app/forms/useLookup';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSaveUserDetails } from '@/app/user/useSaveUserDetails';
import { Color } from '@/names/colors';
import { PendingActions } from '@/names/schemaEnums';
import { genderOf, maritalLabelOf, maritalStatusOf } from '@/onboarding/personal/choices';
import { PersonalInfoItem } from '@/onboarding/personal/PersonalInfoItem';
import { PIN_TEXTS } from '@/onboarding/personal/PinCodeField';
import { recordValidationErrorEvent } from '@/services/analytics';
import { Button, Card, Header, Loader } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { UIutils } from '@/ui/widgets/UIutils';
import { GenderAndMaritalStatus } from './GenderAndMaritalStatus';
import { isCityComing, PLACE, PlaceFields, usePlaceOf } from './PlaceFields';

type Person = NonNullable<
  NonNullable<GetPendingActionsAndAddressDetailsQuery['userDetails']>['entity']
>['userPersonalDetails'];

const styles = StyleSheet.create({
  content: { padding: DIMENS.margin, gap: DIMENS.margin40 },
  known: { padding: DIMENS.margin },
  button: { margin: 0 },
});

const NOTHING = { pincode: '', city: '', state: '', gender: '', maritalStatus: '' };
const REPORTED_NAMES: Partial<Record<string, string>> = { pincode: 'Pincode', city: 'City' };

const valuesOf = (person: Person) => ({ ...person, maritalStatus: maritalLabelOf(person?.maritalStatus) });

interface FormProps {
  person: Person | undefined;
  /** Whether the user has entered anything yet. */
  isBegun: { current: boolean };
}

function DetailsForm({ person, isBegun }: FormProps) {
  const navigation = useNavigation();
  const theme = useTheme();
  const { save, isSaving } = useSaveUserDetails('Could not save details');
  const form = useForm(NOTHING);
  isBegun.current = Object.values(form.values).some(Boolean);
  const last = useRef(person);
  useEffect(() => {
    // Values saved on a screen above this one are newer than those typed here.
    if (person && last.current !== undefined && !navigation.isFocused()) {
      form.renew(valuesOf(person), valuesOf(last.current), PLACE);
    }
    last.current = person;
  }, [person]);
  const place = usePlaceOf(form);
  const { pincode, city, state, gender, maritalStatus } = form.values;
  const { fields, isValid } = form.check(
    {
      pincode: () => lookupProblem(place, PIN_TEXTS),
      // A city from the look-up is valid, however short its name is.
      city: (name) => isCityComing(name, place) || (name.length <= 2 && !isFound(name) && 'Enter a valid city name'),
      state: (code) => !code,
      gender: (answer) => !answer,
      maritalStatus: (answer) => !answer,
    },
    (name, message) =>
      recordValidationErrorEvent({
        extraInfo: { fieldName: REPORTED_NAMES[name], fromServer: false, valid: false, message },
      }),
  );
  function isFound(name: string): boolean {
    return place.is === 'found' && place.found.Districtname === name;
  }

  const submit = async () => {
    const details = { pincode, city, state, gender: genderOf(gender), maritalStatus: maritalStatusOf(maritalStatus) };
    const outcome = await save({ userDetail: { userPersonalDetails: details } });
    if (outcome.is === 'refused') form.refuse(outcome.messages);
    if (outcome.is !== 'saved') return;
    UIutils.showToast('Details saved successfully', theme[Color.Success]);
    navigation.goBack();
  };
  if (isSaving) return <Loader />;
  return (
    <>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <PlaceFields fields={fields} place={place} />
        <GenderAndMaritalStatus fields={fields} />
      </ScrollView>
      <FootBar>
        <Button disabled={!isValid} label="Submit" onPress={submit} style={styles.button} />
      </FootBar>
    </>
  );
}

function AvailableDetails({ person }: { person: Person | undefined }) {
  if (!person) return null;
  const rows = [
    ['Pincode', person.pincode],
    ['City', person.city],
    ['State', person.state],
    ['Gender', person.gender],
    ['Marital Status', person.maritalStatus],
  ] as const;
  return (
    <ScrollView contentContainerStyle={styles.known}>
      <Card padding={DIMENS.paddingMedium}>
        {rows.map(([title, value]) => (value ? <PersonalInfoItem key={title} title={title} value={value} /> : null))}
      </Card>
    </ScrollView>
  );
}

/** Asks for details that the KYC records still lack. If they lack none, the screen shows them. */
export default function KycAdditionalDetailsScreen() {
  const navigation = useNavigation();
  const { data, loading } = useGetPendingActionsAndAddressDetailsQuery({ fetchPolicy: 'network-only' });
  // Once the user has begun the form it stays, also after saving it has completed the records.
  const isSettled = useRef<boolean>(undefined);
  const isBegun = useRef(false);
  if (!loading && data) {
    const isComplete = data.pendingActions?.includes(PendingActions.KYC_ADDITIONAL_INFO_PENDING) === false;
    isSettled.current ??= isComplete && !isBegun.current;
  }
  const header = <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title="Personal Details" />;
  // If the server can't be reached, the form is shown until it can.
  if (isSettled.current === undefined && loading && !isBegun.current) return <Loader header={header} />;
  return (
    <Page>
      {header}
      {isSettled.current ? (
        <AvailableDetails person={data?.userDetails?.entity?.userPersonalDetails} />
      ) : (
        <DetailsForm isBegun={isBegun} person={data?.userDetails?.entity?.userPersonalDetails} />
      )}
    </Page>
  );
}
