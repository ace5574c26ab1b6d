/*
 * Builds the form for the amounts of one salary, as an accordion whose first two of three parts
 * start open. Most totals can also be entered as a list of parts, which partsOf assembles from a
 * node, a mode field and a list of choices. The names in read are loaded into the form, and those
 * in saved go back with updateSalary. NEXT first sets the standard deduction, then saves, and
 * moves to the tax tab only in onResult. A new field therefore needs an entry in read and in saved
 * besides its input.
 */
import { setData, tabChange, trackScreen } from '@/filing/blocks/actions';
import { breakupOf } from '@/filing/blocks/breakup';
import { stickyButton, text } from '@/filing/blocks/cards';
import { type ChoiceItems, fieldsOf } from '@/filing/blocks/fields';
import { getSalaryTabbedHeader } from '@/filing/blocks/headers';
import { ofPassedIndex, saveRecord } from '@/filing/blocks/saves';
import { deleteIncomeAlert, helpBottomSheet } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { Canvases, names } from '@/filing/names';
import type { Canvas, Component } from '@/workflow/types';
import { baseTaxRecord, validationResult } from '../nodes';
import { salary, salaryErrors } from './nodes';
import { exemptions, notifiedCountries, otherAllowances, perquisites, profitsInLieu } from './salaryChoices';
import { deductionsHelp, exemptionHelp, grossSalaryHelp, hraIcon, perquisitesIcon, salaryIcon } from './salaryHelp';
import { deleteSalaryQuestion, salaryTabs } from './salaryRecord';

/**
 * Both builders are bound to the salary and its validation key, so they take names relative to the
 * salary, such as `basicSalary`. Nodes handed to breakupOf are not built this way and need the
 * full path.
 */
const { amount, choice } = fieldsOf(salary, salaryErrors);

/** A fixed part of a total, with a label of its own. */
const part = (name: string, title: string, errorKey: string | null, rightComponent?: Component) =>
  amount(name, title, { errorKey, placeHolder: 'Amount', ...(rightComponent ? { rightComponent } : null) });

/**
 * Describes one total that can be split into rows. The names in it are relative, and partsOf adds
 * the salary path where it is needed.
 */
interface PartList {
  /**
   * Name of the list within the salary. It belongs in saved as it is, and in read once for each
   * field of a row: `otherAllowances` is saved, while `otherAllowances.description` and
   * `otherAllowances.amount` are read.
   */
  node: string;
  /**
   * Field of the salary that keeps the mode of this breakup. It has to be in both read and saved,
   * or the mode would not come back with the amounts.
   */
  mode: string;
  header: string;
  items: ChoiceItems;
  /**
   * Must be a value from items and not a label: `US`, not `United States`.
   */
  defaultValue: string;
  /**
   * Start of the error keys of a row. `OtherExemptions` gives `OtherExemptions.Description` and
   * `OtherExemptions.Amount`.
   */
  errors: string;
  /** Last part of the node and of the error key of the description. */
  description?: [node: string, errorKey: string];
  /**
   * Parts with a field of their own outside the list, such as basicSalary. Each of them needs its
   * own entry in read and saved, since the entry of the list does not cover it.
   */
  fixed?: Component[];
}

/**
 * Turns the short description into the breakup of a total. For perquisites the list node is
 * `${salary}.valueOfPerqsBreakup`, the choice edits `valueOfPerqsBreakup.description`, and the
 * errors of a row are `OtherPerquisitesUs17.Narration` and `OtherPerquisitesUs17.Amount`.
 */
const partsOf = ({ node, mode, header, items, defaultValue, errors, description, fixed }: PartList) => {
  // The default applies to the pair as a whole. A list that differs only in its error key, such as
  // otherAllowances with `Description`, must therefore repeat the node name too.
  const [name, errorKey] = description ?? ['description', 'Narration'];
  return breakupOf({
    modeNode: `${salary}.${mode}`,
    header,
    fixed,
    listNode: `${salary}.${node}`,
    description: choice(`${node}.${name}`, '', { items, defaultValue, errorKey: `${errors}.${errorKey}` }),
    amount: part(`${node}.amount`, '', `${errors}.Amount`),
  });
};

/**
 * Four of the five amounts have a breakup; the one for countries that are not notified is a single
 * total, so it has no mode or list to save. The hosts are needed only for the HRA help, which
 * links to the calculator. A null error key, as for basicSalary, means that the part has no
 * validation message of its own.
 */
