import { season } from '@/filing/season';
import { day, dayOf, isoDay, midnight } from '../days';
import { type FilingStage, type Person, papersOf } from '../people';
import { accountsAtBanks, bankAccountsOf } from '../person/bankAccounts';
import type { World } from '../world';
import { merged } from './merging';
import { type Filing, newReturn, type TaxReturn } from './records';
import { changedSalary } from './salary';
import type {
  AddressInput,
  BankAccountInput,
  OtherIncomeInput,
  PersonalInfoInput,
  SalaryInput,
  TdsNonSalaryInput,
} from './schema.generated';

/** The person's names in the tax office's records. */
export function namesOf(person: Person): { firstName: string; lastName: string } {
  const words = person.fullName.split(' ');
  return { firstName: words.slice(0, -1).join(' '), lastName: words.at(-1) ?? '' };
}

/** Null if the person has not stated it. */
export const genderOf = ({ gender }: Person): PersonalInfoInput['gender'] =>
  gender && (gender === 'Male' ? 'MALE' : 'FEMALE');

export const slashDate = (date: string | null): string | null => date?.split('-').reverse().join('/') ?? null;

/** The employer of all people, as named in documents and by the tax office. */
export const EMPLOYER = {
  nameOfEmployer: 'Infinia Systems Private Limited',
  tanOfEmployer: 'BLRI04215C',
  employerCategory: 'PRIVATE',
  employerAddress: {
    pincode: '560034',
    fullAddressInformation: '12 Outer Ring Road',
    cityOrTownOrDistrictField: 'Bengaluru',
    stateInIndia: 'Karnataka',
    country: 'INDIA',
  },
} satisfies SalaryInput;

/** The person's address in the tax office's records. */
export const addressOf = (person: Person) =>
  merged<AddressInput>('AddressInput', null, {
    flatDoorBlockNumber: papersOf(person).door,
    roadStreetPostOffice: papersOf(person).street,
    areaLocality: 'Koramangala',
    pinCode: '560034',
    townCityDistrict: 'Bengaluru',
    stateInIndia: 'Karnataka',
    country: 'INDIA',
    mobile: person.phone,
    email: person.email,
  });

export const fatherOf = (person: Person) => `${papersOf(person).father} ${namesOf(person).lastName}`.trim();

/** The accounts that the tax office knows: those that the person invests with, or else will. */
export function banksOf(person: Person, world: World) {
  const [first, second] = accountsAtBanks(person);
  const [known = first, other = second] = bankAccountsOf(person, world);
  return [known, other].map(({ bank, accountNo, ifscCode }) => ({
    nameOfBank: bank,
    accountNumber: accountNo,
    iFSCCode: ifscCode,
  }));
}

function withPerson(taxReturn: TaxReturn, person: Person): TaxReturn {
  return {
    ...taxReturn,
    hasBegun: true,
    person: merged<PersonalInfoInput>('PersonalInfoInput', null, {
      ...namesOf(person),
      gender: genderOf(person),
      dateOfBirth: slashDate(person.dateOfBirth),
      pan: person.pan,
      fatherName: fatherOf(person),
      aadhaarCardNumber: papersOf(person).aadhaar,
    }),
    address: addressOf(person),
  };
}

/** A complete return with a salary of 12,00,000. */
function complete(taxReturn: TaxReturn, person: Person, world: World, tdsSalary: string): TaxReturn {
  const [bank] = banksOf(person, world);
  return {
    ...withPerson(taxReturn, person),
    isClientOfIntermediary: true,
    prefilledFields: 12,
    banks: [merged<BankAccountInput>('BankAccountInput', null, { accountType: 'SAVINGS', ...bank })],
    salaries: [
      changedSalary(null, {
        ...EMPLOYER,
        salaryAsPerSec17: '1200000',
        uiModeForSalaryUS17i: 'ONLY_CHARGEABLE',
        deductionsUnder161A: '50000',
        professionalTax: '2500',
        tdsSalary,
      }),
    ],
  };
}

/** A filing with its acknowledgement number, which has 15 digits and ends in the date. */
export function filingAt(at: Date, person: Person, earlier: number, more: Partial<Filing> = {}): Filing {
  const [year = '', month = '', date = ''] = isoDay(dayOf(at)).split('-');
  const acknowledgment = `${person.userId}${String(earlier + 1).padStart(3, '0')}${date}${month}${year.slice(2)}`;
  return { acknowledgment, at, verifiedAt: null, viaIntermediary: true, ...more };
}

const inSeason = (month: number, date: number): Date => midnight(day(season.financialYear + 1, month, date));

/** For what the user has to respond to soon. */
const daysAgo = (days: number, { start }: World): Date => midnight(dayOf(start) - days);

/** This year's return at a stage. */
export function returnAt(stage: FilingStage, person: Person, world: World): TaxReturn {
  const unpaid = newReturn();
  const paid = { ...unpaid, plan: unpaid.plan && { ...unpaid.plan, isPaid: true, isOrdered: true } };
  switch (stage) {
    case 'none':
      return unpaid;
    case 'begun':
      return withPerson(unpaid, person);
    case 'taxDue':
      return complete(unpaid, person, world, '60000');
    case 'refund':
      return complete(paid, person, world, '150000');
    case 'paywall':
      return complete(unpaid, person, world, '150000');
    case 'failed': {
      const taxReturn = complete(paid, person, world, '150000');
      // The tax office's records have the name without this letter.
      const lastName = `${taxReturn.person.lastName}a`;
      return { ...taxReturn, hasFailed: true, person: { ...taxReturn.person, lastName } };
    }
    case 'filed':
      return { ...complete(paid, person, world, '150000'), filings: [filingAt(daysAgo(5, world), person, 0)] };
    case 'revised':
      return {
        ...complete(paid, person, world, '150000'),
        filings: [filingAt(daysAgo(12, world), person, 0), filingAt(daysAgo(5, world), person, 1)],
      };
    case 'verified': {
      const taxReturn = complete(paid, person, world, '150000');
      return {
        ...taxReturn,
        otherIncome: merged<OtherIncomeInput>('OtherIncomeInput', null, {
          interestIncomeFromDepositsDetails: [{ narration: 'Union Crest Bank Limited', amount: '18000' }],
        }),
        otherTds: [
          merged<TdsNonSalaryInput>('TdsNonSalaryInput', null, {
            tanOfDeductor: 'PNEU07738G',
            nameOfThePersonWhoDeductedTax: 'Union Crest Bank Limited',
            amountDeducted: '1800',
            taxAmountCreditedToCurrentYear: '1800',
            amountPaid: '18000',
            typeOfIncome: 'OTHER_SOURCES',
            deductedYear: season.financialYear,
          }),
        ],
        filings: [
          filingAt(inSeason(6, 18), person, 0, { verifiedAt: inSeason(6, 18) }),
          filingAt(inSeason(7, 9), person, 1, { verifiedAt: inSeason(7, 10) }),
        ],
      };
    }
  }
}

/** Returns of earlier years, for people who have also filed this year's. */
export function earlierReturns(stage: FilingStage, person: Person, world: World): TaxReturn[] {
  if (stage !== 'filed' && stage !== 'verified') return [];
  return [1, 2].map((yearsAgo) => {
    const financialYear = season.financialYear - yearsAgo;
    const at = midnight(day(financialYear + 1, 7, 10 + yearsAgo));
    const filing = filingAt(at, person, 0, { verifiedAt: at, viaIntermediary: false });
    return { ...complete(newReturn(financialYear), person, world, '150000'), plan: null, filings: [filing] };
  });
}
