import type { GetFinancialDetailsQuery, GetPersonalDetailsQuery } from '@/api/documents/localState.generated';
import { RupeeFormatUtils } from '@/services/rupeeFormat';

/** "positive" can be deducted already, "negative" perhaps could be, "third_party" has to be bought elsewhere. */
export interface AdviceItem {
  message: string;
  icon: string;
  action: 'positive' | 'negative' | 'third_party';
}

export interface Advice80C {
  expenses: AdviceItem[];
  employerBenefit: AdviceItem[];
  recommendedInvestment: AdviceItem[];
}

type Personal = Pick<NonNullable<GetPersonalDetailsQuery['personalDetails']>, 'son' | 'daughter'>;
type Financial = Pick<
  NonNullable<GetFinancialDetailsQuery['financialDetails']>,
  'homeLoanPrincipalRepaid' | 'schoolFees' | 'epf'
>;

const LIMIT = 1_50_000;
/** If less is left of the limit, no fund is recommended. */
const MIN_FOR_FUND = 15_000;
const INSURANCE_PREMIUM = 10_000;

const amount = (value: number) => `Rs ${RupeeFormatUtils.formatRupee(value)}`;

const item = (message: string, icon: string, action: AdviceItem['action']): AdviceItem => ({ message, icon, action });

function investments(remaining: number): AdviceItem[] {
  if (remaining <= 0) return [];
  if (remaining < MIN_FOR_FUND) {
    return [
      item(
        'Buy life insurance cover for yourself and your family and claim the premium under 80c deductions',
        'umbrella',
        'third_party',
      ),
    ];
  }
  return [
    item(
      'Buy life insurance for 10-15K premium with cover of atleast 1cr and claim the premium under 80c deductions',
      'umbrella',
      'third_party',
    ),
    item(
      `Invest ${amount(remaining - INSURANCE_PREMIUM)} in ELSS tax saving funds to claim 80c deductions.`,
      'rupee',
      'positive',
    ),
    item(
      'You can also alternatively invest in low risk options like FD, PPF, NSC - please check all the low risk options below and compare the same',
      'rupee',
      'third_party',
    ),
  ];
}

/** What can be deducted under 80C already, and how to use the rest of the limit. */
export function advice80C({ son, daughter }: Personal, financial: Financial): Advice80C {
  const { homeLoanPrincipalRepaid, epf } = financial;
  const hasChildren = son > 0 || daughter > 0;
  // The stored fees remain when the user later says that they have no children.
  const schoolFees = hasChildren ? financial.schoolFees : 0;
  const expenses = [
    schoolFees !== 0 &&
      item(`${amount(schoolFees)} paid in tution fees can be claimed for 80c deduction`, 'education', 'positive'),
    homeLoanPrincipalRepaid !== 0 &&
      item(
        `${amount(homeLoanPrincipalRepaid)} paid for repayment of the homeloan principal can be used to claim 80c deductions`,
        'home',
        'positive',
      ),
    schoolFees === 0 &&
      hasChildren &&
      item(
        'If your children are undertaking full time education, you can show their tution fees to claim 80c deductions',
        'education',
        'negative',
      ),
  ];
  const employerBenefit =
    epf > 0
      ? item(
          `${amount(epf)} invested in EPF through your employer can be used for 80c deductions`,
          'briefcase',
          'positive',
        )
      : item(
          'Most companies contribute EPF benefits for employee, check this with your company',
          'briefcase',
          'negative',
        );
  return {
    expenses: expenses.filter((entry) => entry !== false),
    employerBenefit: [employerBenefit],
    recommendedInvestment: investments(LIMIT - homeLoanPrincipalRepaid - schoolFees - epf),
  };
}