const grossSalary = (hosts: Hosts): Component[] => [
  grossSalaryHelp,
  amount('salaryAsPerSec17', 'Salary as per section 17(1) *', {
    name: 'salaryAsPerSec17',
    placeHolder: 'Total Amount',
    errorKey: 'TotalGrossSalaryAsPerSec17',
    rightComponent: salaryIcon,
    granularMode: partsOf({
      node: 'otherAllowances',
      mode: 'uiModeForSalaryUS17i',
      header: 'Salary as per section 17(1) *',
      items: otherAllowances,
      defaultValue: 'Others',
      errors: 'OtherSalaryUs17',
      description: ['description', 'Description'],
      fixed: [
        part('basicSalary', 'Basic Salary', null),
        part(
          'hraAllowance',
          'House Rent Allowance',
          'GranularHouseRentAllowance',
          hraIcon(hosts, 'HRA - House Rent Allowance'),
        ),
        part('ltaAllowance', 'Leave Travel Allowance', 'GranularLeaveTravelAllowance'),
      ],
    }),
  }),
  amount('valueOfPerqs', 'Value of perquisites u/s 17(2)', {
    name: 'valueOfPerqs',
    placeHolder: 'Total Amount',
    errorKey: 'valueOfPerqs',
    rightComponent: perquisitesIcon,
    granularMode: partsOf({
      node: 'valueOfPerqsBreakup',
      mode: 'uiModeForPerquisites',
      header: 'Value of perquisites u/s 17(2)',
      items: perquisites,
      defaultValue: 'Other benefits or amenities',
      errors: 'OtherPerquisitesUs17',
    }),
  }),
  amount('profitsInLieuOfSal', 'Profits in lieu of salary u/s 17(3)', {
    name: 'profitsInLieuOfSal',
    placeHolder: 'Total Amount',
    errorKey: 'profitsInLieuOfSal',
    granularMode: partsOf({
      node: 'profitsInLieuUs17Breakup',
      mode: 'uiModeForProfits',
      header: 'Profits in lieu of salary u/s 17(3)',
      items: profitsInLieu,
      defaultValue: 'Any Other',
      errors: 'OtherProfitsInLieuUs17',
    }),
  }),
  amount(
    'retirementBenefit89A',
    'Income from retirement benefit account maintained in a notified country under section 89A',
    {
      name: 'incomeFromRetirementBenefictAccount',
      placeHolder: 'Total Amount',
      errorKey: 'IncomeOther89ANotified',
      granularMode: partsOf({
        node: 'retirementBenefit89ANotifiedBreakup',
        mode: 'uiModeFor89A',
        header: 'Income from retirement benefit account',
        items: notifiedCountries,
        defaultValue: 'US',
        errors: 'RetirementBenefit89ANotifiedDetails',
        description: ['country', 'Country'],
      }),
    },
  ),
  amount(
    'retirementBenefit89AOther',
    'Income from retirement benefit account maintained in a country other than notified country under section 89A',
    { placeHolder: 'Total Amount', errorKey: 'IncomeOther89A' },
  ),
];

/**
 * LTA and HRA are fixed parts, and the other exemptions are rows chosen from a list. The relief
 * under section 89A is an amount beside the total, not a part of its breakup, and has its own
 * entry in read and saved.
 */
const exemption = (hosts: Hosts): Component[] => [
  exemptionHelp,
  amount('totalExemptAllowancesUnder10', 'Total Exemptions u/s 10', {
    name: 'totalExemptAllowancesUnder10',
    placeHolder: 'Total Amount',
    errorKey: 'NonGranularExemptionSection10',
    granularMode: partsOf({
      node: 'otherExemptionsUs10',
      mode: 'uiModeForExemptions',
      header: 'Total Exemptions u/s 10',
      items: exemptions,
      defaultValue: 'Others',
      errors: 'OtherExemptions',
      description: ['description', 'Description'],
      fixed: [
        part('lTAExemptionUnder10', 'LTA Exemption', 'LTAExemption'),
        part('hRAExemptionUnder10', 'HRA Exemption', 'HRAExemption', hraIcon(hosts, 'HRA Exemption')),
      ],
    }),
  }),
  amount('reliefClaimUs89A', 'Income claimed for relief under section 89A', {
    placeHolder: 'Amount',
    errorKey: 'ReliefClaimedUs89A',
  }),
];

