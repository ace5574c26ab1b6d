import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { type GetUserDetailsQuery, useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useForm } from '@/app/forms/useForm';
import { lookupProblem, usePinLookup } from '@/app/forms/useLookup';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { warnIfOtherPan } from '@/app/user/otherPan';
import { useSaveUserDetails } from '@/app/user/useSaveUserDetails';
import { CartBar } from '@/invest/CartBar';
import { useOwnCart } from '@/invest/useOwnCart';
import { Color } from '@/names/colors';
import { USER_DETAILS_WORKFLOW } from '@/names/constants';
import { TextType } from '@/names/textTypes';
import { recordValidationErrorEvent } from '@/services/analytics';
import { type PinCode, stateCodeOf } from '@/services/places';
import { Button, Input, TextView } from '@/ui/kit';
import { DateInput } from '@/ui/kit/DateInput';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { SavingSheet } from '@/ui/widgets/SavingSheet';
import { ChipQuestion } from './ChipQuestion';
import { GENDERS, genderOf, MARITAL_LABELS, maritalLabelOf, maritalStatusOf } from './choices';
import { leaveSavedDetails } from './detailsSaved';
import { PanField } from './PanField';
import { PinCodeField } from './PinCodeField';
import { birthDateProblem, nameProblem, panProblem } from './personalRules';
import { usePanLookup } from './usePanLookup';

const NATIONALITIES = ['Indian', 'Other'];
const PIN_TEXTS = { incomplete: 'Enter a valid pincode', unknown: 'Wrong pincode' };
/** Only errors of these fields keep the user on the screen. */
const BLOCKING_FIELDS = ['fullName', 'pincode', 'pan', 'dateOfBirth'];

const EMPTY = {
  pan: '',
  fullName: '',
  dateOfBirth: '',
  pincode: '',
  gender: '',
  maritalStatus: '',
  nationality: 'Indian',
};
const FIELD_NAMES: Partial<Record<keyof typeof EMPTY, string>> = {
  pan: 'PAN',
  fullName: 'User Name',
  dateOfBirth: 'Date of Birth',
  pincode: 'PIN Code',
};

const styles = StyleSheet.create({
  form: { padding: DIMENS.padding, gap: DIMENS.fieldMargin },
  button: { margin: 0 },
});

function recordProblem(field: keyof typeof EMPTY, errorMessage: string, value: string) {
  const isSecret = field === 'pan' || field === 'dateOfBirth';
  recordValidationErrorEvent({
    extraInfo: { fieldName: FIELD_NAMES[field], errorMessage, fromServer: false },
    metabaseData: { enteredText: isSecret ? '' : value },
  });
}

type Saved = NonNullable<NonNullable<GetUserDetailsQuery['userDetails']>['entity']>['userPersonalDetails'];

const valuesOf = (saved: Saved) => ({ ...saved, maritalStatus: maritalLabelOf(saved?.maritalStatus) });

