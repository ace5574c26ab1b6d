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

/** A return that was filed with the tax office. */
export interface Filing {
  acknowledgment: string;
  at: Date;
  verifiedAt: Date | null;
  viaIntermediary: boolean;
  /** The return as it was filed, without later changes. */
  submitted?: TaxReturn;
}

/**
 * What a person has entered for one year, and the state of its filing. Totals, taxes, the name of the form and missing
 * details are not stored, but calculated for each request.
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
  /** The regime that the user has chosen. */
  chosenRegime: RegimeType | null;
  isClientOfIntermediary: boolean;
  prefilledFields: number;
  /** The plan that must be paid before filing, with its price. Null if filing is free. */
  plan: { name: string; amount: number; isPaid: boolean; isOrdered: boolean } | null;
  /** Sets a form that the app can't file, independent of the entries. */
  otherForm: string | null;
  needsWebSite: boolean;
}

/** The sales that count: those with more than their dates. */
export const enteredSales = ({ sales }: TaxReturn): Sale[] => sales.filter(({ isBegun }) => !isBegun);

/** The return as it was last filed, or the current one if it was never filed. */
export const submittedReturn = (taxReturn: TaxReturn): TaxReturn => taxReturn.filings.at(-1)?.submitted ?? taxReturn;

/** Adds a copy of the current return to its filings, for the ready-made people whose returns are filed at the start. */
export function withSubmittedCopies(taxReturn: TaxReturn): TaxReturn {
  const submitted = structuredClone({ ...taxReturn, filings: [] });
  return { ...taxReturn, filings: taxReturn.filings.map((filing) => ({ submitted, ...filing })) };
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
    plan: { name: 'Basic Tax Saver Plan', amount: 1002, isPaid: false, isOrdered: false },
    otherForm: null,
    needsWebSite: false,
  };
}
