/*
 * Builds the canvas that sums up a taxpayer's income as four sections: salary, other income, house
 * property and capital gains. A section's isEmpty condition picks between a start card, which
 * leads to the first form, and a filled card with the stored amounts. Data flows from the tax
 * record nodes, through the additions in context.operations, into the rows of the cards. The
 * sections are built once when the module loads, while the canvas itself is a function because the
 * desktop sheet needs the hosts. NEXT saves nothing: it changes to the deductions tab and records
 * the screen.
 */
import { navigate, tabChange, trackScreen } from '@/filing/blocks/actions';
import {
  cardSpace,
  dataSection,
  filedNote,
  genericAddDataCard,
  genericCardWithData,
  ItrDeadlineBanner,
  incomeCardWithData,
  stickyButton,
  text,
  unsupportedCard,
} from '@/filing/blocks/cards';
import { equal, notEqual } from '@/filing/blocks/conditions';
import { addGeneralConstants, trueConstant, zero } from '@/filing/blocks/constants';
import { continueOnDesktop } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { Canvases, names } from '@/filing/names';
import { season } from '@/filing/season';
import type { Canvas } from '@/workflow/types';
import { gainSection, gainTotals, longTermGain, shortTermGain } from '../gainsByHand/nodes';
import { baseTaxRecord, validationResult } from '../nodes';
import { mainTabs } from '../paytaxHeader';
import { salary, salaryErrors } from './nodes';
import { isWithoutSalary } from './salaryRecord';

/**
 * Passed on as the origin of a move to another canvas, both in the cards and in trackScreen. The
 * general constants of the canvas are also built from it, so it has to stay equal to the name of
 * this canvas.
 */
const from = Canvases.incomeDashboard;
/**
 * Below this node, `.all` is the list behind the cards and `.count` its length. The title and the
 * rows of a card read their fields through `.all`.
 */
const salaries = `${baseTaxRecord}.salarySection`;
const houses = `${baseTaxRecord}.housePropertySection`;
const otherIncome = `${baseTaxRecord}.otherIncome`;
/**
 * Unlike its neighbours, this key does not start with baseTaxRecord, because the canvas computes
 * it. The Add operation below writes it from the dividends of domestic companies and of mutual
 * funds: 1,200 and 800 give 2,000. The Dividend Income row must use exactly this key, or it would
 * not show the sum.
 */
const totalDividend = 'otherIncome.totalDividendIncome';
/**
 * Names a canvas constant that is declared as false in the context and handed to the business
 * card. Both places must use the same key, or the card would look for a value that was not
 * declared.
 */
const businessSwitch = 'bp.switch.default.value';

/**
 * The start card is shown for a count of 0, and also for a count of 1 when that salary has neither
 * a gross total nor deducted tax. One employer with only a name therefore still gives the start
 * card, while one with deducted tax alone gives the filled card. With a count of 2 the filled card
 * appears even if both are blank. Start, edit and add all lead to employerDetails, the first tab
 * of a salary.
 */
const salarySection = dataSection({
  name: 'salaryCard',
  isEmpty: isWithoutSalary,
  start: {
    title: 'Salary Details',
    text: 'Please add your Employer and salary details in this section.',
    label: 'Add your salary details',
    canvas: Canvases.employerDetails,
    from,
  },
  filled: incomeCardWithData({
    title: 'Salary details',
    canvas: Canvases.employerDetails,
    from,
    listNode: `${salaries}.all`,
    titleNode: `${salaries}.all.nameOfEmployer`,
    countNode: `${salaries}.count`,
    icon: 'file-document-edit',
    rows: [
      { label: 'Chargeable Income', node: `${salaries}.all.incomeChargeableUnderHeadSalary`, rupee: true },
      { label: 'TDS Deducted', node: `${salaries}.all.tdsSalary`, rupee: true },
      { label: 'Employer TAN', node: `${salaries}.all.tanOfEmployer` },
      {
        label: 'Employer Sector',
        node: `${salaries}.all.employerCategory`,
        enumKey: `${salary}.employerCategory`,
      },
      {
        label: 'Town / City',
        node: `${salaries}.all.employerAddress.cityOrTownOrDistrictField`,
        tellsApart: true,
      },
      { label: 'Address Line', node: `${salaries}.all.employerAddress.fullAddressInformation`, tellsApart: true },
    ],
    validationKey: salaryErrors,
    add: { title: 'Add a new salary record', canvas: Canvases.employerDetails },
  }),
});

