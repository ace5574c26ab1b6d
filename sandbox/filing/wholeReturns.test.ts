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

const interest = (savings: string, deposits: string): Records[number] => [
  'updateOtherIncome',
  {
    otherIncome: {
      interestIncomeFromSavingBankDetails: [{ narration: 'Savings', amount: savings }],
      interestIncomeFromDepositsDetails: [{ narration: 'Deposits', amount: deposits }],
    },
  },
];
const dividends = (amount: string, date: string): Records[number] => [
  'updateOtherIncome',
  { otherIncome: { dividendDomesticCompanyDetails: [{ narration: 'Shares', amount, date }] } },
];
const letHouse = (index: number, rent: string, interest: string, municipalTax = '0'): Records[number] => [
  'updateHouseProperty',
  {
    index,
    houseProperty: {
      ...{ houseOccupanyType: 'RENTED', annualRent: rent },
      ...{ interestPaidForFinancialYear: interest, municipalTaxPaidAmount: municipalTax },
    },
  },
];
const deducted = (index: number, taxAmountCreditedToCurrentYear: string): Records[number] => [
  'updateTdsNonSalary',
  { index, tds: { taxAmountCreditedToCurrentYear } },
];
const paid = (index: number, date: string, amount: string): Records[number] => [
  'updateSelfTaxPayment',
  { index, taxPayment: { date, amount } },
];

