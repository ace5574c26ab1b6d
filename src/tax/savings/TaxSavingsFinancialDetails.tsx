import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { financialDetails, personalDetails } from '@/api/localState';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Button, Container } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { Question, RupeeField, StepHeading } from './questions';

/** Second half of what advice under 80C needs to know. */
export default function TaxSavingsFinancialDetails() {
  const navigation = useNavigation();
  const { data } = useQuery(personalDetails.document);
  const [paid, setPaid] = useState(() => {
    const { homeLoanPrincipalRepaid = 0, schoolFees = 0, epf = 0 } = financialDetails.read() ?? {};
    return { homeLoanPrincipalRepaid, schoolFees, epf };
  });
  const { son = 0, daughter = 0 } = data?.personalDetails ?? {};
  const field = (name: keyof typeof paid, label: string) => (
    <RupeeField label={label} onChange={(value) => setPaid({ ...paid, [name]: value })} value={paid[name]} />
  );
  const done = () => {
    financialDetails.write(paid);
    navigation.pop(2);
  };
  return (
    <Container paddingVertical={0}>
      <AppStatusBar />
      <ScrollView contentContainerStyle={{ paddingVertical: DIMENS.margin }} keyboardShouldPersistTaps="handled">
        <StepHeading step={2} title="Add financial details" />
        <Question text="Do you have any of below expenses?" />
        {field('homeLoanPrincipalRepaid', 'Home loan principal re-paid')}
        {son + daughter > 0 ? field('schoolFees', 'School fees for your children') : null}
        <Question text="How much EPF was deducted?" />
        {field('epf', 'Employer provident fund (EPF)')}
        <Button label="Done" onPress={done} style={{ margin: 0, marginVertical: DIMENS.margin }} />
      </ScrollView>
    </Container>
  );
}
