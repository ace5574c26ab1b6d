import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { financialDetails, personalDetails } from '@/api/localState';
import { persistNow } from '@/api/persistor';
import { useNavigation } from '@/app/navigation/useNavigation';
import { QuestionPage } from './QuestionPage';
import { Question, RupeeField } from './questions';

/** The second page of questions for recommendations under 80C. */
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
    persistNow();
    navigation.pop(2);
  };
  return (
    <QuestionPage button={{ label: 'Done', onPress: done }} step={2} title="Add financial details">
      <Question text="Do you have any of below expenses?" />
      {field('homeLoanPrincipalRepaid', 'Home loan principal re-paid')}
      {son + daughter > 0 ? field('schoolFees', 'School fees for your children') : null}
      <Question text="How much EPF was deducted?" />
      {field('epf', 'Employer provident fund (EPF)')}
    </QuestionPage>
  );
}
