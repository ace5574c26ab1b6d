import type { GetPaymentDetails80DQuery } from '@/api/documents/localState.generated';
import type { AdviceItem } from './advice';
import { type FamilyMemberKey, familyMember } from './familyMembers';

export type PaymentDetails = NonNullable<GetPaymentDetails80DQuery['paymentDetails80D']>;

const SENIOR = 60;
/** The limit for preventive check-ups. */
const CHECK_UP_LIMIT = 5000;

const thousands = (value: number) => String(Number((value / 1000).toFixed(3)));

const cover = (message: string, action: AdviceItem['action'] = 'third_party'): AdviceItem => ({
  message,
  icon: 'medical-insurance',
  action,
});
const checkUp = (message: string, action: AdviceItem['action'] = 'third_party'): AdviceItem => ({
  message,
  icon: 'health-checkup',
  action,
});

interface Paid {
  premium: number;
  checkUps: number;
  ages: readonly number[];
}

/** Compares what was paid with the limit of the deduction. */
function compareWithLimit({ premium, checkUps, ages }: Paid) {
  const limit = ages.some((age) => age >= SENIOR) ? 50_000 : 25_000;
  // Check-ups alone can't use up the limit, whatever they cost.
  const counted = premium + checkUps >= limit ? Math.min(checkUps, CHECK_UP_LIMIT) : checkUps;
  return {
    limit: thousands(limit),
    target: thousands(limit - CHECK_UP_LIMIT),
    remaining: thousands(limit - premium - counted),
    claimed: thousands(premium + Math.min(checkUps, CHECK_UP_LIMIT)),
    isFull: premium + counted >= limit,
    hasCover: premium >= limit - CHECK_UP_LIMIT,
    hasCheckUps: checkUps >= CHECK_UP_LIMIT,
  };
}

const claimCheckUps = (checkUps: number) =>
  checkUp(
    `You can claim ${checkUps > CHECK_UP_LIMIT ? 'upto Rs 5,000' : `Rs ${checkUps}`} under preventive health checkup for deductions under section 80D.`,
    'positive',
  );

function familyAdvice(paid: Paid, whom: string): AdviceItem[] {
  const { limit, target, remaining, claimed, isFull, hasCover, hasCheckUps } = compareWithLimit(paid);
  if (paid.premium === 0 && paid.checkUps === 0) {
    return [
      cover(
        `Having health insurance and doing health check ups is smart way of providing health security for ${whom}. Buy health insurance premium upto Rs ${target}K for ${whom}`,
      ),
    ];
  }
  if (paid.premium === 0) {
    return [
      cover(
        `Having health insurance is smart way of providing health security for ${whom}. Buy health insurance premium upto Rs ${remaining}K for ${whom}`,
      ),
      claimCheckUps(paid.checkUps),
    ];
  }
  if (isFull) {
    return [
      cover(
        `Congratulations! You have bought the best possible health cover for ${whom} and taken complete benefit of section 80D to claim Rs ${limit}k deductions`,
        'positive',
      ),
    ];
  }
  const full = `avail the full benefit of ${limit}K under section 80D`;
  return [
    cover(`Congratulations! You are eligible for Rs ${claimed}K of deductions under section 80D.`, 'positive'),
    hasCover
      ? checkUp(`You can do a health checkup for 5K next time and ${full}`)
      : hasCheckUps
        ? cover(`You can buy a better health insurance for ${target}K next time and ${full}`)
        : cover(
            `Next time you can buy a better health insurance for ${target}K and a health check up for 5K and ${full}`,
          ),
  ];
}

function parentsAdvice(paid: Paid): AdviceItem[] {
  const { limit, target, remaining, claimed, isFull, hasCover, hasCheckUps } = compareWithLimit(paid);
  if (paid.premium === 0) {
    return [
      cover(
        `Provide health security for parents. Buy health insurance premium upto Rs ${remaining}K for your parents.`,
      ),
      ...(paid.checkUps > 0 ? [claimCheckUps(paid.checkUps)] : []),
    ];
  }
  const praise = 'Congratulations for providing health security to your parents!';
  if (isFull) {
    return [
      cover(
        `${praise} You have bought the best possible health cover for your family and taken complete benefit of section 80D to claim Rs ${limit}k deductions`,
        'positive',
      ),
    ];
  }
  const full = `avail the full benefit of ${limit}K under section 80D`;
  return [
    cover(`${praise} You are eligible for Rs ${claimed}K of deductions under section 80D.`, 'positive'),
    hasCover
      ? checkUp(`You can get a health checkup done for 5K to your parents next time and ${full}`)
      : hasCheckUps
        ? cover(`You can buy a better health insurance for ${target}K next time to your parents and ${full}`)
        : cover(
            `Next time you can buy a better health insurance for ${target}K and a health check up for 5K to your parents and ${full}`,
          ),
  ];
}

/** What the user can deduct under 80D for premiums and check-ups, and what is missing to the full deduction. */
export function createRecommendations(paid: PaymentDetails): { family: AdviceItem[]; parents: AdviceItem[] } {
  const { hasSpouse, hasParents } = familyMember(paid.selectedFamilyMember as FamilyMemberKey);
  const family = {
    premium: paid.healthInsurancePremiumPaid,
    checkUps: paid.preventiveHealthCheckupAmount,
    ages: [paid.age, paid.spouseAge],
  };
  const parents = {
    premium: paid.healthInsurancePremiumPaidForParents,
    checkUps: paid.preventiveHealthCheckupAmountForParents,
    ages: [paid.motherAge, paid.fatherAge],
  };
  return {
    // This misspelling belongs to the given text.
    family: familyAdvice(family, hasSpouse ? 'your family' : 'yousrself'),
    parents: hasParents ? parentsAdvice(parents) : [],
  };
}
