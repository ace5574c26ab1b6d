import { describe, expect, it } from 'vitest';
import { day } from '../days';
import { afterLosses, displayedTerm, gainOf, gainOfEach, type Sale, termOf } from './capitalGains';
import { parseSlashDay } from './dates';
import { deductionsOf } from './deductions';
import { houseIncome, housesIncome } from './houseProperty';
import { merged } from './merging';
import { salarySection } from './queries';
import { newReturn, type TaxReturn } from './records';
import { returnJson } from './reports';
import { changedSalary, salaryViews } from './salary';
import { saleProblems } from './saleProblems';
import type {
  AddressInput,
  AnyOtherAssetInput,
  Deduction80GInput,
  HousePropertyInput,
  LandPropertyInput,
  RegimeType,
  SalaryInput,
  ShareInput,
  TaxPaymentInput,
  TdsNonSalaryInput,
} from './schema.generated';
import { formOf, regimeDetails, summaryOf } from './summary';
import { computeTax } from './tax';
import { validationOf } from './validation';

const TODAY = day(2023, 7, 20);

const earning = (salary: SalaryInput, more: Partial<TaxReturn> = {}): TaxReturn => ({
  ...newReturn(),
  salaries: [changedSalary(null, salary)],
  ...more,
});

describe('a salary', () => {
  const PARTS = { basicSalary: '600000', hraAllowance: '200000', otherAllowances: [{ amount: '40000' }] };

  it.each<[string, SalaryInput, gross: string, chargeable: string]>([
    // 12,00,000 − 50,000 − 2,500
    ['is reduced by standard deduction and professional tax', { professionalTax: '2500' }, '1200000', '1147500'],
    // 12,00,000 − 1,00,000 − 50,000
    ['is reduced by exemptions of section 10', { totalExemptAllowancesUnder10: '100000' }, '1200000', '1050000'],
    // 30,000 − 30,000: the standard deduction is never more than the salary
    ['is never negative', { salaryAsPerSec17: '30000', professionalTax: '2500' }, '30000', '0'],
    ['is kept as entered, even if its parts differ', PARTS, '1200000', '1150000'],
    // 6,00,000 + 2,00,000 + 40,000; − 50,000
    ['is the sum of its parts if it was not entered', { ...PARTS, salaryAsPerSec17: null }, '840000', '790000'],
  ])('%s', (_case, salary, gross, chargeable) => {
    const [view] = salaryViews([changedSalary(null, { salaryAsPerSec17: '1200000', ...salary })], 'OLD_REGIME');
    expect([view?.grossSalaryTotal, view?.incomeChargeableUnderHeadSalary]).toEqual([gross, chargeable]);
  });

  it.each<[SalaryInput, string | undefined]>([
    [{ salaryAsPerSec17: '1800000' }, 'The parts lack ₹ 9,60,000 of this total. Please add the rest'],
    [{ salaryAsPerSec17: '800000' }, 'The parts come to ₹ 40,000 more than this total. Please correct either'],
    [{ salaryAsPerSec17: '840000' }, undefined],
    [{ salaryAsPerSec17: null }, undefined],
    [{ salaryAsPerSec17: '1800000', basicSalary: null, hraAllowance: null, otherAllowances: [] }, undefined],
  ])('reports a difference between total and parts: %j', (salary, message) => {
    const taxReturn = earning({ ...PARTS, ...salary }, { hasBegun: true });
    const messages = Object.entries(validationOf(taxReturn, TODAY).validationResult);
    expect(messages.find(([key]) => key.endsWith('.TotalGrossSalaryAsPerSec17'))?.[1]).toBe(message);
  });

  it.each([
    ['12', '150000', true],
    [null, '150000', true],
    ['BLRI04215C', '150000', false],
    [null, null, false],
  ])('needs the TAN of an employer who deducted tax: %s, %s', (tanOfEmployer, tdsSalary, isWrong) => {
    const taxReturn = earning({ salaryAsPerSec17: '1200000', tanOfEmployer, tdsSalary }, { hasBegun: true });
    const { validationResult } = validationOf(taxReturn, TODAY);
    expect(Object.keys(validationResult).some((key) => key.endsWith('.tdsSalary'))).toBe(isWrong);
  });

  it('gives the same tax with its lists open and closed', () => {
    const gratuity = { description: 'Death-Retirement gratuity Sec 10(10)', amount: '300000' };
    const taxes = (['BREAKUP_SPECIFIED', 'ONLY_CHARGEABLE'] as const).map((mode) => {
      const modes = { uiModeForSalaryUS17i: mode, uiModeForExemptions: mode };
      const salary = { ...PARTS, salaryAsPerSec17: '1800000', otherExemptionsUs10: [gratuity] };
      const taxReturn = earning({ ...salary, ...modes });
      taxReturn.otherDeductions.sec80CCD2 = '150000';
      return regimeDetails(taxReturn);
    });
    expect(taxes[1]).toEqual(taxes[0]);
  });

  it.each([
    ['30001', true],
    ['30000', false],
  ])('limits the relief to the 30,000 from a foreign pension account: %s', (reliefClaimUs89A, isWrong) => {
    const taxReturn = earning({ salaryAsPerSec17: '1200000', retirementBenefit89A: '30000', reliefClaimUs89A });
    const { validationResult } = validationOf({ ...taxReturn, hasBegun: true }, TODAY);
    expect(Object.keys(validationResult).some((key) => key.endsWith('.ReliefClaimedUs89A'))).toBe(isWrong);
  });
});

