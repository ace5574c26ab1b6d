import { expect, it } from 'vitest';
import { testSandbox } from '../testSandbox';
import type { RegimeSummary } from './schema.generated';

const sandbox = testSandbox();

type Records = [mutation: string, args: object][];
type Outcome = [tax: number, interest: number, due: number, refund: number];

const salary = (salaryAsPerSec17: string, tdsSalary: string, more = {}): Records => [
  ['updateSalary', { index: 0, salary: { salaryAsPerSec17, tdsSalary, ...more } }],
];
const born = (dateOfBirth: string): Records => [['updatePersonalInfo', { personalInfo: { dateOfBirth } }]];
const sold = (share: object): Records => [['updateShare', { share }]];

const FLAT = {
  dateOfPurchase: '15/02/2012',
  dateOfSale: '20/08/2022',
  totalSalePrice: '6000000',
  propertyValueAsPerStamp: '6000000',
  purchasePrice: '2000000',
};

/** Each with its arithmetic, in the old regime and in the new one. */
const RETURNS: [who: string, records: Records, old: Outcome, young: Outcome][] = [
  [
    // gain: 3,50,000 − 2,00,000 − 500 = 1,49,500, of which 49,500 are taxed at 10 %: 4,950
    // old: 12,00,000 − 50,000 − 2,500 − 1,50,000 = 9,97,500: 12,500 + 99,500; 1,16,950 with 4 % cess 1,21,628
    // new: 12,00,000: 1,15,000; 1,19,950 with cess 1,24,748
    'an employee who sold a share',
    [
      ...salary('1200000', '130000', { professionalTax: '2500' }),
      ['updateDeduction80C', { deduction80C: { sec80CDeductions: '150000' } }],
      ...sold({
        ...{ dateOfPurchase: '10/01/2021', dateOfSale: '10/09/2022', isSttPaid: true },
        ...{ totalSalePrice: '350000', purchasePrice: '200000', transferExpenses: '500' },
      }),
    ],
    [121_628, 0, 0, 8_370],
    [124_748, 0, 0, 5_250],
  ],
  [
    // old: 5,50,000 + 92,000 − 50,000 of interest = 5,92,000; of donations 59,200 count: 30,000 + 50 % of 29,200
    // 5,47,400: 10,000 + 9,480, with cess 20,259; nobody of 60 pays in advance
    // new: 6,92,000: 12,500 + 19,200, with cess 32,968
    'a pensioner who gives',
    [
      ...born('12/05/1955'),
      ...salary('600000', '5000'),
      [
        'updateOtherIncome',
        {
          otherIncome: {
            interestIncomeFromSavingBankDetails: [{ narration: 'A', amount: '12000' }],
            interestIncomeFromDepositsDetails: [{ narration: 'B', amount: '80000' }],
          },
        },
      ],
      ...[
        ['40000', '50.00'],
        ['30000', '100.0'],
      ].map(([userInputNonCashDonation, percentageOfNetQualifyingAmount], index): Records[number] => [
        'updateDeduction80G',
        {
          index,
          donation: { userInputNonCashDonation, percentageOfNetQualifyingAmount, limitOnDeduction: 'WITH_LIMIT' },
        },
      ]),
    ],
    [20_259, 0, 15_260, 0],
    [32_968, 0, 27_970, 0],
  ],
  [
    // 60,00,000 − 20,00,000 × 331 ÷ 184 = 24,02,174; 20 % of what lies above the free income
    // old: 3,00,000 are free: 4,20,435, with cess 4,37,252; new: 2,50,000: 4,30,435, with cess 4,47,652
    'somebody of 72 who sold a flat of 2012',
    [...born('12/05/1950'), ['updateLandProperty', { landProperty: FLAT }]],
    [437_252, 0, 437_250, 0],
    [447_652, 0, 447_650, 0],
  ],
  [
    // 24,02,174 − 15,00,000 for another house = 9,02,174 at 20 %: 1,80,435
    // old: 16,52,170 in tens, of which 7,49,996 at the slabs: 62,499; 2,42,934 with cess 2,52,651
    //   1,92,651 lack: 1,926 × 4; 3 × (288 + 866 + 1,444) + 1,926
    // new: 7,99,996 at the slabs: 44,999; 2,25,434 with cess 2,34,451
    //   1,74,451 lack: 1,744 × 4; 3 × (261 + 785 + 1,308) + 1,744
    'an employee who sold that flat and bought another',
    [
      ...salary('800000', '60000'),
      ['updateLandProperty', { landProperty: { ...FLAT, exemptionUs54: { costOfNewAsset: '1500000' } } }],
    ],
    [252_651, 7_704 + 9_720, 210_080, 0],
    [234_451, 6_976 + 8_806, 190_230, 0],
  ],
  [
    // 70 % of 3,40,000 − 1,80,000 − 2,50,000 ÷ 5 = 8,000
    // old: 9,58,000: 12,500 + 91,600, with cess 1,08,264; new: 10,08,000: 75,000 + 1,600, with cess 79,664
    'an employee who lets a house',
    [
      ...salary('1000000', '100000'),
      [
        'updateHouseProperty',
        {
          houseProperty: {
            ...{ houseOccupanyType: 'RENTED', annualRent: '360000', municipalTaxPaidAmount: '20000' },
            ...{ interestPaidForFinancialYear: '180000', totalInterestPaidDuringPreConstruction: '250000' },
            financialYearOfCompletion: 2018,
          },
        },
      ],
    ],
    [108_264, 0, 8_260, 0],
    [79_664, 0, 0, 20_340],
  ],
  [
    // debt fund: 5,00,000 − 4,00,000 × 331 ÷ 280 = 27,143; debentures 40,000; shares 2,60,000 and − 50,000 within a year
    // The loss takes the 27,143 and 22,857 of the debentures: 10 % of 17,143 and of 1,60,000 are 17,714
    // old: 9,27,140 in tens, 6,49,997 at the slabs: 42,499; 60,213 with cess 62,622
    // new: 6,99,997 at the slabs: 32,500; 50,214 with cess 52,223
    'an employee with gains and a loss',
    [
      ...salary('700000', '55000'),
      ...sold({
        ...{ shareType: 'NON_EQUITY_ORIENTED_MUTUAL_FUND', dateOfPurchase: '10/05/2018', dateOfSale: '15/06/2022' },
        ...{ totalSalePrice: '500000', purchasePrice: '400000' },
      }),
      ...sold({
        ...{ shareType: 'LISTED_DEBENTURES', dateOfPurchase: '10/05/2018', dateOfSale: '15/06/2022' },
        ...{ totalSalePrice: '140000', purchasePrice: '100000' },
      }),
      ...sold({
        ...{ shareType: 'LISTED_SECURITIES', dateOfPurchase: '10/05/2020', dateOfSale: '15/06/2022', isSttPaid: true },
        ...{ totalSalePrice: '360000', purchasePrice: '100000' },
      }),
      ...sold({
        ...{ shareType: 'LISTED_SECURITIES', dateOfPurchase: '10/01/2022', dateOfSale: '15/06/2022', isSttPaid: true },
        ...{ totalSalePrice: '50000', purchasePrice: '100000' },
      }),
    ],
    [62_622, 0, 7_620, 0],
    [52_223, 0, 0, 2_780],
  ],
  [
    // old: 5,00,010: no rebate any more: 12,502, with cess 13,002; new: 5,50,010: 17,501, with cess 18,201
    'an employee ten rupees above the rebate',
    salary('550010', '13002'),
    [13_002, 0, 0, 0],
    [18_201, 0, 5_200, 0],
  ],
  [
    // old: 50,00,000: 1,12,500 + 12,00,000, with cess 13,65,000; 26,000 lack: 260 × 4; 3 × (39 + 117 + 195) + 260
    // new: 50,50,000: 12,52,500 and a surcharge of 1,25,250, but no more than the 12,37,500 on 50 lakh and the 50,000 above:
    //   12,87,500, with cess 13,39,000
    'an employee a little above 50 lakh',
    salary('5050000', '1339000'),
    [1_365_000, 1_040 + 1_313, 28_350, 0],
    [1_339_000, 0, 0, 0],
  ],
];

it.each(RETURNS)('agrees to the rupee: %s', async (_who, records, old, young) => {
  await sandbox.ask('enterReturn', { person: 'nina', records });
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'nina' });
  const fields = '{ taxPayable interest taxDue refund }';
  const query = `{ user { baseEntity { regimeDetails {
    selectedRegimeType selectedRegimeSummary ${fields} otherRegimeSummary ${fields} } } } }`;
  const answer = await fetch(`${sandbox.origin}/filing/graphql`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', sid },
    body: JSON.stringify({ query }),
  });
  const { regimeDetails } = (await answer.json()).data.user.baseEntity;
  const outcomeOf = ({ taxPayable, interest, taxDue, refund }: RegimeSummary) =>
    [taxPayable, interest, taxDue, refund].map(Number);
  const outcomes = [regimeDetails.selectedRegimeSummary, regimeDetails.otherRegimeSummary].map(outcomeOf);
  if (regimeDetails.selectedRegimeType === 'NEW_REGIME') outcomes.reverse();
  expect(outcomes).toEqual([old, young]);
});
