import { useQuery } from '@apollo/client/react';
import { paymentDetails80D } from '@/api/localState';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { Container, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { AdviceCard, AdviceLines } from './AdviceCard';
import { createRecommendations } from './advice80D';
import { Dots } from './Dots';
import { type FamilyMemberKey, familyMember } from './familyMembers';

const COVERAGE = { alone: 'Coverage for self', family: 'Coverage for self, spouse and children' };

/** How health insurance saves tax under 80D. */
export default function TaxSavings80DScreen() {
  const navigation = useNavigation();
  const paid = useQuery(paymentDetails80D.document).data?.paymentDetails80D;
  const advice = paid && createRecommendations(paid);
  const hasSpouse = paid ? familyMember(paid.selectedFamilyMember as FamilyMemberKey).hasSpouse : false;
  return (
    <Container paddingVertical={0}>
      <AppStatusBar />
      <ScrollView contentContainerStyle={{ paddingVertical: DIMENS.margin }}>
        <TextView accessibilityRole="header" type={TextType.Headline3}>
          Reduce upto ₹ 1 Lakh from your taxable income
        </TextView>
        <Dots
          lines={['Ideal for individuals with income > ₹ 6.50 L', '50% of taxpayers benefited from this last year']}
        />
        <AdviceCard
          hasAdvice={!!advice}
          onEditDetails={() => navigation.push(RouteNames.CHOOSE_FAMILY_MEMBERS)}
          promise="Get personalised tax saving recommendations under 80D"
        >
          <AdviceLines
            iconRole="highlight"
            items={advice?.family ?? []}
            title={hasSpouse ? COVERAGE.family : COVERAGE.alone}
          />
          <AdviceLines showsBuy items={advice?.parents ?? []} title="Coverage for parents" />
        </AdviceCard>
      </ScrollView>
    </Container>
  );
}