describe('tax on a salary', () => {
  it.each<[gross: string, old: number, young: number]>([
    // old: 4,50,000 taxable, 10,000, all rebated; new: 5,00,000 taxable, 12,500, all rebated
    ['500000', 0, 0],
    // old: 11,50,000: 12,500 + 1,00,000 + 45,000 = 1,57,500, with 4 % cess 1,63,800
    // new: 12,00,000: 12,500 + 25,000 + 37,500 + 40,000 = 1,15,000, with 4 % cess 1,19,600
    ['1200000', 163_800, 119_600],
    // old: 19,50,000: 1,12,500 + 2,85,000 = 3,97,500, with cess 4,13,400
    // new: 20,00,000: 12,500 + 25,000 + 37,500 + 50,000 + 62,500 + 1,50,000 = 3,37,500, with cess 3,51,000
    ['2000000', 413_400, 351_000],
  ])('of %s', (salaryAsPerSec17, old, young) => {
    const taxReturn = earning({ salaryAsPerSec17 });
    expect([computeTax(taxReturn, 'OLD_REGIME').tax, computeTax(taxReturn, 'NEW_REGIME').tax]).toEqual([old, young]);
  });

  it('exempts 3,00,000 from the age of 60 on', () => {
    // 11,50,000: 10,000 + 1,00,000 + 45,000 = 1,55,000, with cess 1,61,200
    const taxReturn = earning({ salaryAsPerSec17: '1200000' });
    const taxAt = (dateOfBirth: string) =>
      computeTax({ ...taxReturn, person: { ...taxReturn.person, dateOfBirth } }, 'OLD_REGIME').tax;
    // A person born on 1 April completes the year on the day before.
    expect([taxAt('01/04/1963'), taxAt('02/04/1963')]).toEqual([161_200, 163_800]);
  });

  it.each<[RegimeType, perEmployer: string[], total: string]>([
    // The first employer uses 40,000 of the standard deduction, the second 10,000.
    ['OLD_REGIME', ['0', '590000'], '590000'],
    ['NEW_REGIME', ['40000', '600000'], '640000'],
  ])('adds up the salaries of two employers in the %s', (chosenRegime, perEmployer, total) => {
    const salaries = ['40000', '600000'].map((salaryAsPerSec17) => changedSalary(null, { salaryAsPerSec17 }));
    const taxReturn = { ...newReturn(), salaries, chosenRegime };
    expect(salarySection(taxReturn).all.map((one) => one.incomeChargeableUnderHeadSalary)).toEqual(perEmployer);
    expect(summaryOf(taxReturn).taxableIncomeFromSalary).toBe(total);
  });
});

describe('what is left to pay', () => {
  const challan = (amount: string, date: string) => merged<TaxPaymentInput>('TaxPaymentInput', null, { amount, date });

  it.each<[string, tds: string, payments: TaxReturn['taxPayments'], due: string, refund: string]>([
    // 1,50,000 − 1,19,600
    ['a refund', '150000', [], '0', '30400'],
    // 30,695 is rounded up to the next ten, as a tax would be
    ['a refund in tens', '150295', [], '0', '30700'],
    // 9,600 are less than 10,000, so that no interest is due
    ['a small tax without interest', '110000', [], '9600', '0'],
    // 19,600: 4 × 196 are 784; of 2,940, 8,820, 14,700 and 19,600, in full hundreds, 87 + 264 + 441 + 196 are 988
    ['a tax with interest', '100000', [], '21370', '0'],
    // The interest stays due on tax that came after the year
    ['interest after a late challan', '100000', [challan('19600', '10/07/2023')], '1770', '0'],
    // 988 − 196, which were not lacking in March; in tens
    ['interest on instalments that came late', '100000', [challan('19600', '15/03/2023')], '790', '0'],
    ['nothing after tax in advance', '100000', [challan('19600', '15/06/2022')], '0', '0'],
    // 18,000 are nine tenths of 19,600; 16 × 1 % of the last instalment are missing: 1,600 + 16
    ['interest for the last instalment alone', '100000', [challan('18000', '15/06/2022')], '1620', '0'],
  ])('%s', (_case, tdsSalary, taxPayments, taxDue, refund) => {
    const taxReturn = earning({ salaryAsPerSec17: '1200000', tdsSalary }, { taxPayments });
    expect(summaryOf(taxReturn)).toMatchObject({ taxDue, refund });
  });

  it('distinguishes advance tax from tax that was paid with the return', () => {
    const taxPayments = [challan('5000', '31/03/2023'), challan('2000', '01/04/2023')];
    const { selectedRegimeSummary } = regimeDetails(earning({ salaryAsPerSec17: '1200000' }, { taxPayments }));
    expect(selectedRegimeSummary).toMatchObject({
      ...{ taxPaid: '7000', totalAdvanceTaxPaid: '5000', totalSelfAssessmentTaxPaid: '2000' },
    });
  });

  it('uses the cheaper regime until the user chooses one', () => {
    const taxReturn = earning({ salaryAsPerSec17: '1200000', tdsSalary: '200000' });
    // 1,63,800 − 1,19,600
    const saved = { taxSaved: '44200', recommendedRegimeType: 'NEW_REGIME' };
    expect(regimeDetails(taxReturn)).toMatchObject({
      ...saved,
      selectedRegimeType: 'NEW_REGIME',
      hasUserForcedTaxRegime: false,
    });
    const chosen = { ...taxReturn, chosenRegime: 'OLD_REGIME' as const };
    expect(regimeDetails(chosen)).toMatchObject({
      ...saved,
      selectedRegimeType: 'OLD_REGIME',
      otherRegimeType: 'NEW_REGIME',
      hasUserForcedTaxRegime: true,
    });
    expect(summaryOf(chosen).refund).toBe('36200');
  });
});

