import { type Context, refusal } from '../domain';
import { deductionSection } from './deductions';
import { houseView } from './houseProperty';
import { merged, type Stored } from './merging';
import { otherIncomeView } from './otherIncome';
import * as reading from './reading';
import type { TaxReturn } from './records';
import { returnOf, type Which } from './returns';
import { changedSalary } from './salary';
import type * as Schema from './schema.generated';
import { withLastName } from './singleName';
import { regimeDetails } from './summary';

type At = Which & { index?: number | null };

/** A change of a return; the first one begins it. */
export const changes =
  <Args extends Which>(change: (taxReturn: TaxReturn, args: Args, context: Context) => unknown) =>
  (_: unknown, args: Args, context: Context) => {
    const taxReturn = returnOf(context, args);
    const answer = change(taxReturn, args, context);
    taxReturn.hasBegun = true;
    return answer;
  };

/** Changes a record of a list, or adds one behind the last. */
function put<T>(records: T[], { index }: At, change: (old: T | null) => T): { record: T; index: number } {
  const at = index ?? 0;
  if (at < 0 || at > records.length) throw refusal(`There are ${records.length} records; number ${at} can't be saved.`);
  const record = change(records[at] ?? null);
  records[at] = record;
  return { record, index: at };
}

/** A record that was never saved, or that is gone already, is deleted as well: the form just closes. */
const remove = <T>(records: T[], { index }: At): T | undefined => records.splice(index ?? 0, 1)[0];

const withIndex = <T extends object>({ record, index }: { record: T; index: number }) => ({ ...record, index });

/** Adds or changes a record of a list whose form sends it as `name`. */
function putRecord<Input extends object>(list: Stored<Input>[], input: `${string}Input`, args: At, change: Input) {
  return withIndex(put(list, args, (old) => merged<Input>(input, old, change)));
}

export const changing = {
  updatePersonalInfo: changes((taxReturn, { personalInfo }: Which & { personalInfo: Schema.PersonalInfoInput }) => {
    taxReturn.person = withLastName(merged('PersonalInfoInput', taxReturn.person, personalInfo));
    return reading.permanentInfo(taxReturn);
  }),
  updateAddress: changes((taxReturn, { address }: Which & { address: Schema.AddressInput }) => {
    taxReturn.address = merged('AddressInput', taxReturn.address, address);
    return reading.address(taxReturn);
  }),
  updateBankAccount: changes(({ banks }, args: At & { bankAccount: Schema.BankAccountInput }) =>
    putRecord(banks, 'BankAccountInput', args, args.bankAccount),
  ),
  deleteBankAccount: changes((taxReturn, args: At) => {
    remove(taxReturn.banks, args);
    return reading.bankAccountSection(taxReturn);
  }),

  updateSalary: changes((taxReturn, args: At & { salary: Schema.SalaryInput }) => {
    const { index } = put(taxReturn.salaries, args, (old) => changedSalary(old, args.salary));
    return reading.salariesOf(taxReturn)[index];
  }),
  deleteSalary: changes((taxReturn, args: At) => {
    remove(taxReturn.salaries, args);
    return reading.salarySection(taxReturn);
  }),
  updateHouseProperty: changes(({ houses }, args: At & { houseProperty: Schema.HousePropertyInput }) => {
    const { record, index } = put(houses, args, (old) => merged('HousePropertyInput', old, args.houseProperty));
    return houseView(record, index);
  }),
  deleteHouseProperty: changes((taxReturn, args: At) => {
    remove(taxReturn.houses, args);
    return reading.housePropertySection(taxReturn);
  }),
  updateOtherIncome: changes((taxReturn, { otherIncome }: Which & { otherIncome: Schema.OtherIncomeInput }) => {
    taxReturn.otherIncome = merged('OtherIncomeInput', taxReturn.otherIncome, otherIncome);
    return otherIncomeView(taxReturn.otherIncome);
  }),

  updateDeduction80C: changes((taxReturn, { deduction80C }: Which & { deduction80C: Schema.Deduction80CInput }) => {
    taxReturn.deduction80C = merged('Deduction80CInput', taxReturn.deduction80C, deduction80C);
    return taxReturn.deduction80C;
  }),
  updateOtherDeductions: changes((taxReturn, { deductions }: Which & { deductions: Schema.OtherDeductionsInput }) => {
    taxReturn.otherDeductions = merged('OtherDeductionsInput', taxReturn.otherDeductions, deductions);
    return deductionSection(taxReturn);
  }),
  updateIndividualDeductions: changes(
    (taxReturn, { deductions }: Which & { deductions: Schema.IndividualDeductionsInput }) => {
      const { individualDeductions } = taxReturn;
      taxReturn.individualDeductions = merged('IndividualDeductionsInput', individualDeductions, deductions);
      return taxReturn.individualDeductions;
    },
  ),
  updateDeduction80D: changes((taxReturn, { deduction80D }: Which & { deduction80D: Schema.Deduction80DInput }) => {
    taxReturn.deduction80D = merged('Deduction80DInput', taxReturn.deduction80D, deduction80D);
    return taxReturn.deduction80D;
  }),
  updateDeduction80G: changes(({ donations }, args: At & { donation: Schema.Deduction80GInput }) =>
    putRecord(donations, 'Deduction80GInput', args, args.donation),
  ),
  deleteDeduction80G: changes(({ donations }, args: At) =>
    withIndex({ record: remove(donations, args) ?? {}, index: args.index ?? 0 }),
  ),

  updateSelfTaxPayment: changes(({ taxPayments }, args: At & { taxPayment: Schema.TaxPaymentInput }) =>
    putRecord(taxPayments, 'TaxPaymentInput', args, args.taxPayment),
  ),
  deleteSelfTaxPayment: changes((taxReturn, args: At) => {
    remove(taxReturn.taxPayments, args);
    return reading.selfTaxPaymentSection(taxReturn);
  }),
  updateTdsNonSalary: changes(({ otherTds }, args: At & { tds: Schema.TdsNonSalaryInput }) =>
    putRecord(otherTds, 'TdsNonSalaryInput', args, args.tds),
  ),
  deleteTdsNonSalaryOrImmovableProperty: changes((taxReturn, args: At) => {
    remove(taxReturn.otherTds, args);
    return reading.tdsNonSalarySection(taxReturn);
  }),

  updateRegime: changes((taxReturn, { regimeType }: Which & { regimeType: Schema.RegimeType }) => {
    taxReturn.chosenRegime = regimeType;
    return regimeDetails(taxReturn);
  }),
};
