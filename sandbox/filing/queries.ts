import { dayOf, slashDay } from '../days';
import type { Context } from '../domain';
import { detailedView, type Sale, saleViews } from './capitalGains';
import { deductionSection, hufDeductions } from './deductions';
import { houseView } from './houseProperty';
import { otherIncomeView } from './otherIncome';
import { enteredSales, type TaxReturn } from './records';
import { type ReturnArgs, returnOf, returnsOf } from './returns';
import { salaryViews } from './salary';
import { saleProblems } from './saleProblems';
import type { AccountState, Address, PermanentInfo } from './schema.generated';
import { regimeDetails, selectedRegime, summaryOf } from './summary';
import { transactionTaxView } from './transactionTax';
import { isValid, validationOf } from './validation';

interface Index {
  index?: number | null;
}

/** The record that a form edits: the first, unless the query names another. Null if there is none yet. */
const chosen =
  <T>(all: readonly T[]) =>
  ({ index }: Index) =>
    all[index ?? 0] ?? null;

const indexed = <T extends object>(records: readonly T[]) => records.map((record, index) => ({ ...record, index }));

/** The salaries, with their amounts in the regime that the summary shows. */
export const salariesOf = (taxReturn: TaxReturn) => salaryViews(taxReturn.salaries, selectedRegime(taxReturn));

export function salarySection(taxReturn: TaxReturn) {
  const all = salariesOf(taxReturn);
  return { count: all.length, all, salary: chosen(all) };
}

export function housePropertySection({ houses }: TaxReturn) {
  const all = houses.map(houseView);
  return { count: all.length, all, houseProperty: chosen(all) };
}

export function selfTaxPaymentSection({ taxPayments }: TaxReturn) {
  const all = indexed(taxPayments);
  return { count: all.length, all, taxPayment: chosen(all) };
}

export function tdsNonSalarySection({ otherTds }: TaxReturn) {
  const all = indexed(otherTds);
  return { count: all.length, all, tds: chosen(all) };
}

export function bankAccountSection({ banks }: TaxReturn) {
  const all = indexed(banks);
  return { count: all.length, all, bankAccount: chosen(all) };
}

export function capitalGainSection(taxReturn: TaxReturn) {
  const sales = enteredSales(taxReturn);
  const sale =
    (kind: Sale['kind']) =>
    ({ id }: { id?: string | null }) => {
      const found = taxReturn.sales.find(({ kind: kindOfSale, record }) => kindOfSale === kind && record.id === id);
      return found ? detailedView(found) : null;
    };
  return {
    count: sales.length,
    all: saleViews(sales).map((view, index) => ({
      ...view,
      ...transactionTaxView([sales[index] as Sale], taxReturn),
      hasErrors: Object.values(saleProblems(sales[index] as Sale, taxReturn)).some(Boolean),
    })),
    ...transactionTaxView(sales, taxReturn),
    share: sale('share'),
    landProperty: sale('landProperty'),
    anyOtherAsset: sale('anyOtherAsset'),
  };
}

const isBlank = (record: object): boolean => Object.values(record).every((value) => value === null);

export function permanentInfo({ person }: TaxReturn): PermanentInfo {
  const { aadhaarCardNumber: _, enrollmentNumber: __, ...details } = person;
  const names = [person.firstName, person.middleName, person.lastName].filter((name) => name !== null);
  return { ...person, isEmpty: isBlank(details), fullName: names.join(' ') || null };
}

export function address({ address }: TaxReturn): Address {
  return { ...address, isEmpty: isBlank(address) };
}

function accountState({ filings, hasFailed, hasBegun }: TaxReturn): AccountState {
  if (filings.length > 0) return 'FILING_DONE';
  if (hasFailed) return 'FILING_FAILED';
  return hasBegun ? 'RESUME_FILING' : 'BRAND_NEW_USER';
}

function filingInfo({ filings }: TaxReturn) {
  const latest = filings.at(-1);
  return {
    hasFiled: latest !== undefined,
    filingDate: latest ? slashDay(dayOf(latest.at)) : null,
    acknowledgmentNumber: latest?.acknowledgment ?? null,
    hasEverified: Boolean(latest?.verifiedAt),
    hasFiledViaEri: latest?.viaIntermediary ?? false,
  };
}

function paywallSection({ plan }: TaxReturn) {
  return {
    isPaywallEnabled: plan !== null,
    isPaymentPending: plan !== null && !plan.isPaid,
    isOrderPending: Boolean(plan?.isOrdered && !plan.isPaid),
    isJsonDownloadEnabled: plan === null || plan.isPaid,
    marketplacePlan: { pricing: { totalAmount: String(plan?.amount ?? 0) } },
  };
}

function baseEntity(taxReturn: TaxReturn, { origin, person, world }: Context) {
  const today = () => dayOf(world.clock.now());
  return {
    permanentInfo: () => permanentInfo(taxReturn),
    address: () => address(taxReturn),
    bankAccountSection: () => bankAccountSection(taxReturn),
    baseTaxRecord: {
      salarySection: () => salarySection(taxReturn),
      housePropertySection: () => housePropertySection(taxReturn),
      otherIncome: () => otherIncomeView(taxReturn.otherIncome),
      capitalGainSection: () => capitalGainSection(taxReturn),
      deductionSection: () => deductionSection(taxReturn),
      individualDeductions: taxReturn.individualDeductions,
      individualHUFDeductions: () => hufDeductions(taxReturn),
      selfTaxPaymentSection: () => selfTaxPaymentSection(taxReturn),
      tdsNonSalarySection: () => tdsNonSalarySection(taxReturn),
    },
    summary: () => ({
      ...summaryOf(taxReturn),
      isGlobalValidationSuccess: isValid(taxReturn, today()),
      taxPaymentLink: `${origin}/pages/tax-portal/pay/${person?.userId}`,
    }),
    regimeDetails: () => regimeDetails(taxReturn),
    validation: ({ id }: { id?: string | null }) => validationOf(taxReturn, today(), id),
    myAccountState: accountState(taxReturn),
    filingInfo: filingInfo(taxReturn),
    dastrelClientDetails: {
      isClientValid: taxReturn.isClientOfIntermediary,
      prefilledFieldsCount: taxReturn.prefilledFields,
    },
    paywallSection: paywallSection(taxReturn),
  };
}

/** The years with a return, newest first. */
function versions(returns: ReadonlyMap<number, TaxReturn>) {
  return [...returns.values()]
    .sort((a, b) => b.financialYear - a.financialYear)
    .map((taxReturn) => {
      const { hasFiled, filingDate } = filingInfo(taxReturn);
      return { assessmentYear: taxReturn.financialYear + 1, hasFiled, filingDate };
    });
}

export function userView(context: Context) {
  const { person, world } = context;
  return {
    userName: person?.email,
    baseEntity: (which: ReturnArgs) => baseEntity(returnOf(context, which), context),
    allEntities: () => ({
      entities: [{ index: 0, versionMap: person ? versions(returnsOf(person, world)) : [] }],
    }),
  };
}