describe('tax that was paid', () => {
  const problems = (more: Partial<TaxReturn>) =>
    Object.values(validationOf({ ...newReturn(), hasBegun: true, ...more }, TODAY).validationResult);

  const tooEarly = 'This return is for tax that was paid from 1 April 2022 on';
  const toCome = 'This day is still to come';
  it.each([
    ['31/03/2022', [tooEarly]],
    ['01/04/2022', []],
    ['20/07/2023', []],
    ['21/07/2023', [toCome]],
  ])('must have been paid between the first day of the year and today: %s', (date, messages) => {
    const payment = merged<TaxPaymentInput>('TaxPaymentInput', null, { amount: '1000', date });
    const found = problems({ taxPayments: [payment] }).filter((message) => [tooEarly, toCome].includes(message));
    expect(found).toEqual(messages);
  });

  it.each([
    ['5001', true],
    ['5000', false],
  ])('at source is limited to the income of 5,000: %s', (amountDeducted, isWrong) => {
    const tds = merged<TdsNonSalaryInput>('TdsNonSalaryInput', null, { amountDeducted, amountPaid: '5000' });
    expect(problems({ otherTds: [tds] }).includes("It can't be more than the income")).toBe(isWrong);
  });

  it('counts once, even if it is entered twice', () => {
    const messages = (more: Partial<TaxReturn>) => problems(more).filter((message) => message.includes('already'));
    const challan = (date: string, challanNo: string) =>
      merged<TaxPaymentInput>('TaxPaymentInput', null, { amount: '1000', bsrCode: '0510308', date, challanNo });
    const first = challan('14/09/2022', '04182');
    expect(messages({ taxPayments: [first, challan('15/09/2022', '04182')] })).toEqual([]);
    expect(messages({ taxPayments: [first, challan('14/09/2022', '4182')] })).toHaveLength(1);

    const salaries = [{ tanOfEmployer: 'BLRI04215C' }, { nameOfEmployer: 'Infinia' }].map((employer) =>
      changedSalary(null, { ...employer, salaryAsPerSec17: '1200000', tdsSalary: '150000' }),
    );
    const repeated = (tanOfDeductor: string, nameOfThePersonWhoDeductedTax: string) => {
      const tds = { typeOfIncome: 'SALARY', tanOfDeductor, nameOfThePersonWhoDeductedTax } as const;
      const otherTds = [merged<TdsNonSalaryInput>('TdsNonSalaryInput', null, tds)];
      return salaries.map((salary) => messages({ salaries: [salary], otherTds }).length);
    };
    expect(repeated('BLRI04215C', 'Infinia Systems')).toEqual([1, 1]);
    expect(repeated('MUML00123D', 'Lotus Mills')).toEqual([0, 0]);
  });

  it.each<[interest: string[], claimed: string, lacking: string | null]>([
    [[], '34000', '₹ 3,58,000'],
    [['18000'], '34000', '₹ 3,40,000'],
    [['18000', '340000'], '34000', null],
    // Amounts that were rounded
    [['17995', '339995'], '34000', null],
    [['17995', '339994'], '34000', '₹ 11'],
    // The other half belongs to another year.
    [['18000', '170000'], '17000', null],
    [['18000'], '', null],
  ])('needs its income under other income: %s', (interest, claimed, lacking) => {
    const tds = (amountPaid: string, amountDeducted: string, taxAmountCreditedToCurrentYear = amountDeducted) =>
      merged<TdsNonSalaryInput>('TdsNonSalaryInput', null, {
        amountPaid,
        amountDeducted,
        taxAmountCreditedToCurrentYear,
        typeOfIncome: 'OTHER_SOURCES',
      });
    const otherTds = [tds('18000', '1800'), tds('340000', '34000', claimed)];
    const interestIncomeFromDepositsDetails = interest.map((amount) => ({ narration: null, amount }));
    const otherIncome = { ...newReturn().otherIncome, interestIncomeFromDepositsDetails };
    const found = problems({ otherTds, otherIncome }).find((message) => message.startsWith('Other Income'));
    expect(found?.match(/₹ [\d,]+/)?.[0] ?? null).toBe(lacking);
  });

  const flat: Sale = {
    kind: 'landProperty',
    record: merged<LandPropertyInput>('LandPropertyInput', null, { id: 'flat', totalSalePrice: '6000000' }) as never,
  };
  const letHouse = merged<HousePropertyInput>('HousePropertyInput', null, { houseOccupanyType: 'RENTED' });
  it.each<[TdsNonSalaryInput, more: Partial<TaxReturn>, expected: RegExp[]]>([
    [{ typeOfIncome: 'CAPITAL_GAIN', tanOfDeductor: 'ABCPD1234E' }, {}, [/^The sale that this tax belongs to/]],
    // The certificate may name the value for the stamp duty instead of the price.
    [{ typeOfIncome: 'CAPITAL_GAIN', tanOfDeductor: 'ABCPD1234E' }, { sales: [flat] }, []],
    // Tax that was not deducted in the user's own name has no total.
    [{ typeOfIncome: 'CAPITAL_GAIN', amountDeducted: null }, { sales: [flat] }, []],
    [{ typeOfIncome: 'CAPITAL_GAIN', amountDeducted: '0' }, { sales: [flat] }, []],
    [{ typeOfIncome: 'CAPITAL_GAIN', tanOfDeductor: 'ABCPD' }, { sales: [flat] }, [/^Enter a valid TAN, or the PAN/]],
    [{ typeOfIncome: 'HOUSE_PROPERTY', tanOfDeductor: 'ABCPD1234E' }, {}, [/^The rented house that/]],
    [{ typeOfIncome: 'HOUSE_PROPERTY', tanOfDeductor: 'ABCPD1234E' }, { houses: [letHouse] }, []],
    [{ typeOfIncome: 'SALARY' }, {}, [/^The salary that/]],
    [{ typeOfIncome: 'OTHER_SOURCES', taxAmountCreditedToCurrentYear: '9' }, {}, [/^The other income that/]],
    [{ typeOfIncome: 'EXEMPT_INCOME', tanOfDeductor: 'ABCPD1234E' }, {}, [/^Enter a valid TAN$/]],
  ])(
    'may be claimed if its income is in the return, and with the PAN of a buyer or tenant: %j',
    (of, more, expected) => {
      const tax = { amountPaid: '9000000', amountDeducted: '90000', taxAmountCreditedToCurrentYear: '90000' };
      const named = { nameOfThePersonWhoDeductedTax: 'Anil', tanOfDeductor: 'BLRI04215C', deductedYear: 2022 };
      const tds = merged<TdsNonSalaryInput>('TdsNonSalaryInput', null, { ...tax, ...named, ...of });
      const { validationResult } = validationOf({ ...newReturn(), hasBegun: true, ...more, otherTds: [tds] }, TODAY);
      const ofField = Object.entries(validationResult).filter(([key]) => /tdsNonSalarySection\.0\./.test(key));
      expect(ofField.map(([, message]) => message)).toEqual(expected.map((one) => expect.stringMatching(one)));
    },
  );
});

