import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { lookupProblem } from '@/app/forms/useLookup';
import { useStepForm } from '@/app/forms/useStepForm';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSaveUserDetails } from '@/app/user/useSaveUserDetails';
import { RouteNames } from '@/names/routes';
import { PIN_TEXTS } from '@/onboarding/personal/PinCodeField';
import { recordValidationErrorEvent } from '@/services/analytics';
import { Input } from '@/ui/kit';
import { isCityComing, PLACE, PlaceFields, usePlaceOf } from '../PlaceFields';
import { writeAddressProofToStore } from './documentRecords';
import { addressProblem } from './documentRules';
import { StepPage } from './StepPage';

const NOWHERE = { pincode: '', city: '', state: '', address: '' };
const valuesOf = ({ pincode, city, state, address }: { readonly [name in keyof typeof NOWHERE]?: string | null }) => ({
  pincode,
  city,
  state,
  address,
});
const REPORTED_NAMES = { pincode: 'Pincode', city: 'City', state: 'State', address: 'Address' };
const SHORT_CITY = 'Enter a valid city name';

/** Asks for the address as written on the address proof. */
export default function AddressDetails() {
  const navigation = useNavigation();
  const { save, isSaving } = useSaveUserDetails();
  const { data } = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const person = data?.userDetails?.entity?.userPersonalDetails;
  const form = useStepForm('address', NOWHERE, { known: data && valuesOf(person ?? {}), linked: PLACE });
  const place = usePlaceOf(form);
  const { pincode, city, state, address } = form.values;
  const { fields, isValid } = form.check(
    {
      pincode: () => lookupProblem(place, PIN_TEXTS),
      city: () => isCityComing(city, place) || (!city && SHORT_CITY),
      state: () => !state,
      address: () => addressProblem(address),
    },
    (name, message) =>
      recordValidationErrorEvent({
        extraInfo: { fieldName: REPORTED_NAMES[name], fromServer: false, valid: false, message },
      }),
  );
  // A warning only: some places have names of two letters.
  const warning = city && city.length <= 2 ? SHORT_CITY : undefined;

  const next = async () => {
    writeAddressProofToStore({ address });
    const outcome = await save({ userDetail: { userPersonalDetails: { address, pincode, city, state } } });
    if (outcome.is === 'saved') navigation.push(RouteNames.KYC_DIGI_SIGN_ROUTE);
    if (outcome.is === 'refused') form.refuse(outcome.messages);
  };
  return (
    <StepPage isReady={isValid} isSaving={isSaving} onNext={next}>
      <PlaceFields
        fields={{ ...fields, city: { ...fields.city, error: fields.city.error ?? warning } }}
        place={place}
      />
      <Input
        {...fields.address}
        holds="text"
        label="Address (As per your Address proof)"
        minHeight={156}
        multiline
        textContentType="fullStreetAddress"
      />
    </StepPage>
  );
}
