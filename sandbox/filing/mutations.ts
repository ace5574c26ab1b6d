import { type Context, refusal } from '../domain';
import { deductionSection } from './deductions';
import { houseView } from './houseProperty';
import { merged, type Stored } from './merging';
import { otherIncomeView } from './otherIncome';
import * as queries from './queries';
import type { TaxReturn } from './records';
import { type ReturnArgs, returnOf } from './returns';
import { changedSalary } from './salary';
import type * as Schema from './schema.generated';
import { withLastName } from './singleName';
import { regimeDetails } from './summary';

type RowArgs = ReturnArgs & { index?: number | null };

/** Makes a resolver that changes a return. The first change marks the return as started. */
export const changeReturn =
  <Args extends ReturnArgs>(change: (taxReturn: TaxReturn, args: Args, context: Context) => unknown) =>
  (_: unknown, args: Args, context: Context) => {
    const taxReturn = returnOf(context, args);
    const answer = change(taxReturn, args, context);
    taxReturn.hasBegun = true;
    return answer;
  };

/** Changes a row of a list, or adds one at the end. */
function putRow<T>(records: T[], { index }: RowArgs, change: (old: T | null) => T): { record: T; index: number } {
  const at = index ?? 0;
  if (at < 0 || at > records.length) throw refusal(`There are ${records.length} records; number ${at} can't be saved.`);
  const record = change(records[at] ?? null);
  records[at] = record;
  return { record, index: at };
}

/** Removes a row. If it was never saved or is deleted already, this does nothing, and the form closes as usual. */
const remove = <T>(records: T[], { index }: RowArgs): T | undefined => records.splice(index ?? 0, 1)[0];

const withIndex = <T extends object>({ record, index }: { record: T; index: number }) => ({ ...record, index });

/** The same for a list whose rows are stored as the form sends them. `input` is the name of the input type. */
function putRecord<Input extends object>(list: Stored<Input>[], input: `${string}Input`, args: RowArgs, change: Input) {
  return withIndex(putRow(list, args, (old) => merged<Input>(input, old, change)));
}

export const returnMutations = {
  updatePersonalInfo: changeReturn(
    (taxReturn, { personalInfo }: ReturnArgs & { personalInfo: Schema.PersonalInfoInput }) => {
      taxReturn.person = withLastName(merged('PersonalInfoInput', taxReturn.person, personalInfo));
      return queries.permanentInfo(taxReturn);
    },
  ),
  updateAddress: changeReturn((taxReturn, { address }: ReturnArgs & { address: Schema.AddressInput }) => {
    taxReturn.address = merged('AddressInput', taxReturn.address, address);
    return queries.address(taxReturn);
  }),
  updateBankAccount: changeReturn(({ banks }, args: RowArgs & { bankAccount: Schema.BankAccountInput }) =>
    putRecord(banks, 'BankAccountInput', args, args.bankAccount),
  ),
  deleteBankAccount: changeReturn((taxReturn, args: RowArgs) => {
    remove(taxReturn.banks, args);
    return queries.bankAccountSection(taxReturn);
  }),

  updateSalary: changeReturn((taxReturn, args: RowArgs & { salary: Schema.SalaryInput }) => {
    const { index } = putRow(taxReturn.salaries, args, (old) => changedSalary(old, args.salary));
    return queries.salariesOf(taxReturn)[index];
  }),
  deleteSalary: changeReturn((taxReturn, args: RowArgs) => {
    remove(taxReturn.salaries, args);
    return queries.salarySection(taxReturn);
  }),
  updateHouseProperty: changeReturn(({ houses }, args: RowArgs & { houseProperty: Schema.HousePropertyInput }) => {
    const { record, index } = putRow(houses, args, (old) => merged('HousePropertyInput', old, args.houseProperty));
    return houseView(record, index);
  }),
  deleteHouseProperty: changeReturn((taxReturn, args: RowArgs) => {
    remove(taxReturn.houses, args);
    return queries.housePropertySection(taxReturn);
  }),
  updateOtherIncome: changeReturn(
    (taxReturn, { otherIncome }: ReturnArgs & { otherIncome: Schema.OtherIncomeInput }) => {
      taxReturn.otherIncome = merged('OtherIncomeInput', taxReturn.otherIncome, otherIncome);
      return otherIncomeView(taxReturn.otherIncome);
    },
  ),

  updateDeduction80C: changeReturn(
    (taxReturn, { deduction80C }: ReturnArgs & { deduction80C: Schema.Deduction80CInput }) => {
      taxReturn.deduction80C = merged('Deduction80CInput', taxReturn.deduction80C, deduction80C);
      return taxReturn.deduction80C;
    },
  ),
  updateOtherDeductions: changeReturn(
    (taxReturn, { deductions }: ReturnArgs & { deductions: Schema.OtherDeductionsInput }) => {
      taxReturn.otherDeductions = merged('OtherDeductionsInput', taxReturn.otherDeductions, deductions);
      return deductionSection(taxReturn);
    },
  ),
  updateIndividualDeductions: changeReturn(
    (taxReturn, { deductions }: ReturnArgs & { deductions: Schema.IndividualDeductionsInput }) => {
      const { individualDeductions } = taxReturn;
      taxReturn.individualDeductions = merged('IndividualDeductionsInput', individualDeductions, deductions);
      return taxReturn.individualDeductions;
    },
  ),
  updateDeduction80D: changeReturn(
    (taxReturn, { deduction80D }: ReturnArgs & { deduction80D: Schema.Deduction80DInput }) => {
      taxReturn.deduction80D = merged('Deduction80DInput', taxReturn.deduction80D, deduction80D);
      return taxReturn.deduction80D;
    },
  ),
  updateDeduction80G: changeReturn(({ donations }, args: RowArgs & { donation: Schema.Deduction80GInput }) =>
    putRecord(donations, 'Deduction80GInput', args, args.donation),
  ),
  deleteDeduction80G: changeReturn(({ donations }, args: RowArgs) =>
    withIndex({ record: remove(donations, args) ?? {}, index: args.index ?? 0 }),
  ),

  updateSelfTaxPayment: changeReturn(({ taxPayments }, args: RowArgs & { taxPayment: Schema.TaxPaymentInput }) =>
    putRecord(taxPayments, 'TaxPaymentInput', args, args.taxPayment),
  ),
  deleteSelfTaxPayment: changeReturn((taxReturn, args: RowArgs) => {
    remove(taxReturn.taxPayments, args);
    return queries.selfTaxPaymentSection(taxReturn);
  }),
  updateTdsNonSalary: changeReturn(({ otherTds }, args: RowArgs & { tds: Schema.TdsNonSalaryInput }) =>
    putRecord(otherTds, 'TdsNonSalaryInput', args, args.tds),
  ),
  deleteTdsNonSalaryOrImmovableProperty: changeReturn((taxReturn, args: RowArgs) => {
    remove(taxReturn.otherTds, args);
    return queries.tdsNonSalarySection(taxReturn);
  }),

  updateRegime: changeReturn((taxReturn, { regimeType }: ReturnArgs & { regimeType: Schema.RegimeType }) => {
    taxReturn.chosenRegime = regimeType;
    return regimeDetails(taxReturn);
  }),
};