describe('a house', () => {
  it.each<[string, HousePropertyInput, old: number, young: number]>([
    ['of one’s own', { houseOccupanyType: 'SELF_OCCUPIED', interestPaidForFinancialYear: '260000' }, -200_000, 0],
    [
      'that is let',
      {
        houseOccupanyType: 'RENTED',
        annualRent: '300000',
        municipalTaxPaidAmount: '20000',
        interestPaidForFinancialYear: '90000',
        totalInterestPaidDuringPreConstruction: '50000',
      },
      // 2,80,000 − 30 % − 90,000 − 50,000 ÷ 5
      96_000,
      96_000,
    ],
  ])('%s', (_case, input, old, young) => {
    const house = merged<HousePropertyInput>('HousePropertyInput', null, input);
    expect([houseIncome(house, 'OLD_REGIME', 2022), houseIncome(house, 'NEW_REGIME', 2022)]).toEqual([old, young]);
  });

  it('deducts interest from before its completion over five years, from the year of completion on', () => {
    const completedAfter = (financialYearOfCompletion: number) =>
      merged<HousePropertyInput>('HousePropertyInput', null, {
        houseOccupanyType: 'SELF_OCCUPIED',
        financialYearOfCompletion,
        totalInterestPaidDuringPreConstruction: '100000',
      });
    const incomes = [2016, 2017, 2021, 2022].map((year) => houseIncome(completedAfter(year), 'OLD_REGIME', 2022) + 0);
    // 1,00,000 ÷ 5
    expect(incomes).toEqual([0, -20_000, -20_000, 0]);
  });

  it('shares the limit for interest with another self-occupied house', () => {
    const house = (input: HousePropertyInput) => merged<HousePropertyInput>('HousePropertyInput', null, input);
    const own = house({ houseOccupanyType: 'SELF_OCCUPIED', interestPaidForFinancialYear: '150000' });
    const houses = [own, own, house({ houseOccupanyType: 'RENTED', annualRent: '100000' })];
    // 70 % of 1,00,000 − 2,00,000
    expect(housesIncome(houses, 'OLD_REGIME', 2025)).toBe(-130_000);
  });
});

