import { expect, it } from 'vitest';
import { hostsOf } from '@/filing/hosts';
import { workflow } from '@/filing/workflow';
import { readSettings } from '@/services/readSettings';
import { objectsIn } from '@/workflow/canvasObjects';
import type { ErrorDetails } from '@/workflow/types';
import { day } from '../days';
import { merged } from './merging';
import { newReturn, type TaxReturn } from './records';
import { changedSalary } from './salary';
import type {
  BankAccountInput,
  Deduction80GInput,
  HousePropertyInput,
  LandPropertyInput,
  OtherIncomeInput,
  ShareInput,
  TaxPaymentInput,
  TdsNonSalaryInput,
} from './schema.generated';
import { validationOf } from './validation';

const dates = { dateOfPurchase: '10/01/2015', dateOfSale: '10/06/2022' };
const house = (input: HousePropertyInput) => merged<HousePropertyInput>('HousePropertyInput', null, input);

/** A return with one record of each kind, all of them nearly blank. */
const faulty: TaxReturn = {
  ...newReturn(),
  hasBegun: true,
  salaries: [
    changedSalary(null, { professionalTax: '9000', reliefClaimUs89A: '5', totalExemptAllowancesUnder10: '5' }),
  ],
  houses: [house({ houseOccupanyType: 'RENTED', totalInterestPaidDuringPreConstruction: '5' }), house({})],
  otherIncome: merged<OtherIncomeInput>('OtherIncomeInput', null, {
    interestIncomeFromPf: { interest: '5' },
    dividendDomesticCompanyDetails: [{ amount: '5' }],
    dividendMutualFundDetails: [{ amount: '5' }],
  }),
  sales: [
    { kind: 'share', record: { ...merged<ShareInput>('ShareInput', null, dates), id: '1' } },
    { kind: 'landProperty', record: { ...merged<LandPropertyInput>('LandPropertyInput', null, dates), id: '2' } },
  ],
  donations: [merged<Deduction80GInput>('Deduction80GInput', null, {})],
  banks: [merged<BankAccountInput>('BankAccountInput', null, {})],
  taxPayments: [merged<TaxPaymentInput>('TaxPaymentInput', null, {})],
  otherTds: [merged<TdsNonSalaryInput>('TdsNonSalaryInput', null, {})],
};

/** A key of the validation result without the positions of records. */
const plain = (key: unknown) => String(key).replace(/\.(\d+|\$\{index\})(?=\.|$)/g, '.#');

it('says all that is wrong with a return at the fields of its forms, so that the user can correct it', () => {
  const { canvases } = workflow(hostsOf(readSettings({}, 'https://maker.example')));
  const fields = [...objectsIn(canvases)].filter(({ errorDetails }) => errorDetails);
  const keys = fields.map(({ errorDetails, node }) => (errorDetails as ErrorDetails).componentKeyInErrorData ?? node);
  const shown = new Set(keys.map(plain));
  const results = ['1', '2'].map((sale) => validationOf(faulty, day(2023, 7, 20), sale).validationResult);
  const messages = results.flatMap((result) => Object.entries(result).map(([key, message]) => [plain(key), message]));
  expect(messages.length).toBeGreaterThan(100);
  const missing = messages.filter(([key = '', message]) => {
    // These two only say that there are others.
    const isGeneral = message === 'Some details are missing or incorrect' || key.includes('.capitalGainSection.#.');
    return !isGeneral && !shown.has(key);
  });
  expect(missing).toEqual([]);
});
