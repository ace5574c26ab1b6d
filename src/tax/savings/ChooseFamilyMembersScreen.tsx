import { useState } from 'react';
import { ScrollView } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { Button, Container } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { FAMILY_MEMBER_OPTIONS, type FamilyMemberKey } from './familyMembers';
import { ChoiceList, Question, StepHeading } from './questions';

/** First half of what advice under 80D needs to know. */
export default function ChooseFamilyMembersScreen() {
  const navigation = useNavigation();
  const [selectedFamilyMember, setSelected] = useState<FamilyMemberKey>();
  return (
    <Container paddingVertical={0}>
      <AppStatusBar />
      <ScrollView contentContainerStyle={{ paddingVertical: DIMENS.margin }}>
        <StepHeading step={1} title="Choose family members" />
        <Question text="Choose family members for whom you have purchased health insurance" />
        <ChoiceList chosen={selectedFamilyMember} onChoose={setSelected} options={FAMILY_MEMBER_OPTIONS} />
      </ScrollView>
      <Button
        disabled={!selectedFamilyMember}
        label="Next"
        onPress={() =>
          selectedFamilyMember && navigation.navigate(RouteNames.PAYMENT_DETAILS_80D, { selectedFamilyMember })
        }
        style={{ margin: 0, marginVertical: DIMENS.margin }}
      />
    </Container>
  );
}