describe('deductions', () => {
  const returning = (more: Partial<TaxReturn>) => ({ ...newReturn(), ...more });
  const empty = newReturn();
  const donation = (input: Deduction80GInput) => merged<Deduction80GInput>('Deduction80GInput', null, input);

  it.each<[string, TaxReturn, number]>([
    [
      // 1,40,000 + (80,000 − 50,000) are cut to 1,50,000; 50,000 of the pension stand alone
      'savings and pension have separate limits',
      returning({
        deduction80C: { sec80CDeductions: '140000' },
        otherDeductions: { ...empty.otherDeductions, sec80CCD1: '80000' },
      }),
      200_000,
    ],
    [
      // own: 30,000 cut to 25,000; parents: 45,000 under the limit of 50,000, their check-up finds no room
      'health, with parents above 60',
      returning({
        deduction80D: {
          ...empty.deduction80D,
          medicalInsurancePremiumIndividual: '25000',
          healthCheckupIndividual: '5000',
          parentAgeGroup: 'SENIOR_CITIZEN',
          medicalInsurancePremiumParent: '45000',
          healthCheckupParent: '3000',
        },
      }),
      70_000,
    ],
    [
      // 40,000 for health under the limit of 50,000; 9,000 + 45,000 of interest cut to 50,000
      'somebody above 60',
      returning({
        person: { ...empty.person, dateOfBirth: '10/10/1955' },
        deduction80D: { ...empty.deduction80D, medicalInsurancePremiumIndividual: '40000' },
        otherIncome: {
          ...empty.otherIncome,
          interestIncomeFromSavingBankDetails: [{ narration: 'A', amount: '9000' }],
          interestIncomeFromDepositsDetails: [{ narration: 'B', amount: '45000' }],
        },
      }),
      90_000,
    ],
    [
      // 50 % of 20,000; cash above 2,000 doesn't count; 100 % of 1,50,000, cut to a tenth of the income
      'donations',
      returning({
        donations: [
          donation({
            userInputCashDonation: '9000',
            userInputNonCashDonation: '20000',
            limitOnDeduction: 'NO_LIMIT',
            percentageOfNetQualifyingAmount: '50.00',
          }),
          donation({
            userInputNonCashDonation: '150000',
            limitOnDeduction: 'WITH_LIMIT',
            percentageOfNetQualifyingAmount: '100.0',
          }),
        ],
      }),
      110_000,
    ],
    [
      // 30,000 for studies, which have no limit; 50,000 and 1,50,000 for homes; 1,50,000 for a vehicle
      'interest on loans',
      returning({
        individualDeductions: {
          ...empty.individualDeductions,
          ...{ sec80E: '30000', sec80EE: '60000', sec80EEA: '160000', sec80EEB: '160000' },
        },
      }),
      380_000,
    ],
  ])('%s', (_case, taxReturn, expected) => {
    expect(deductionsOf(taxReturn, 1_000_000, 'OLD_REGIME')).toBe(expected);
    expect(deductionsOf(taxReturn, 1_000_000, 'NEW_REGIME')).toBe(0);
  });

  it.each<[string, SalaryInput, own: string, employers: string, old: number, young: number]>([
    // 50,000 stand alone, 60,000 beside them, 60,000 from the employer
    ['a tenth of the basic salary', {}, '200000', '150000', 170_000, 60_000],
    // 14 % of 6,00,000
    ['more from a government', { employerCategory: 'STATE_GOVERNMENT' }, '0', '150000', 84_000, 84_000],
    // 7,00,000
    [
      'with the dearness allowance',
      { otherAllowances: [{ description: 'Dearness Allowance', amount: '100000' }] },
      ...(['0', '150000', 70_000, 70_000] as const),
    ],
    // 9,00,000
    [
      'of the whole salary, without its parts',
      { basicSalary: null, hraAllowance: null },
      '0',
      '150000',
      90_000,
      90_000,
    ],
    // 50,000, and 1,20,000 that are less than a fifth of 10,00,000
    ['a fifth of the income after work', { employerCategory: 'PENSIONER' }, '170000', '0', 170_000, 0],
  ])('pension payments: %s', (_case, salary, sec80CCD1, sec80CCD2, old, young) => {
    const taxReturn = earning(
      { salaryAsPerSec17: '900000', basicSalary: '600000', hraAllowance: '300000', ...salary },
      { otherDeductions: { ...empty.otherDeductions, sec80CCD1, sec80CCD2 } },
    );
    const regimes = ['OLD_REGIME', 'NEW_REGIME'] as const;
    expect(regimes.map((regime) => deductionsOf(taxReturn, 1_000_000, regime))).toEqual([old, young]);
  });

  it('applies the limit to fully deductible donations first, whatever the order of entry', () => {
    const limited = (amount: string, percentageOfNetQualifyingAmount: string) =>
      donation({ userInputNonCashDonation: amount, limitOnDeduction: 'WITH_LIMIT', percentageOfNetQualifyingAmount });
    const given = [limited('80000', '50.00'), limited('60000', '100.0')];
    // Of 1,00,000: 60,000 + 50 % of the 40,000 that are left
    const deducted = [given, given.toReversed()].map((donations) =>
      deductionsOf(returning({ donations }), 1_000_000, 'OLD_REGIME'),
    );
    expect(deducted).toEqual([80_000, 80_000]);
  });

  it.each<[premium: string, checkup: string, own: string | null, isAsked: boolean]>([
    ['24000', '5000', null, true],
    // Only 5,000 are deductible for all check-ups.
    ['20000', '8000', null, false],
    ['24000', '5000', '5000', false],
  ])('asks for the age of parents if more counts from 60 on: %s and %s', (premium, checkup, own, isAsked) => {
    const deduction80D = {
      ...empty.deduction80D,
      ...{ medicalInsurancePremiumParent: premium, healthCheckupParent: checkup, healthCheckupIndividual: own },
    };
    const { validationResult } = validationOf(returning({ hasBegun: true, deduction80D }), TODAY);
    expect(Object.keys(validationResult).some((key) => key.endsWith('.parentAgeGroup'))).toBe(isAsked);
  });

  it('needs the house of a home loan, even if there is another one', () => {
    const house = (input: HousePropertyInput) => merged<HousePropertyInput>('HousePropertyInput', null, input);
    const [withLoan, other] = [house({ interestPaidForFinancialYear: '200000' }), house({ annualRent: '240000' })];
    const isReported = (...houses: TaxReturn['houses']) => {
      const individualDeductions = { ...empty.individualDeductions, sec80EEA: '150000' };
      const { validationResult } = validationOf(returning({ hasBegun: true, individualDeductions, houses }), TODAY);
      return Object.keys(validationResult).some((key) => key.endsWith('.deductionUS80EEA'));
    };
    expect([isReported(withLoan, other), isReported(other), isReported()]).toEqual([false, true, true]);
  });

  it('accepts a donation in cash only', () => {
    const problems = (input: Deduction80GInput) =>
      Object.values(validationOf(returning({ hasBegun: true, donations: [donation(input)] }), TODAY).validationResult);
    const missing = 'Enter what you donated';
    expect(problems({ userInputCashDonation: '2000', userInputNonCashDonation: '0' })).not.toContain(missing);
    expect(problems({ userInputNonCashDonation: '0' })).toContain(missing);
  });
});

