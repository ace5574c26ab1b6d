import { describe, expect, it } from 'vitest';
import { type AdviceItem, advice80C } from './advice';
import { createRecommendations, type PaymentDetails } from './advice80D';

const actions = (items: AdviceItem[]) => items.map(({ action }) => action);

describe('80C', () => {
  const noChildren = { son: 0, daughter: 0 };
  const nothing = { homeLoanPrincipalRepaid: 0, schoolFees: 0, epf: 0 };

  it('lists what can be deducted, and recommends how to use the rest of the limit', () => {
    const advice = advice80C(
      { son: 0, daughter: 1 },
      { homeLoanPrincipalRepaid: 60_000, schoolFees: 50_000, epf: 30_000 },
    );
    expect(advice.expenses.map(({ message }) => message.slice(0, 9))).toEqual(['Rs 50,000', 'Rs 60,000']);
    expect(actions(advice.employerBenefit)).toEqual(['positive']);
    expect(advice.recommendedInvestment).toHaveLength(1);
  });

  it('recommends a fund if at least 15,000 of the limit are left, and nothing if the limit is used up', () => {
    const of = (epf: number) => advice80C(noChildren, { ...nothing, epf }).recommendedInvestment;
    expect(of(0)[1]?.message).toContain('Rs 1,40,000');
    expect(of(1_35_000)[1]?.message).toContain('Rs 5,000');
    expect([of(1_35_001).length, of(2_00_000).length]).toEqual([1, 0]);
  });

  it('ignores school fees if the user has no children', () => {
    const advice = advice80C(noChildren, { ...nothing, schoolFees: 90_000 });
    expect(advice.expenses).toEqual([]);
    expect(advice.recommendedInvestment[1]?.message).toContain('Rs 1,40,000');
    expect(actions(advice80C({ son: 1, daughter: 0 }, nothing).expenses)).toEqual(['negative']);
  });
});

describe('80D', () => {
  const base: PaymentDetails = {
    age: 30,
    spouseAge: 0,
    motherAge: 0,
    fatherAge: 0,
    healthInsurancePremiumPaid: 0,
    preventiveHealthCheckupAmount: 0,
    healthInsurancePremiumPaidForSpouseAndChildren: 0,
    preventiveHealthCheckupAmountForSpouseAndChildren: 0,
    healthInsurancePremiumPaidForParents: 0,
    preventiveHealthCheckupAmountForParents: 0,
    selectedFamilyMember: 'self',
  };
  it.each([
    [{}, ['20K for yousrself']],
    [{ preventiveHealthCheckupAmount: 3000 }, ['Rs 22K', 'Rs 3000']],
    [{ preventiveHealthCheckupAmount: 8000 }, ['Rs 17K', 'upto Rs 5,000']],
    [{ healthInsurancePremiumPaid: 15_000, preventiveHealthCheckupAmount: 2000 }, ['Rs 17K', 'for 20K and a health']],
    [{ healthInsurancePremiumPaid: 20_000 }, ['Rs 20K', 'benefit of 25K']],
    [{ age: 60, healthInsurancePremiumPaid: 45_000 }, ['Rs 45K', 'benefit of 50K']],
    [{ healthInsurancePremiumPaid: 12_500 }, ['Rs 12.5K', '']],
    [
      { selectedFamilyMember: 'self_spouse_children', age: 40, spouseAge: 61, healthInsurancePremiumPaid: 50_000 },
      ['for your family and taken complete benefit of section 80D to claim Rs 50k'],
    ],
    // Check-ups alone can't use up the limit.
    [
      { healthInsurancePremiumPaid: 1000, preventiveHealthCheckupAmount: 24_000 },
      ['Rs 6K', 'better health insurance for 20K'],
    ],
    [{ preventiveHealthCheckupAmount: 30_000 }, ['upto Rs 20K', 'upto Rs 5,000']],
  ])('%o', (paid, texts) => {
    const { family, parents } = createRecommendations({ ...base, ...paid });
    expect(family.map(({ message }, place) => message.includes(texts[place] ?? 'none'))).toEqual(texts.map(() => true));
    expect(parents).toEqual([]);
  });

  it('the limit for parents depends on their own ages', () => {
    const paid = { selectedFamilyMember: 'self_parents', motherAge: 55, fatherAge: 62 };
    const { parents } = createRecommendations({ ...base, ...paid });
    expect(parents.map(({ message }) => message)).toEqual([
      'Provide health security for parents. Buy health insurance premium upto Rs 50K for your parents.',
    ]);
  });
});
