import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { useForm } from '@/app/forms/useForm';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { recordValidationErrorEvent } from '@/services/analytics';
import { Input, Picker, TextView } from '@/ui/kit';
import { DateInput } from '@/ui/kit/DateInput';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { MultiChipSelector } from '@/ui/widgets/MultiChipSelector';
import { nomineeRelations } from './nomineeRecord';
import { type FormField, ID_TYPES, type nomineeRules } from './nomineeRules';

interface Props {
  form: ReturnType<typeof useForm<FormField>>;
  rules: ReturnType<typeof nomineeRules>;
  isEditable: (field: FormField) => boolean;
  trackingData: TrackingData;
  /** The foot of the form, with the button that saves it. */
  foot: (isValid: boolean) => ReactNode;
}

const REPORTED_NAMES: Partial<Record<FormField, string>> = {
  nomineeName: 'Nominee Name',
  nomineeIdValue: 'Nominee PAN',
  nomineeEmail: 'Nominee Email',
  nomineePhone: 'Nominee Mobile',
  nomineePinCode: 'Nominee PIN Code',
  nomineeAddress: 'Nominee Address',
  nomineeCity: 'Nominee City',
  nomineeDateOfBirth: 'Nominee DOB',
};

const RELATIONS = nomineeRelations.map(({ value, label }) => ({ key: value, label }));

const styles = StyleSheet.create({
  content: { padding: DIMENS.margin, gap: DIMENS.fieldMargin },
  relation: { gap: DIMENS.marginMedium },
});

const reportInvalid = (field: FormField, errorMessage: string) =>
  recordValidationErrorEvent({ extraInfo: { fieldName: REPORTED_NAMES[field], errorMessage, fromServer: false } });

export function NomineeForm({ form, rules, isEditable, trackingData, foot }: Props) {
  const { fields, isValid } = form.check(rules, reportInvalid);
  const { nomineeIdType, nomineeName, nomineeRelation, nomineeDateOfBirth } = form.values;
  const input = (field: FormField) => ({ ...fields[field], editable: isEditable(field), trackingData });
  const {
    onBlur: onBirthLeft,
    onChangeText: onBirthChanged,
    value: birth,
    ...birthField
  } = input('nomineeDateOfBirth');
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <TextView color={Color.Text2} type={TextType.Body}>
          Add a nominee, who will be able to redeem the funds in emergency cases.
        </TextView>
        <Input {...input('nomineeName')} autoCapitalize="none" holds="name" label="Full name of the nominee" />
        <Picker
          data={ID_TYPES}
          error={fields.nomineeIdType.error}
          onValueChange={(_, index) => form.set({ nomineeIdType: ID_TYPES[index] })}
          selectedValue={ID_TYPES.indexOf(nomineeIdType)}
          title="Nominee's ID type"
          trackingData={trackingData}
        />
        <Input {...input('nomineeIdValue')} holds="code" label={`Nominee's ${nomineeIdType} Number`} />
        <Input
          {...input('nomineeEmail')}
          holds="address"
          keyboardType="email-address"
          label="Nominee's Email address"
        />
        <Input {...input('nomineePhone')} holds="phone" label="Nominee's Mobile number" />
        <Input {...input('nomineePinCode')} holds="digits" label="Nominee's PIN code" />
        <Input
          {...input('nomineeAddress')}
          holds="text"
          label="Nominee's full address"
          minHeight={88}
          multiline
          numberOfLines={3}
        />
        <Input {...input('nomineeCity')} holds="name" label="Nominee's City" />
        <DateInput
          {...birthField}
          autoFocus={Boolean(nomineeName && nomineeRelation && !nomineeDateOfBirth)}
          date={birth}
          label="Nominee date of birth "
          onSelected={onBirthChanged}
          onValidate={onBirthLeft}
        />
        <View style={styles.relation}>
          <TextView accessibilityRole="header" type={TextType.Headline4}>
            Nominee’s relation to you
          </TextView>
          <MultiChipSelector
            items={RELATIONS}
            onItemClicked={(relation) => form.set({ nomineeRelation: relation })}
            selectedItems={[nomineeRelation]}
            trackingData={trackingData}
          />
          {fields.nomineeRelation.error ? (
            <TextView color={Color.Error} type={TextType.Body3}>
              {fields.nomineeRelation.error}
            </TextView>
          ) : null}
        </View>
      </ScrollView>
      {foot(isValid)}
    </>
  );
}
