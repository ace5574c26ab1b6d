import { season } from '@/filing/season';
import type { Sale } from './capitalGains';
import type { HouseRecord } from './houseProperty';
import { merged, type Stored } from './merging';
import type { OtherIncomeRecord } from './otherIncome';
import type { SalaryRecord } from './salary';
import type {
  AddressInput,
  BankAccountInput,
  Deduction80CInput,
  Deduction80DInput,
  Deduction80GInput,
  IndividualDeductionsInput,
  OtherDeductionsInput,
  OtherIncomeInput,
  PersonalInfoInput,
  RegimeType,
  TaxPaymentInput,
  TdsNonSalaryInput,
} from './schema.generated';

/** A return that reached the tax office. */
export interface Filing {
  acknowledgment: string;
  at: Date;
  verifiedAt: Date | null;
  viaIntermediary: boolean;
  /** The return as it was then: what is changed later is not what the tax office has. */
  handedIn?: TaxReturn;
}

/**
 * What a person has entered for one year, and how far the filing is. Totals, taxes, the form's name and what is still
 * missing follow from it whenever somebody asks.
 */
export interface TaxReturn {
  financialYear: number;
  hasBegun: boolean;
  hasFailed: boolean;
  /** The original return first, then its revisions. */
  filings: Filing[];
  person: Stored<PersonalInfoInput>;
  address: Stored<AddressInput>;
  banks: Stored<BankAccountInput>[];
  salaries: SalaryRecord[];
  houses: HouseRecord[];
  otherIncome: OtherIncomeRecord;
  sales: Sale[];
  deduction80C: Stored<Deduction80CInput>;
  otherDeductions: Stored<OtherDeductionsInput>;
  individualDeductions: Stored<IndividualDeductionsInput>;
  deduction80D: Stored<Deduction80DInput>;
  donations: Stored<Deduction80GInput>[];
  taxPayments: Stored<TaxPaymentInput>[];
  otherTds: Stored<TdsNonSalaryInput>[];
  /** The regime that the user insists on. */
  chosenRegime: RegimeType | null;
  isClientOfIntermediary: boolean;
  prefilledFields: number;
  /** The plan that has to be paid before filing, as it was paid; null when filing is free. */
  plan: { name: string; amount: number; isPaid: boolean; isOrdered: boolean } | null;
  /** A form that the app can't file, whatever was entered. */
  otherForm: string | null;
  needsWebSite: boolean;
}

/** What the tax office has, once there is something there; else the return as it stands. */
export const asHandedIn = (taxReturn: TaxReturn): TaxReturn => taxReturn.filings.at(-1)?.handedIn ?? taxReturn;

/** What a ready-made person filed is the return as it stands now, whatever they enter later. */
export function filedAsItStands(taxReturn: TaxReturn): TaxReturn {
  const handedIn = structuredClone({ ...taxReturn, filings: [] });
  return { ...taxReturn, filings: taxReturn.filings.map((filing) => ({ handedIn, ...filing })) };
}

export function newReturn(financialYear: number = season.financialYear): TaxReturn {
  return {
    financialYear,
    hasBegun: false,
    hasFailed: false,
    filings: [],
    person: merged<PersonalInfoInput>('PersonalInfoInput', null, {}),
    address: merged<AddressInput>('AddressInput', null, {}),
    banks: [],
    salaries: [],
    houses: [],
    otherIncome: merged<OtherIncomeInput>('OtherIncomeInput', null, {}),
    sales: [],
    deduction80C: merged<Deduction80CInput>('Deduction80CInput', null, {}),
    otherDeductions: merged<OtherDeductionsInput>('OtherDeductionsInput', null, {}),
    individualDeductions: merged<IndividualDeductionsInput>('IndividualDeductionsInput', null, {}),
    deduction80D: merged<Deduction80DInput>('Deduction80DInput', null, {}),
    donations: [],
    taxPayments: [],
    otherTds: [],
    chosenRegime: null,
    isClientOfIntermediary: false,
    prefilledFields: 0,
    plan: { name: 'Basic Tax Saver Plan', amount: 499, isPaid: false, isOrdered: false },
    otherForm: null,
    needsWebSite: false,
  };
}