describe('a sale', () => {
  const share = (input: ShareInput): Sale & { kind: 'share' } => ({
    kind: 'share',
    record: { ...merged<ShareInput>('ShareInput', null, input), id: '1' },
  });
  const land = (input: LandPropertyInput): Sale => ({
    kind: 'landProperty',
    record: { ...merged<LandPropertyInput>('LandPropertyInput', null, input), id: '1' },
  });
  const other = (input: AnyOtherAssetInput): Sale => ({
    kind: 'anyOtherAsset',
    record: { ...merged<AnyOtherAssetInput>('AnyOtherAssetInput', null, input), id: '1' },
  });

  it.each<[string, Sale, string | null]>([
    [
      'listed, after a year to the day',
      share({ dateOfPurchase: '10/06/2021', dateOfSale: '10/06/2022' }),
      'SHORT_TERM',
    ],
    ['listed, a day later', share({ dateOfPurchase: '10/06/2021', dateOfSale: '11/06/2022' }), 'LONG_TERM'],
    [
      'a debt fund after two years',
      share({ shareType: 'NON_EQUITY_ORIENTED_MUTUAL_FUND', dateOfPurchase: '10/06/2020', dateOfSale: '11/06/2022' }),
      'SHORT_TERM',
    ],
    ['land after two years', land({ dateOfPurchase: '10/06/2020', dateOfSale: '11/06/2022' }), 'LONG_TERM'],
    ['gold after two years', other({ dateOfPurchase: '10/06/2020', dateOfSale: '11/06/2022' }), 'SHORT_TERM'],
    ['without a date', other({ dateOfPurchase: '10/06/2020' }), null],
  ])('has a term: %s', (_case, sale, term) => {
    expect(termOf(sale)).toBe(term);
  });

  it.each<[string, ShareInput, string]>([
    ['listed, from before February 2018', { dateOfPurchase: '31/01/2018' }, 'LONG_TERM_WITH_GRAND_FATHERED_VALUE'],
    ['listed, from later', { dateOfPurchase: '01/02/2018' }, 'LONG_TERM'],
    [
      'not listed',
      { shareType: 'NON_LISTED_SECURITIES', dateOfPurchase: '31/01/2018' },
      'LONG_TERM_WITH_FAIR_MARKET_VALUE',
    ],
  ])('shows which market value counts: %s', (_case, input, term) => {
    expect(displayedTerm(share({ dateOfSale: '10/10/2022', ...input }).record)).toBe(term);
  });

  it.each<[string, Sale, number]>([
    // 4,00,000 × 331 ÷ 148 = 8,94,595; 14,00,000 − 8,94,595 − 10,000 − 50,000 for the new roof − 3,00,000 for another house
    [
      'of land',
      land({
        dateOfPurchase: '01/01/2010',
        dateOfSale: '01/01/2023',
        totalSalePrice: '1400000',
        propertyValueAsPerStamp: '1500000',
        purchasePrice: '400000',
        transferExpenses: '10000',
        expendituresOnAsset: [{ description: 'Roof', amount: '50000' }],
        exemptionUs54: { costOfNewAsset: '300000' },
      }),
      145_405,
    ],
    // 6,00,000 − 2,00,000 × 331 ÷ 289 = 3,70,934; half of the price went into a house, and so half of the gain is free
    [
      'of gold, reinvested in part',
      other({
        dateOfPurchase: '10/10/2019',
        dateOfSale: '11/10/2022',
        totalSalePrice: '600000',
        purchasePrice: '200000',
        exemptionUs54F: { costOfNewAsset: '300000' },
      }),
      185_467,
    ],
    // 100 × 500 − 100 × 300: the value of 2018 replaces a cost of 10,000
    [
      'of old shares',
      share({
        dateOfPurchase: '01/01/2015',
        dateOfSale: '01/01/2023',
        numberOfUnits: '100',
        salePricePerUnit: '500',
        grandFatheredValuePerUnit: '300',
        purchasePrice: '10000',
        isSttPaid: true,
      }),
      20_000,
    ],
    ['at a loss', other({ totalSalePrice: '20000', purchasePrice: '26000', transferExpenses: '500' }), -6_500],
  ])('brings a gain: %s', (_case, sale, gain) => {
    expect(gainOf(sale)).toBe(gain);
  });

  it.each<[keyof LandPropertyInput, lastDays: [first: string, last: string], missed: [early: string, late: string]]>([
    ['exemptionUs54', ['10/06/2021', '10/06/2025'], ['09/06/2021', '11/06/2025']],
    ['exemptionUs54F', ['10/06/2021', '10/06/2025'], ['09/06/2021', '11/06/2025']],
    ['exemptionUs54EC', ['10/06/2022', '10/12/2022'], ['09/06/2022', '11/12/2022']],
  ])('is exempt only if the new asset was bought in time: %s', (section, inTime, missed) => {
    const outcomes = [...inTime, ...missed, null].map((dateOfAcquisitionOfAsset) => {
      const sale = land({
        ...{ dateOfPurchase: '10/06/2019', dateOfSale: '10/06/2022', totalSalePrice: '900000' },
        [section]: { dateOfAcquisitionOfAsset, costOfNewAsset: '900000' },
      });
      return [gainOf(sale), saleProblems(sale, newReturn())[`${section}.dateOfAcquisitionOfAsset`] === null];
    });
    expect(outcomes).toEqual([
      [0, true],
      [0, true],
      [900_000, false],
      [900_000, false],
      [0, false],
    ]);
  });

  it.each([
    [['60', '40'], false],
    [['28.6', '35.7', '35.7'], false],
    [['60', '60'], true],
  ])('has buyers with at most 100% in total: %s', (shares, isTooMuch) => {
    const propertyBuyers = shares.map((percentage) => ({ percentage }));
    const problems = saleProblems(land({ dateOfSale: '10/06/2022', propertyBuyers }), newReturn());
    expect('propertyBuyers.1.percentage' in problems).toBe(isTooMuch);
  });

  it.each([
    ['ALMPR2741R', false],
    [null, false],
    ['ALMPR274R1', true],
  ])('has buyers, and a rented house has tenants, with a valid PAN or none: %s', (pan, isWrong) => {
    const sales = [land({ dateOfSale: '10/06/2022', propertyBuyers: [{ pAN: pan }] })];
    const houses = [
      merged<HousePropertyInput>('HousePropertyInput', null, {
        houseOccupanyType: 'RENTED',
        annualRent: '1',
        tenant: [{ pan }],
      }),
    ];
    const { validationResult } = validationOf({ ...newReturn(), hasBegun: true, sales, houses }, TODAY);
    const found = Object.keys(validationResult).filter((key) => /\.(pAN|annualRentRented)$/.test(key));
    expect(found).toHaveLength(isWrong ? 2 : 0);
  });

  it.each([
    ['09/06/2022', true],
    ['10/06/2022', false],
  ])('is never earlier than the purchase on 10 June 2022: %s', (dateOfSale, isWrong) => {
    const { dates } = saleProblems(other({ dateOfPurchase: '10/06/2022', dateOfSale }), newReturn());
    expect(Boolean(dates)).toBe(isWrong);
  });

  it.each([
    // 10% of the part above 1,00,000, and 15% of a gain within a year
    [true, 20_000, 45_000],
    [false, 30_000, 0],
    [null, 30_000, 0],
  ])('is taxed by the entry for the transaction tax: %s', (isSttPaid, at10, at15) => {
    const taxOf = (dateOfPurchase: string) => {
      const sold = { dateOfPurchase, dateOfSale: '10/06/2022', totalSalePrice: '300000', isSttPaid };
      return computeTax(earning({ salaryAsPerSec17: '1200000' }, { sales: [share(sold)] }), 'NEW_REGIME');
    };
    expect([taxOf('10/01/2020').at10, taxOf('10/01/2022').at15]).toEqual([at10, at15]);
  });

  it('uses the market value only for unlisted shares', () => {
    const sold = { dateOfPurchase: '10/01/2019', dateOfSale: '10/06/2022', isSttPaid: true };
    const gain = (shareType: ShareInput['shareType']) =>
      gainOf(share({ ...sold, shareType, totalSalePrice: '100000', grandFatheredValue: '300000' }));
    expect([gain('NON_LISTED_SECURITIES'), gain('LISTED_SECURITIES')]).toEqual([300_000, 100_000]);
  });

  it('shares the limit for bonds with other sales of the year', () => {
    const plot = land({
      ...{ dateOfPurchase: '10/06/2019', dateOfSale: '10/06/2022', totalSalePrice: '4000000' },
      exemptionUs54EC: { dateOfAcquisitionOfAsset: '10/09/2022', costOfNewAsset: '3000000' },
    });
    // 40,00,000 − 30,00,000, and 40,00,000 − 20,00,000
    expect(gainOfEach([plot, plot])).toEqual([1_000_000, 2_000_000]);
  });

  it('sets a short-term loss off against any gain, a long-term loss against long-term gains only', () => {
    const losses = { longTermTwenty: -80, shortTermSlab: -30 };
    const gains = { longTermTen: 50, longTermListed: 20, shortTermSpecial: 100, ...losses };
    expect(afterLosses(gains)).toEqual({
      ...{ longTermTen: 0, longTermListed: 0, longTermTwenty: 0, shortTermSlab: 0 },
      shortTermSpecial: 70,
    });
  });

  it('requires a longer form', () => {
    const taxReturn = earning({ salaryAsPerSec17: '1200000' });
    const ofFees = merged<TdsNonSalaryInput>('TdsNonSalaryInput', null, { typeOfIncome: 'BUSINESS_AND_PROFESSION' });
    const longer = [{ sales: [share({})] }, { otherTds: [ofFees] }].map((more) => formOf({ ...taxReturn, ...more }));
    expect([formOf(taxReturn), ...longer]).toEqual(['ITR1', 'ITR2', 'ITR3']);
  });
});

