import { useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { FAMILY_MEMBER_OPTIONS, type FamilyMemberKey } from './familyMembers';
import { QuestionPage } from './QuestionPage';
import { ChoiceList, Question } from './questions';

/** The first page of questions for recommendations under 80D. */
export default function ChooseFamilyMembersScreen() {
  const navigation = useNavigation();
  const [selectedFamilyMember, setSelected] = useState<FamilyMemberKey>();
  return (
    <QuestionPage
      button={{
        label: 'Next',
        disabled: !selectedFamilyMember,
        onPress: () =>
          selectedFamilyMember && navigation.push(RouteNames.PAYMENT_DETAILS_80D, { selectedFamilyMember }),
      }}
      step={1}
      title="Choose family members"
    >
      <Question text="Choose family members for whom you have purchased health insurance" />
      <ChoiceList chosen={selectedFamilyMember} onChoose={setSelected} options={FAMILY_MEMBER_OPTIONS} />
    </QuestionPage>
  );
}