/**
 * Pairs of a label and a path below otherIncome. A path may go deeper than one level:
 * `interestIncomeFromPf.interest` becomes `${otherIncome}.interestIncomeFromPf.interest` in the
 * map below. The pairs become rows in this order, after the four rows that are written out.
 */
const rarerIncome = [
  ['Tax Refund Interest', 'interestFromTaxRefund'],
  ['Any Other Interest', 'totalInterestFromOthers'],
  ['PF Interest', 'interestIncomeFromPf.interest'],
  ['Exempt PPF Interest', 'totalExemptIncomePPF'],
] as const;

/**
 * Emptiness is read from a flag in the record and not from a count, since this section holds one
 * set of totals and no list. For the same reason it uses the generic card, without a list node or
 * an add button, and its validation key has no index.
 */
const otherIncomeSection = dataSection({
  name: 'otherIncomeCard',
  isEmpty: equal(`${otherIncome}.isEmpty`, trueConstant.name),
  start: {
    title: 'Other Income',
    text: 'Add your interest on Savings, FD, PPF, others, Dividend and any other income',
    label: 'Add Income details',
    canvas: Canvases.otherIncome,
    from,
  },
  filled: [
    genericCardWithData({
      title: 'Other Income',
      canvas: Canvases.otherIncome,
      from,
      rows: [
        { label: 'Savings Bank Interest', node: `${otherIncome}.totalInterestFromSavingsBank`, rupee: true },
        { label: 'Deposit Interest Income', node: `${otherIncome}.totalInterestFromDeposits`, rupee: true },
        { label: 'Other Exempt Income', node: `${otherIncome}.totalOtherExemptIncome`, rupee: true },
        { label: 'Dividend Income', node: totalDividend, rupee: true },
        // Rare kinds of income. Without these rows, a user who has nothing else would see only zeros.
        ...rarerIncome.map(([label, node]) => ({
          label,
          node: `${otherIncome}.${node}`,
          rupee: true,
          hideWhenNone: true,
        })),
      ],
      validationKey: `${baseTaxRecord}.individualTaxRecord.otherIncome`,
    }),
  ],
});

/** The rent of a house that is no longer let stays stored. It does not count any more, so it is hidden. */
const isLet = notEqual(`${houses}.all.houseOccupanyType`, 'SELF_OCCUPIED');

/**
 * The title of a card is the kind of occupancy, so two let houses carry the same title and the
 * address rows tell them apart. Rent and municipal tax depend on isLet, but interest has no
 * condition because it can also be paid on a house the owner lives in. In the validation key the
 * backslash keeps `${index}` as literal text, a placeholder for the house concerned; without it,
 * TypeScript would look for a variable called index here.
 */
const houseSection = dataSection({
  name: 'hpCard',
  isEmpty: equal(`${houses}.count`, zero.name),
  start: {
    title: 'House Property',
    text: 'In case you paid Interest on Housing Loan for house property you live in (self-occupied property) or If you own a house and are earning rent on it then specify the details here.',
    label: 'Add your House property',
    canvas: Canvases.houseProperty,
    from,
  },
  filled: incomeCardWithData({
    title: 'House Property',
    canvas: Canvases.houseProperty,
    from,
    listNode: `${houses}.all`,
    titleNode: `${houses}.all.houseOccupanyType`,
    enumKey: `${houses}.houseProperty.houseOccupanyType`,
    countNode: `${houses}.count`,
    icon: 'home-city',
    rows: [
      { label: 'Rent earned', node: `${houses}.all.annualRent`, rupee: true, condition: isLet },
      { label: 'Interest Paid', node: `${houses}.all.interestPaidForFinancialYear`, rupee: true },
      {
        label: 'Interest before completion',
        node: `${houses}.all.totalInterestPaidDuringPreConstruction`,
        rupee: true,
        hideWhenNone: true,
      },
      { label: 'Municipal tax paid', node: `${houses}.all.municipalTaxPaidAmount`, rupee: true, condition: isLet },
      { label: 'Year of completion', node: `${houses}.all.financialYearOfCompletion` },
      // Two houses may have the same rent.
      { label: 'Door / Block number', node: `${houses}.all.address.flatDoorBlockNumber`, hideWhenNone: true },
      { label: 'Area / Locality', node: `${houses}.all.address.areaLocality`, hideWhenNone: true },
    ],
    validationKey: `${houses}.\${index}`,
    add: { title: 'Add a new House Property', canvas: Canvases.houseProperty },
  }),
});

