import { goBackAction, toggleVisibility, trackAnalyticEvent, trackScreen } from '@/filing/blocks/actions';
import { breakupOf } from '@/filing/blocks/breakup';
import { genericAddDataCard, stickyButton, text } from '@/filing/blocks/cards';
import { fieldsOf } from '@/filing/blocks/fields';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { saveWithLoadingSheet } from '@/filing/blocks/saves';
import { continueOnDesktop, helpBottomSheet, helpIcon, loadingBottomSheet, okayButton } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { Canvases, names } from '@/filing/names';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import type { Action, Canvas, Component } from '@/workflow/types';
import { otherIncomeErrors, otherIncomeRecord } from './nodes';

const { text: field, amount, date } = fieldsOf(otherIncomeRecord, otherIncomeErrors);

const help = (heading: string, paragraphs: string[], header = heading) =>
  helpIcon(heading, [
    ...paragraphs.map((paragraph) => text(paragraph)),
    okayButton(trackAnalyticEvent({ eventName: EVENT_BUTTON_CLICKED, label: 'Okay', header })),
  ]);

interface Receipts {
  title: string;
  /** Node of the total, and of the list from which the server calculates it. */
  total: string;
  list: string;
  /** Key of the list's rows in the validation result. */
  errors: string;
  name?: string;
  description?: string;
  help?: Component;
  /** Adds a column for the date, which dividends need. */
  isDated?: boolean;
  /** Name in analytics. Default: `title`. */
  header?: string;
}

/** A total, with a list of the amounts below it. */
const receipts = (receipts: Receipts): Component => {
  const { title, total, list, errors, name, description, help, isDated, header = title } = receipts;
  const errorKey = (column: string) => `${errors}.\${index}.${column}`;
  return amount(total, title, {
    errorKey: null,
    placeHolder: 'Total Amount: ₹0',
    // Only the rows are saved.
    disabled: true,
    ...(name ? { name } : null),
    ...(description ? { description } : null),
    ...(help ? { rightComponent: help } : null),
    ...(isDated ? { minSupportedVersion: 24 } : null),
    granularMode: breakupOf({
      header,
      listNode: `${otherIncomeRecord}.${list}`,
      description: field(`${list}.narration`, 'Description', {
        placeHolder: isDated ? 'Narration' : 'Details',
        errorKey: errorKey('name'),
      }),
      amount: amount(`${list}.amount`, 'Amount', { placeHolder: '₹0', errorKey: errorKey('amount') }),
      ...(isDated
        ? {
            date: date(`${list}.date`, 'Date of receipt', { placeHolder: 'dd/mm/yyyy', errorKey: errorKey('date') }),
          }
        : null),
    }),
  });
};

const interest: Component[] = [
  text('Interest Income', 'title'),
  receipts({
    title: 'Interest income from savings bank',
    name: 'interestIncomeFromSavingBank',
    total: 'totalInterestFromSavingsBank',
    list: 'interestIncomeFromSavingBankDetails',
    errors: 'incomeFromOtherSources.otherSavingBankInterestDtls',
    description: 'Find this in Interest certificate given by the bank',
    help: help(
      'Interest income from savings bank',
      [
        'Banks credit interest on savings accounts every month, every quarter or twice a year, and each at its own rate.',
        'You will find it in the interest certificate that your bank gives you, or in the statement of the account.',
        'In the statement, look for the entries with interest credited.',
      ],
      'Interest income from Savings bank',
    ),
  }),
  receipts({
    title: 'Interest income from term deposits',
    name: 'interestIncomeFromDeposits',
    total: 'totalInterestFromDeposits',
    list: 'interestIncomeFromDepositsDetails',
    errors: 'incomeFromOtherSources.otherTermDepositInterestDtls',
    description: 'Find this in term deposit Interest certificate given by bank',
    help: help('Interest income from term deposits', [
      'Interest on a term deposit is credited to your account when it is re-invested. The interest certificate of your bank shows it.',
      'The statement of the account shows it as well.',
      'In the statement, look for the entries with interest credited.',
    ]),
  }),
  amount('interestFromTaxRefund', 'Interest income from tax refund', {
    placeHolder: '₹0',
    description: "Note this is interest on refund. Don't enter Refund here.",
    errorKey: 'incomeFromOtherSources.InterestFromTaxRefund',
    rightComponent: help('Interest income on tax refund', [
      'If you got a refund for the past year, interest may have come with it. Enter only that interest here, not the refund. You will find it in Part D of Form-26AS or in the AIS.',
    ]),
  }),
  receipts({
    title: 'Any Other Interest Income',
    header: 'Any Other Interest Income ',
    total: 'totalInterestFromOthers',
    list: 'interestFromOthersDetails',
    errors: 'incomeFromOtherSources.anyOtherInterestDtls',
    description: 'Eg: Bonds, unsecured loans, national savings certificates, etc',
  }),
];

