import { type GetUserDetailsQuery, useGetUserDetailsQuery } from '@/api/documents/account.generated';
import type { Problem } from '@/app/forms/useForm';
import { useStepForm } from '@/app/forms/useStepForm';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSaveUserDetails } from '@/app/user/useSaveUserDetails';
import { occupations } from '@/names/lists';
import { RouteNames } from '@/names/routes';
import { genderOf, maritalLabelOf, maritalStatusOf } from '@/onboarding/personal/choices';
import { recordValidationErrorEvent } from '@/services/analytics';
import { Input, Loader, Picker } from '@/ui/kit';
import { GenderAndMaritalStatus } from '../GenderAndMaritalStatus';
import { birthPlaceProblem, nameProblem } from './documentRules';
import { StepPage } from './StepPage';

const OCCUPATIONS = occupations.map(({ label }) => label);
const NOTHING = {
  fathersName: '',
  mothersFirstName: '',
  placeOfBirth: '',
  occupationCode: occupations[0].value as string,
  gender: '',
  maritalStatus: '',
};

function valuesOf(user: GetUserDetailsQuery | undefined) {
  if (!user) return undefined;
  const { userPersonalDetails: person, userFatcaDetails } = user.userDetails?.entity ?? {};
  const { fathersName, mothersFirstName, occupationCode, gender, maritalStatus } = person ?? {};
  const about = { gender, maritalStatus: maritalLabelOf(maritalStatus) };
  return { fathersName, mothersFirstName, occupationCode, placeOfBirth: userFatcaDetails?.placeOfBirth, ...about };
}

const REPORTED_NAMES: Partial<Record<keyof typeof NOTHING, string>> = {
  fathersName: 'Fathers Name',
  mothersFirstName: 'Mothers Name',
  placeOfBirth: 'Birth place',
};

/** The details that the agency needs besides the documents: parents, place of birth and occupation. */
export default function KycPersonalDetails() {
  const navigation = useNavigation();
  const { data, loading } = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const { save, isSaving } = useSaveUserDetails();
  const form = useStepForm('personal', NOTHING, { known: valuesOf(data) });
  const { fathersName, mothersFirstName, placeOfBirth, occupationCode, gender, maritalStatus } = form.values;
  const isNewerKyc = data?.userDetails?.ndmlKycEnabledForUser ?? false;
  const chosen = (answer: string): Problem => isNewerKyc && !answer;
  const { fields, isValid } = form.check(
    {
      fathersName: () => nameProblem(fathersName),
      mothersFirstName: () => nameProblem(mothersFirstName),
      placeOfBirth: birthPlaceProblem,
      occupationCode: () => undefined,
      gender: chosen,
      maritalStatus: chosen,
    },
    (name, errorMessage) =>
      recordValidationErrorEvent({
        extraInfo: { fieldName: REPORTED_NAMES[name], valid: false, fromServer: false, errorMessage },
      }),
  );
  const isBegun = Boolean(fathersName || mothersFirstName || placeOfBirth);
  if (loading && !data && !isBegun) return <Loader />;

  const next = async () => {
    const asked = { fathersName, fathersOrSpouseFirstName: fathersName, mothersFirstName, occupationCode };
    const about = isNewerKyc ? { gender: genderOf(gender), maritalStatus: maritalStatusOf(maritalStatus) } : {};
    const userDetail = { userPersonalDetails: { ...asked, ...about }, userFatcaDetails: { placeOfBirth } };
    const outcome = await save({ userDetail });
    if (outcome.is === 'saved') navigation.push(RouteNames.KYC_ADDRESS_ROUTE);
    if (outcome.is !== 'refused') return;
    const { fathersOrSpouseFirstName } = outcome.messages;
    form.refuse({ fathersName: fathersOrSpouseFirstName, ...outcome.messages });
  };
  return (
    <StepPage isReady={isValid} isSaving={isSaving} onNext={next}>
      <Input {...fields.fathersName} holds="name" label="Father’s name (As per your PAN card)" />
      <Input {...fields.mothersFirstName} holds="name" label="Mother’s Name" />
      <Input
        {...fields.placeOfBirth}
        holds="name"
        label="Place of Birth "
        placeholder="Eg. Bengaluru"
        showPlaceholder
      />
      <Picker
        data={OCCUPATIONS}
        error={fields.occupationCode.error}
        onValueChange={(_, index) => form.set({ occupationCode: occupations[index]?.value })}
        selectedValue={occupations.findIndex(({ value }) => value === occupationCode)}
        title="Occupation"
      />
      {isNewerKyc ? <GenderAndMaritalStatus fields={fields} /> : null}
    </StepPage>
  );
}
