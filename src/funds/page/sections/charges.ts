import type { FundFieldsv2Fragment } from '@/funds/documents.generated';

type ChargesOfFund = Omit<NonNullable<NonNullable<FundFieldsv2Fragment['collapsibleInfo']>['chargesMF']>, 'title'>;

export interface Charge {
  icon: string;
  label: string;
  value: string;
  text: string;
}

const percent = (value: number | null | undefined) => (value === null || value === undefined ? '-' : `${value}%`);

/** The charges of a purchase and of a redemption. */
export function chargesOf(charges: ChargesOfFund | null | undefined): Record<'Purchase' | 'Redemption', Charge[]> {
  const stampDuty = percent(charges?.purchase?.stampDuty);
  const rate = stampDuty === '-' ? '' : ` It is collected at a rate of ${stampDuty} of the overall purchase.`;
  return {
    Purchase: [
      {
        icon: 'calculator',
        label: 'Stamp Duty',
        value: stampDuty,
        text: `Stamp duty is a form of tax levied on the purchase or sale of an asset or security.${rate}`,
      },
      {
        icon: 'briefcase',
        label: 'Expense Ratio',
        value: percent(charges?.purchase?.expenseRatio || null),
        text: 'The expense ratio is the percentage AMC charges annually to manage your portfolio. A higher expense ratio means a lower take-home return for you.',
      },
    ],
    Redemption: [
      {
        icon: 'calculator',
        label: 'Exit Load',
        value: percent(charges?.redemption),
        text: 'An exit load is the fee AMCs charge at the time of redemption.',
      },
    ],
  };
}