/** Whole returns with their expected results in the old and in the new regime. */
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
    // 5,47,400: 10,000 + 9,480, with cess 20,259; people of 60 pay no advance tax
    // new: 6,92,000: 12,500 + 19,200, with cess 32,968
    'a pensioner who gives',
    [
      ...born('12/05/1955'),
      ...salary('600000', '5000'),
      interest('12000', '80000'),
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
  [
    // old: 7,20,000 − 50,000 + 3,04,000 = 9,74,000; − 1,20,000 − 47,000 (a check-up counts up to 5,000) − 50,000 of interest
    //   7,57,000: 10,000 + 51,400, with cess 63,856; 46,000 were deducted
    // new: 10,24,000: 75,000 + 4,800, with cess 82,992
    'a pensioner with deposits and dividends',
    [
      ...born('10/06/1954'),
      ...salary('720000', '20000', { employerCategory: 'PENSIONER' }),
      interest('14000', '260000'),
      dividends('30000', '10/08/2022'),
      deducted(0, '26000'),
      ['updateDeduction80C', { deduction80C: { sec80CDeductions: '120000' } }],
      [
        'updateDeduction80D',
        { deduction80D: { medicalInsurancePremiumIndividual: '42000', healthCheckupIndividual: '6000' } },
      ],
    ],
    [63_856, 0, 17_860, 0],
    [82_992, 0, 36_990, 0],
  ],
  [
    // old: 13,50,000 − 96,000 − 50,000 − 2,500 = 12,01,500; houses − 2,00,000 and − 88,400, of which 2,00,000 count
    //   Basic salary and dearness allowance are 8,40,000, a tenth of it 84,000: so much of the employers' 90,000
    //   Of 1,60,000 of one's own 50,000 stand alone, and 84,000 beside the 40,000 of 80C; together 2,58,000
    //   7,43,500: 12,500 + 48,700, with cess 63,648
    // new: 13,50,000 − 84,000 = 12,66,000: 1,25,000 + 4,000, with cess 1,34,160
    //   64,160 lack: 641 × 4; 3 × (96 + 288 + 481) + 641
    'an employee of two employers with two houses and pension payments',
    [
      [
        'updateSalary',
        {
          index: 0,
          salary: {
            ...{ basicSalary: '480000', hraAllowance: '180000' },
            otherAllowances: [
              { description: 'Dearness Allowance', amount: '60000' },
              { description: 'Conveyance Allowance', amount: '120000' },
            ],
            hRAExemptionUnder10: '96000',
            ...{ professionalTax: '1600', tdsSalary: '50000' },
          },
        },
      ],
      [
        'updateSalary',
        {
          index: 1,
          salary: {
            basicSalary: '300000',
            otherAllowances: [{ description: 'Other Allowance', amount: '210000' }],
            ...{ professionalTax: '900', tdsSalary: '20000' },
          },
        },
      ],
      [
        'updateHouseProperty',
        { index: 0, houseProperty: { houseOccupanyType: 'SELF_OCCUPIED', interestPaidForFinancialYear: '230000' } },
      ],
      letHouse(1, '300000', '290000', '12000'),
      ['updateDeduction80C', { deduction80C: { sec80CDeductions: '40000' } }],
      ['updateOtherDeductions', { deductions: { sec80CCD1: '160000', sec80CCD2: '90000' } }],
    ],
    [63_648, 0, 0, 6_350],
    [134_160, 2_564 + 3_236, 69_960, 0],
  ],
  [
    // house: 95,00,000 − 95,000 − 18,00,000 × 331 ÷ 148 = 53,79,324; − 30,00,000 − 2,00,000 − 10,00,000 in bonds = 11,79,324
    // gold: 5,20,000 − 3,00,000 × 331 ÷ 280 = 1,65,357; shares − 70,000: 12,74,681 at 20 % are 2,54,936
    // fund: 1,000 × (420 − 260) = 1,60,000, of which 60,000 are taxed at 10 %: 6,000
    // old: 21,34,680 in tens, 6,99,999 at the slabs: 52,500; 3,13,436 with cess 3,25,973
    //   1,70,973 after 1,55,000 that were deducted, 40,973 after 1,30,000 in advance: 409 × 4
    //   3 × (256 + 769 + 482) + 409
    // new: 8,99,999 at the slabs: 60,000; 3,20,936 with cess 3,33,773
    //   1,78,773 and 48,773: 487 × 4; 3 × (268 + 804 + 540) + 487
    'an employee who sold a house, gold, a fund and shares',
    [
      ...salary('900000', '60000'),
      ['updateDeduction80C', { deduction80C: { sec80CDeductions: '150000' } }],
      [
        'updateLandProperty',
        {
          landProperty: {
            ...{ dateOfPurchase: '10/04/2009', dateOfSale: '05/10/2022', purchasePrice: '1800000' },
            ...{ totalSalePrice: '9500000', propertyValueAsPerStamp: '10000000', transferExpenses: '95000' },
            exemptionUs54: {
              ...{ dateOfAcquisitionOfAsset: '12/01/2022', costOfNewAsset: '3000000' },
              amountDepositedInCgaScheme: '200000',
            },
            exemptionUs54EC: { dateOfAcquisitionOfAsset: '20/03/2023', costOfNewAsset: '1000000' },
          },
        },
      ],
      [
        'updateAnyOtherAsset',
        {
          anyOtherAsset: {
            ...{ dateOfPurchase: '15/06/2018', dateOfSale: '20/12/2022' },
            ...{ totalSalePrice: '520000', purchasePrice: '300000' },
          },
        },
      ],
      ...sold({
        ...{ shareType: 'EQUITY_ORIENTED_MUTUAL_FUND', dateOfPurchase: '05/07/2016', dateOfSale: '10/02/2023' },
        ...{ numberOfUnits: '1000', salePricePerUnit: '420', grandFatheredValuePerUnit: '260' },
        ...{ purchasePrice: '150000', isSttPaid: true },
      }),
      ...sold({
        ...{ dateOfPurchase: '01/07/2022', dateOfSale: '01/11/2022', isSttPaid: true },
        ...{ totalSalePrice: '130000', purchasePrice: '200000' },
      }),
      deducted(0, '95000'),
      paid(0, '15/12/2022', '80000'),
      paid(1, '15/03/2023', '50000'),
    ],
    [325_973, 1_636 + 4_930, 47_540, 0],
    [333_773, 1_948 + 5_323, 56_040, 0],
  ],
  [
    // Without the dividends, the income is below two crore, so the surcharge stays at 15 %.
    // old: 2,19,50,000: 1,12,500 + 62,85,000; with surcharge 73,57,125, with cess 76,51,410
    // new: 2,20,00,000: 1,87,500 + 61,50,000; with surcharge 72,88,125, with cess 75,79,650
    // No advance tax is due in June on the dividends of August.
    'a director with large dividends',
    [
      ...salary('15000000', '5300000'),
      dividends('7000000', '12/08/2022'),
      deducted(0, '700000'),
      paid(0, '14/09/2022', '1660000'),
    ],
    [7_651_410, 0, 0, 8_590],
    [7_579_650, 0, 0, 80_350],
  ],
  [
    // 2,30,000 of gain, of which 1,30,000 are taxed at 10 %: 13,000, which no rebate touches
    // old: 2,60,000 + 2,30,000: the 500 on the salary are rebated; with cess 13,520
    // new: 3,10,000 + 2,30,000 are too much for a rebate: 3,000 + 13,000, with cess 16,640
    // The tax on sales after the last instalment is due by the end of March.
    'a beginner who sold shares in March',
    [
      ...salary('310000', '0'),
      ...sold({
        ...{ dateOfPurchase: '10/01/2020', dateOfSale: '20/03/2023', isSttPaid: true },
        ...{ totalSalePrice: '400000', purchasePrice: '170000' },
      }),
      paid(0, '28/03/2023', '16640'),
    ],
    [13_520, 0, 0, 3_120],
    [16_640, 0, 0, 0],
  ],
  [
    // old: 1,00,50,000: 28,27,500 and a surcharge of 15 %, but no more than the 30,93,750 on a crore and the 50,000 above:
    //   31,43,750, with cess 32,69,500
    // new: 1,01,00,000: no more than 27,37,500 × 1.1 + 1,00,000 = 31,11,250, with cess 32,35,700
    'an employee a little above a crore',
    salary('10100000', '3269500'),
    [3_269_500, 0, 0, 0],
    [3_235_700, 0, 0, 33_800],
  ],
  [
    // houses: 70 % of 4,00,000 = 2,80,000, and 1,26,000 − 1,96,000 = − 70,000; interest 75,000
    // old: 4,30,000 + 2,10,000 + 75,000 − 50,000 = 6,65,000; 20 % of 1,65,000, with cess 34,320
    // new: 7,65,000: 37,500 + 2,250, with cess 41,340
    'a pensioner of 80 who lets two houses',
    [
      ...born('01/04/1943'),
      ...salary('480000', '0', { employerCategory: 'PENSIONER' }),
      letHouse(0, '420000', '0', '20000'),
      letHouse(1, '180000', '196000'),
      interest('5000', '70000'),
    ],
    [34_320, 0, 34_320, 0],
    [41_340, 0, 41_340, 0],
  ],
];

it.each(RETURNS)('is correct to the rupee: %s', async (_who, records, old, young) => {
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