const providentFund: Component[] = [
  text('Interest income from PF', 'title'),
  field('interestIncomeFromPf.type', 'Interest Type', {
    errorKey: 'incomeFromOtherSources.interestIncomeFromPf.type',
  }),
  amount('interestIncomeFromPf.interest', 'Interest amount from PF', {
    placeHolder: '₹0',
    errorKey: 'incomeFromOtherSources.interestIncomeFromPf.interest',
  }),
];

const exempt: Component[] = [
  text('Exempt Income', 'title'),
  receipts({
    title: 'Exempt PPF interest income',
    total: 'totalExemptIncomePPF',
    list: 'exemptInterestPPFDetails',
    errors: 'exemptIncome.exemptInterestMap',
    description: 'Example: Interest earned on PPF',
  }),
  receipts({
    title: 'Any other exempt income',
    total: 'totalOtherExemptIncome',
    list: 'otherExemptIncomeDetails',
    errors: 'exemptIncome.miscExemptIncome',
    description: 'Specify any other exempt income',
  }),
];

const dividends: Component[] = [
  text('Dividend Income', 'title'),
  receipts({
    title: 'Dividend Income from domestic company',
    name: 'dividendDomesticCompanyDetails',
    total: 'totalDividendDomesticCompany',
    list: 'dividendDomesticCompanyDetails',
    errors: 'exemptIncome.dividendDomesticCompany',
    help: helpIcon('Dividend Income from domestic company', []),
    isDated: true,
  }),
  receipts({
    title: 'Dividend Income from mutual funds',
    name: 'dividentMutualFundIncome',
    total: 'totalDividendMutualFund',
    list: 'dividendMutualFundDetails',
    errors: 'exemptIncome.dividendIncome',
    help: helpIcon('Dividend Income from mutual funds', []),
    isDated: true,
  }),
];

const lists = [
  'interestIncomeFromSavingBankDetails',
  'interestIncomeFromDepositsDetails',
  'exemptInterestPPFDetails',
  'interestFromOthersDetails',
  'otherExemptIncomeDetails',
  'dividendDomesticCompanyDetails',
  'dividendMutualFundDetails',
];

const saving = 'otherIncome.saving';
const save = (...onResult: Action[]) =>
  saveWithLoadingSheet(saving, {
    mutation: 'updateOtherIncome',
    record: otherIncomeRecord,
    isInList: false,
    nodes: [...lists, 'interestFromTaxRefund', 'interestIncomeFromPf'],
    returnValue: 'interestFromOthers',
    onResult,
  });

/** Interest, exempt income and dividends of the year. */
export const otherIncome = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: Canvases.otherIncome,
  header: getSimpleHeader('Other Income'),
  components: [
    ...interest,
    ...providentFund,
    ...exempt,
    ...dividends,
    genericAddDataCard(
      'Add any other income',
      'Agricultural Income, Gift Income etc.',
      save(toggleVisibility(names.continueOnDesktopSheet, true)),
    ),
    stickyButton('DONE', save(goBackAction, trackScreen(Canvases.incomeDashboard, Canvases.otherIncome))),
    continueOnDesktop(hosts, '/paytax/OtherIncome'),
    helpBottomSheet('OtherIncome'),
    loadingBottomSheet(saving),
  ],
});