/** The personal details that the law requires before a first investment. */
export default function PersonalDetailsScreen() {
  const navigation = useNavigation();
  const params = useParams<'PERSONAL_DETAILS_ROUTE'>();
  const isSetUpStep = params.triggeredFrom === USER_DETAILS_WORKFLOW;
  const extraInfo = { userDetailsWorkflow: isSetUpStep };
  const trackingData = { extraInfo };

  const cart = useOwnCart();
  const { data, loading } = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const saved = data?.userDetails?.entity?.userPersonalDetails;
  const saving = useSaveUserDetails();
  const form = useForm(EMPTY);
  const savedPan = saved?.pan;
  // A saved PAN can't be changed. If another device has saved one, it replaces what is being typed here.
  const pan = savedPan || form.values.pan;
  const { pincode } = form.values;

  /** Null if the user had no record yet, undefined until it was loaded. */
  const lastSaved = useRef(saved);
  useEffect(() => {
    const before = lastSaved.current;
    lastSaved.current = saved;
    if (!saved) return;
    if (before !== undefined && !navigation.isFocused()) form.renew(valuesOf(saved), valuesOf(before));
    else form.fill(valuesOf(saved));
    form.showProblems(...(['pan', 'fullName', 'dateOfBirth', 'pincode'] as const).filter((field) => saved[field]));
  }, [saved]);

  const isPanRight = !panProblem(pan);
  const agency = usePanLookup(pan, isPanRight && !savedPan && (!loading || data !== undefined));
  const place = usePinLookup(pincode);
  /** No error is shown for a PIN code or a date that is still being typed. */
  const [isTypingPin, setTypingPin] = useState(false);
  const [isTypingDate, setTypingDate] = useState(false);

  // The name from the sign-in may be a nickname. Only a name that belongs to a PAN is settled.
  const settledName = agency.holderName ?? (savedPan && saved?.dateOfBirth && saved.fullName) ?? undefined;
  const fullName = settledName || form.values.fullName;
  const isPanTaken = pan.length >= 9;
  /**
   * Until the agency has answered, the field may show a nickname, which can't be corrected once it is saved with the PAN.
   */
  const isNameUnconfirmed = agency.is === 'looking' || agency.is === 'failed';
  const isNameOpen = !settledName && !(isPanTaken && (!isPanRight || isNameUnconfirmed));

  const { fields, isValid } = form.check(
    {
      pan: () => panProblem(pan),
      fullName: (typed) => !settledName && (isNameUnconfirmed || nameProblem(typed)),
      dateOfBirth: birthDateProblem,
      pincode: () => lookupProblem(place, PIN_TEXTS),
      gender: (answer) => !answer,
      maritalStatus: (answer) => !answer,
      nationality: (answer) => !NATIONALITIES.includes(answer),
    },
    recordProblem,
  );

  /** A change to a complete PAN clears the name, which belonged to that PAN. */
  const typePan = (typed: string) =>
    form.set(pan.length === 10 && typed.length < 10 ? { pan: typed, fullName: '' } : { pan: typed });

  /** Fields that were not changed here keep their newest stored value: another device may have changed them. */
  const detailsWith = (stored: Saved | undefined, { Districtname, statename }: PinCode) => {
    const { gender, maritalStatus, ...given } = stored ? form.valuesWith(valuesOf(stored)) : form.values;
    const isSamePlace = stored?.city && stored.state && given.pincode === stored.pincode;
    return {
      ...given,
      pan,
      fullName: settledName ? (savedPan && stored?.fullName) || settledName : given.fullName,
      gender: genderOf(gender),
      maritalStatus: maritalStatusOf(maritalStatus),
      city: isSamePlace ? stored.city : Districtname,
      state: isSamePlace ? stored.state : stateCodeOf(statename),
    };
  };

  const save = async () => {
    if (place.is !== 'found') return;
    if (Keyboard.isVisible()) Keyboard.dismiss();
    const { found } = place;
    const outcome = await saving.save((now) => {
      if (warnIfOtherPan(now, pan)) return null;
      const userPersonalDetails = detailsWith(now.userDetails?.entity?.userPersonalDetails, found);
      return { userDetail: { userPersonalDetails }, validationGroup: 'PRE_PAYMENT_CHECKS' };
    }, BLOCKING_FIELDS);
    if (outcome.is === 'refused') form.refuse(outcome.messages);
    if (outcome.is === 'saved') leaveSavedDetails(navigation, params, outcome.record.entity);
  };

  const { gender, maritalStatus, nationality } = form.values;
  const metabaseData = { name: fullName, pinCode: pincode, gender, maritalStatus, nationality };
  const button = { disabled: !isValid || saving.isSaving, onPress: save };
  const question = (field: 'gender' | 'maritalStatus' | 'nationality', label: string, answers: readonly string[]) => (
    <ChipQuestion
      answers={answers}
      chosen={form.values[field]}
      extraInfo={extraInfo}
      label={label}
      onChoose={(answer) => form.set({ [field]: answer })}
    />
  );
  const faded = isNameOpen ? undefined : Color.Border3;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.form} showsVerticalScrollIndicator={false}>
        <PanField
          editable={!savedPan}
          error={fields.pan.error}
          note={isPanRight && isNameOpen ? '* PAN number can’t be modified once saved' : undefined}
          onLeft={fields.pan.onBlur}
          onTyped={typePan}
          check={agency.is === 'looking' ? 'verifying' : agency.holderName ? 'verified' : undefined}
          trackingData={trackingData}
          value={pan}
        />
        {agency.retry ? (
          <TextView accessibilityRole="button" color={Color.Primary} onPress={agency.retry} type={TextType.Action}>
            Verify PAN again
          </TextView>
        ) : null}
        <Input
          {...fields.fullName}
          autoCapitalize="words"
          color={faded}
          editable={isNameOpen}
          holds="name"
          label="Name as per PAN"
          labelColor={faded}
          placeholder="Eg: Tarini Vaidya"
          showPlaceholder
          trackingData={trackingData}
          value={settledName || form.typed.fullName}
        />
        <DateInput
          date={form.typed.dateOfBirth}
          error={isTypingDate ? undefined : fields.dateOfBirth.error}
          label="Date of Birth"
          onBegun={() => {
            setTypingDate(true);
            fields.dateOfBirth.onChangeText('');
          }}
          onSelected={(date) => {
            setTypingDate(false);
            fields.dateOfBirth.onChangeText(date);
          }}
          onValidate={() => {
            setTypingDate(false);
            fields.dateOfBirth.onBlur();
          }}
          placeholder="Eg: 04-11-1993"
          trackingData={trackingData}
        />
        <PinCodeField
          {...fields.pincode}
          error={isTypingPin && place.is === 'incomplete' ? undefined : fields.pincode.error}
          onBlur={() => {
            setTypingPin(false);
            fields.pincode.onBlur();
          }}
          onFocus={() => setTypingPin(true)}
          place={place}
          placeholder="E.g. 301001"
          trackingData={trackingData}
        />
        {question('gender', 'Gender', GENDERS)}
        {question('maritalStatus', 'Marital Status', MARITAL_LABELS)}
        {question('nationality', 'Nationality', NATIONALITIES)}
      </ScrollView>
      {cart && !isSetUpStep ? (
        <CartBar {...button} cart={cart} trackingData={{ extraInfo: { label: 'Next', ...extraInfo }, metabaseData }} />
      ) : (
        <FootBar>
          <Button
            {...button}
            label="Done"
            style={styles.button}
            trackCTAStatus
            trackingData={{ extraInfo, metabaseData }}
          />
        </FootBar>
      )}
      <SavingSheet open={saving.isSaving} trackingData={trackingData} />
    </Page>
  );
}