describe('a whole return', () => {
  const empty = newReturn();
  const sale = (input: ShareInput): Sale => ({
    kind: 'share',
    record: { ...merged<ShareInput>('ShareInput', null, input), id: '1' },
  });
  const house = (input: HousePropertyInput) => merged<HousePropertyInput>('HousePropertyInput', null, input);
  const held = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022' };
  // Every amount has paise, so that rounding errors would show.
  const full: TaxReturn = earning(
    { salaryAsPerSec17: '1200000.45', totalExemptAllowancesUnder10: '20000.45', tdsSalary: '90000.45' },
    {
      houses: [house({ houseOccupanyType: 'RENTED', annualRent: '240001.35', interestPaidForFinancialYear: '1000.4' })],
      otherIncome: {
        ...empty.otherIncome,
        interestIncomeFromSavingBankDetails: [{ narration: 'A', amount: '4000.45' }],
        interestFromOthersDetails: [{ narration: 'B', amount: '300.45' }],
        interestFromTaxRefund: '77.45',
      },
      sales: [
        sale({ ...held, totalSalePrice: '400000.45', purchasePrice: '120000.15' }),
        sale({ ...held, totalSalePrice: '100.45', purchasePrice: '50000' }),
        sale({ dateOfPurchase: '10/04/2022', dateOfSale: '10/06/2022', totalSalePrice: '9000.45', isSttPaid: true }),
      ],
      deduction80C: { sec80CDeductions: '31234.45' },
      individualDeductions: { ...empty.individualDeductions, sec80E: '4321.45' },
      deduction80D: { ...empty.deduction80D, medicalInsurancePremiumIndividual: '8765.45' },
      taxPayments: [merged<TaxPaymentInput>('TaxPaymentInput', null, { amount: '1000.45', date: '10/07/2023' })],
    },
  );
  const atALoss = earning(
    { salaryAsPerSec17: '100000' },
    {
      houses: [house({ houseOccupanyType: 'SELF_OCCUPIED', interestPaidForFinancialYear: '190000' })],
      sales: [sale({ ...held, totalSalePrice: '500000' }), sale({ dateOfPurchase: '10/04/2022', purchasePrice: '7' })],
    },
  );

  it.each([
    ['with everything', full],
    ['with losses', atALoss],
  ])('adds up to the rupee, %s', (_case, taxReturn) => {
    const { selectedRegimeSummary, otherRegimeSummary } = regimeDetails(taxReturn);
    const { taxPayable, taxPaid, taxDue, refund } = selectedRegimeSummary;
    expect(summaryOf(taxReturn)).toMatchObject({ taxPayable, taxPaid, taxDue, refund });
    for (const shown of [selectedRegimeSummary, otherRegimeSummary]) {
      const add = (...fields: (keyof typeof shown)[]) =>
        fields.reduce((total, field) => total + Number(shown[field] ?? 0), 0);
      const toTen = (amount: number) => Math.round(amount / 10) * 10;
      expect(add('netGrossSalary')).toBe(
        add('totalGrossSalary') - add('standardDeduction', 'taxOnEmployment', 'totalExemptionSection10'),
      );
      expect(add('capGainTotal')).toBe(add('longTermTen', 'longTermTwenty', 'shortTermSlab', 'shortTermSpecial'));
      expect(add('grossTotal')).toBe(add('netGrossSalary', 'netHousePropertyIncome', 'netOtherIncome', 'capGainTotal'));
      expect(add('totalTaxable')).toBe(toTen(add('grossTotal') - add('totalDeduction')));
      expect(add('taxPayable')).toBe(
        add('normalRateTax', 'taxAt10Perc', 'taxAt15Perc', 'taxAt20Perc', 'healthEducationCess'),
      );
      expect(add('interest')).toBe(add('interest234B', 'interest234C'));
      expect(add('taxPaid')).toBe(add('totalTdsPaid', 'totalAdvanceTaxPaid', 'totalSelfAssessmentTaxPaid'));
      expect(add('taxDue') - add('refund')).toBe(toTen(add('taxPayable', 'interest') - add('taxPaid')));
    }
  });

  it('is filed with every amount that was entered, and in the regime that was chosen', () => {
    for (const chosenRegime of ['OLD_REGIME', 'NEW_REGIME'] as const) {
      expect(returnJson({ ...full, chosenRegime })).toContain(`"Regime": "${chosenRegime}"`);
    }
    const submitted = returnJson(full);
    const entered = [...JSON.stringify(full).matchAll(/"(\d+\.\d+)"/g)].map(([, amount = '']) => amount);
    expect(entered.length).toBeGreaterThan(15);
    expect(entered.filter((amount) => !submitted.includes(amount))).toEqual([]);
  });

  it('reports an exemption above the salary, and a dividend of another year', () => {
    const problemsOf = (exempt: string, date: string) => {
      const { salaries } = earning({ salaryAsPerSec17: '1200000', totalExemptAllowancesUnder10: exempt });
      const dividendDomesticCompanyDetails = [{ narration: 'Shares', amount: '5000', date }];
      const otherIncome = { ...full.otherIncome, dividendDomesticCompanyDetails };
      const { validationResult } = validationOf({ ...full, hasBegun: true, salaries, otherIncome }, TODAY);
      const fields = ['NonGranularExemptionSection10', 'dividendDomesticCompany.0.date'];
      return fields.map((field) => Object.keys(validationResult).some((key) => key.endsWith(field)));
    };
    expect(problemsOf('1200000', '31/03/2023')).toEqual([false, false]);
    expect(problemsOf('1200001', '01/04/2023')).toEqual([true, true]);
  });

  it('reports a missing price and a sale of another year', () => {
    const section = 'user.baseEntity.baseTaxRecord.capitalGainSection';
    const problemsOf = (input: ShareInput) => {
      const { validationResult, sectionValidity } = validationOf(
        { ...full, hasBegun: true, sales: [sale(input)] },
        TODAY,
        '1',
      );
      const fields = Object.keys(validationResult).filter((key) => key.startsWith(`${section}.share.`));
      return [
        sectionValidity.find(({ item }) => item === section)?.isValid,
        ...fields.map((key) => key.split('.').at(-1)),
      ];
    };
    const complete = { ...held, descriptionOfAsset: 'Infinia', totalSalePrice: '10', purchasePrice: '0' };
    expect(problemsOf(complete)).toEqual([true]);
    expect(problemsOf({ ...complete, totalSalePrice: null })).toEqual([false, 'totalSalePrice']);
    expect(problemsOf({ ...complete, dateOfSale: '31/03/2022' })).toEqual([false, 'dateOfSale']);
    // For these shares, units and their prices are needed instead.
    expect(problemsOf({ ...complete, dateOfPurchase: '10/01/2017' })).toEqual([
      false,
      ...['isinCode', 'numberOfUnits', 'salePricePerUnit'],
    ]);
  });

  it('applies the rebate to the tax on short-term gains, too', () => {
    // 2,50,000 free, 15 % of 1,00,000 are 15,000, less 12,500; with 4 % cess 2,600
    const gain = sale({
      dateOfPurchase: '10/04/2022',
      dateOfSale: '10/06/2022',
      totalSalePrice: '100000',
      isSttPaid: true,
    });
    const taxReturn = earning({ salaryAsPerSec17: '300000' }, { sales: [gain] });
    expect(computeTax(taxReturn, 'OLD_REGIME').tax).toBe(2_600);
  });
});

it.each<[AddressInput, boolean]>([
  [{ country: 'INDIA', pinCode: '00000' }, false],
  [{ country: 'UNITED_ARAB_EMIRATES', pinCode: '00000' }, true],
])('accepts a PIN code of another length only abroad: %j', (input, isAccepted) => {
  const address = merged<AddressInput>('AddressInput', null, input);
  const houses = [merged<HousePropertyInput>('HousePropertyInput', null, { address: input })];
  const { validationResult } = validationOf({ ...newReturn(), hasBegun: true, address, houses }, TODAY);
  const refused = Object.keys(validationResult).filter((key) => key.endsWith('.pinCodeOrZipCode'));
  expect(refused).toHaveLength(isAccepted ? 0 : 2);
});

it('reads dates in the format DD/MM/YYYY', () => {
  expect(parseSlashDay('29/02/2020')).toBe(day(2020, 2, 29));
  expect(['31/02/2020', '1/2/2020', '2020-02-01', '', null].map(parseSlashDay)).toEqual([null, null, null, null, null]);
});
