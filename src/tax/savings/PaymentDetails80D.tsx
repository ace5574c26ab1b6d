import { useState } from 'react';
import { paymentDetails80D } from '@/api/localState';
import { persistNow } from '@/api/persistor';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { type FamilyMemberKey, familyMember, ownFamily } from './familyMembers';
import { QuestionPage } from './QuestionPage';
import { AgeField, Question, RupeeField } from './questions';

export interface PaymentDetails80DParams {
  selectedFamilyMember: FamilyMemberKey;
}

const NO_ANSWERS = {
  age: 0,
  spouseAge: 0,
  motherAge: 0,
  fatherAge: 0,
  healthInsurancePremiumPaid: 0,
  preventiveHealthCheckupAmount: 0,
  healthInsurancePremiumPaidForSpouseAndChildren: 0,
  preventiveHealthCheckupAmountForSpouseAndChildren: 0,
  healthInsurancePremiumPaidForParents: 0,
  preventiveHealthCheckupAmountForParents: 0,
};
type Name = keyof typeof NO_ANSWERS;

/** The second page of questions for recommendations under 80D. */
export default function PaymentDetails80D() {
  const navigation = useNavigation();
  const { selectedFamilyMember } = useParams<'PAYMENT_DETAILS_80D'>();
  const { hasSpouse, hasParents } = familyMember(selectedFamilyMember);
  const [answers, setAnswers] = useState(NO_ANSWERS);
  const { age, spouseAge, motherAge, fatherAge } = answers;

  const props = (name: Name, label: string) => ({
    label,
    value: answers[name],
    onChange: (value: number) => setAnswers((before) => ({ ...before, [name]: value })),
  });
  const isComplete = age > 0 && (!hasSpouse || spouseAge > 0) && (!hasParents || Math.min(motherAge, fatherAge) > age);
  const next = () => {
    paymentDetails80D.write({ ...answers, selectedFamilyMember });
    persistNow();
    navigation.pop(2);
  };
  return (
    <QuestionPage button={{ label: 'Next', disabled: !isComplete, onPress: next }} step={2} title="Add payment details">
      <Question text={ownFamily(selectedFamilyMember)} />
      <AgeField {...props('age', 'Your age')} />
      {hasSpouse ? <AgeField {...props('spouseAge', 'Age of spouse')} /> : null}
      <RupeeField {...props('healthInsurancePremiumPaid', 'Health insurance premium paid')} />
      <RupeeField {...props('preventiveHealthCheckupAmount', 'Preventive health checkup amount')} />
      {hasParents ? (
        <>
          <Question text="Parents" />
          <AgeField {...props('motherAge', 'Age of mother')} />
          <AgeField {...props('fatherAge', 'Age of father')} />
          <RupeeField {...props('healthInsurancePremiumPaidForParents', 'Health insurance premium paid for parents')} />
          <RupeeField
            {...props('preventiveHealthCheckupAmountForParents', 'Preventive health checkup amount for parents')}
          />
        </>
      ) : null}
    </QuestionPage>
  );
}