/**
 * Starting and adding both lead to cgEntry, while the filled card itself leads to capitalGains.
 * The long and short term amounts come from the same module as gainTotals, whose operations this
 * canvas puts in its context, so a change to those nodes has to be made together with the
 * operations. The add card stands apart from the data card and brings its own actions, which
 * record the screen before they navigate.
 */
const capitalGainSection = dataSection({
  name: 'cgCard',
  isEmpty: equal(`${gainSection}.count`, zero.name),
  start: {
    title: 'Capital gains income',
    text: `Did you sell any asset between the period of ${season.firstDay} to ${season.lastDay}? Assets can be anything like shares, bonds, property, land, building, etc.`,
    label: 'Add Capital Gains Income',
    canvas: Canvases.cgEntry,
    from,
  },
  filled: [
    {
      componentType: 'View',
      style: cardSpace,
      components: [
        genericCardWithData({
          title: 'Capital gains income',
          canvas: Canvases.capitalGains,
          from,
          icon: 'cg-equity',
          rows: [
            { label: 'Assets sold', node: `${gainSection}.count` },
            { label: 'Long term', node: longTermGain, rupee: true },
            { label: 'Short term', node: shortTermGain, rupee: true },
          ],
        }),
        genericAddDataCard('Add Capital Gains Income', undefined, [
          trackScreen(Canvases.cgEntry, from),
          navigate(Canvases.cgEntry, true),
        ]),
      ],
    },
  ],
});

/** Dashboard of the year's income. */
export const incomeDashboard = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: Canvases.incomeDashboard,
  header: Canvases.paytaxHeader,
  context: {
    dataNodes: [
      'user.userName',
      validationResult,
      `${salaries}.all.grossSalaryTotal`,
      'user.baseEntity.summary.taxableIncomeFromSalary',
      `${houses}.houseProperty.interestPaidForFinancialYear`,
      `${houses}.houseProperty.annualRent`,
      'user.baseEntity.summary.taxableIncomeFromHouseProperty',
    ],
    canvasConstants: [...addGeneralConstants(from), { name: businessSwitch, value: false }],
    operations: [
      ...gainTotals,
      {
        domain: 'Arithmetic',
        operator: 'Add',
        nodes: [`${otherIncome}.totalDividendDomesticCompany`, `${otherIncome}.totalDividendMutualFund`],
        resultKey: totalDividend,
      },
    ],
  },
  components: [
    filedNote,
    text(
      'Mention details regarding Income earned from Salary, Bank Account Interest or House Property here',
      'lightSubtitle',
    ),
    ...salarySection,
    ...otherIncomeSection,
    ...houseSection,
    ...capitalGainSection,
    unsupportedCard(
      'Income from business',
      businessSwitch,
      "Do you have any income from a business or a professional practice? Freelancers, Proprietorship or Partner's Income is also considered under this section. Intra-day trading and F&O trading is also considered as business income.",
    ),
    ItrDeadlineBanner(),
    stickyButton('NEXT', [
      tabChange(mainTabs.deductions, names.mainTab),
      trackScreen(Canvases.deductionsDashboard, from),
    ]),
    continueOnDesktop(hosts, '/paytax/BusinessProfessionDashboard'),
  ],
});