/**
 * The standard deduction is only shown here, as fixed text, and the user cannot edit it. The
 * stored amount comes from the NEXT button, which sets deductionsUnder161A to `50000`. A new
 * amount has to be changed in both places and in the text of deductionsHelp. Professional tax is
 * the one input of this part.
 */
const deductions: Component[] = [
  deductionsHelp,
  {
    componentType: 'View',
    style: { flexDirection: 'row', alignItems: 'center' },
    components: [
      { componentType: 'Icon', iconName: 'check', iconType: 'success' },
      text('Standard Deductions', 'medium', { style: { flex: 1 } }),
      text('₹ 50,000', 'action'),
    ],
  },
  amount('professionalTax', 'Professional tax u/s 16(iii)', { errorKey: 'TaxOnEmployment' }),
];

/**
 * Lists go in whole here, unlike in read, which names the fields of their rows.
 * deductionsUnder161A is saved but not read, because NEXT sets it just before saving.
 * nameOfEmployer is read but not saved, as this tab does not edit it.
 */
const saved = [
  'salaryAsPerSec17',
  'valueOfPerqs',
  'profitsInLieuOfSal',
  'totalExemptAllowancesUnder10',
  'deductionsUnder161A',
  'professionalTax',
  'uiModeForSalaryUS17i',
  'basicSalary',
  'hraAllowance',
  'ltaAllowance',
  'otherAllowances',
  'lTAExemptionUnder10',
  'hRAExemptionUnder10',
  'otherExemptionsUs10',
  'uiModeForProfits',
  'uiModeForExemptions',
  'uiModeForPerquisites',
  'valueOfPerqsBreakup',
  'profitsInLieuUs17Breakup',
  'retirementBenefit89AOther',
  'reliefClaimUs89A',
  'retirementBenefit89ANotifiedBreakup',
  'uiModeFor89A',
  'retirementBenefit89A',
];

/** Fields to read. A list is read by the fields of its rows. */
const read = [
  'professionalTax',
  'nameOfEmployer',
  'salaryAsPerSec17',
  'uiModeForSalaryUS17i',
  'basicSalary',
  'hraAllowance',
  'ltaAllowance',
  'otherAllowances.description',
  'otherAllowances.amount',
  'totalExemptAllowancesUnder10',
  'uiModeForExemptions',
  'otherExemptionsUs10.amount',
  'lTAExemptionUnder10',
  'hRAExemptionUnder10',
  'otherExemptionsUs10.description',
  'valueOfPerqs',
  'uiModeForPerquisites',
  'valueOfPerqsBreakup.amount',
  'valueOfPerqsBreakup.description',
  'profitsInLieuOfSal',
  'uiModeForProfits',
  'profitsInLieuUs17Breakup.amount',
  'profitsInLieuUs17Breakup.description',
  'retirementBenefit89AOther',
  'retirementBenefit89A',
  'retirementBenefit89ANotifiedBreakup.country',
  'retirementBenefit89ANotifiedBreakup.amount',
  'uiModeFor89A',
  'reliefClaimUs89A',
];

/** Second tab of a salary: what was paid, what is exempt, and the deductions. */
export const salaryFields = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: Canvases.salaryFields,
  title: 'Your Salary',
  header: getSalaryTabbedHeader(Canvases.salaryFields, deleteSalaryQuestion('Salary')),
  listedOn: Canvases.incomeDashboard,
  context: {
    queryArguments: ofPassedIndex,
    dataNodes: [`${baseTaxRecord}.salarySection.count`, validationResult, ...read.map((name) => `${salary}.${name}`)],
  },
  components: [
    {
      componentType: 'Accordion',
      name: 'salaryAccordion',
      items: [
        ['Gross Salary', grossSalary(hosts)],
        ['Exemption', exemption(hosts)],
        ['Deductions under section 16', deductions],
      ],
      expandedIndexes: [0, 1],
    },
    stickyButton('NEXT', [
      setData(`${salary}.deductionsUnder161A`, '50000'),
      saveRecord({
        mutation: 'updateSalary',
        record: salary,
        nodes: saved,
        returnValue: 'index',
        onResult: [tabChange(salaryTabs.tds, names.salaryTab), trackScreen(Canvases.tdsSalary, Canvases.salaryFields)],
      }),
    ]),
    deleteIncomeAlert('deleteSalary'),
    helpBottomSheet('SalaryFields'),
  ],
});
