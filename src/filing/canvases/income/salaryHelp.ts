/*
 * Holds the explanations for the salary forms, in two shapes: links that open a sheet about a
 * whole section, and icons that stand beside a single amount. The links go through knowMore, which
 * adds the closing button and the tracking event, so a caller passes only a heading, an event
 * action and paragraphs. Most of the help is built once when the module loads; hraIcon is a
 * function because its link needs the web site from the hosts and its title differs between the
 * two places that use it. Its link records the click and hides the sheet before it leaves for the
 * calculator.
 */
import { toggleVisibility, trackAnalyticEvent } from '@/filing/blocks/actions';
import { text } from '@/filing/blocks/cards';
import { helpBottomSheetSalary, helpIcon, okayButton } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { names } from '@/filing/names';
import { season } from '@/filing/season';
import { EVENT_BUTTON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import type { Component } from '@/workflow/types';

/** A link that explains its section. */
const knowMore = (heading: string, action: string, paragraphs: Component[]): Component => ({
  componentType: 'View',
  label: `Know more: ${heading}`,
  style: { flexDirection: 'row', alignItems: 'center', gap: 4, alignSelf: 'flex-start' },
  components: [
    text('Know more', 'action', { color: 'cta' }),
    { componentType: 'Icon', iconName: 'info-outline', iconType: 'active', size: 's' },
  ],
  actions: helpBottomSheetSalary(
    heading,
    [...paragraphs, okayButton()],
    trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action, label: 'Know More' }),
  ),
});

/**
 * The points (i) to (iii) match the first three amounts of the gross salary form, in the same
 * order. If those fields are moved or renamed, this text has to follow. The second argument is the
 * action sent with the tracking event and is not shown to the user.
 */
export const grossSalaryHelp = knowMore('Gross Salary', 'grossSalaryKnowMore', [
  text(
    'Gross salary is the total compensation that your employer pays you in a year, before any deduction. It has three components:',
  ),
  text('(i) Salary as per section 17(1)'),
  text('(ii) Value of perquisites as per section 17(2)'),
  text('(iii) Profits in lieu of salary as per section 17(3)'),
  text(
    "Part-B of Form-16 starts with the head 'Gross Salary'. The break-up is given under this head, 'Gross Salary'",
    'lightSubtitle',
  ),
]);

/**
 * HRA and LTA, the examples in the first paragraph, are the two fixed parts of the exemption
 * breakup. The last paragraph speaks of the total because the form also accepts a single amount,
 * without any breakup.
 */
export const exemptionHelp = knowMore('Exempt allowances under section 10', 'exemptionKnowMore', [
  text(
    'This section holds the allowances from your employer that are partly or fully exempt from tax, such as HRA (House Rent Allowance) and LTA (Leave Travel Allowance).',
  ),
  text(
    'Which allowances belong here depends on your salary structure: for each of them, check whether it is partly or fully taxable.',
  ),
  text(
    "This information will be available in Part-B of Form-16 under the head 'Allowances to the extent exempt under section 10'. You can enter the total exemptions received here.",
    'lightSubtitle',
  ),
]);

/**
 * The assessment year comes from season, but the Rs 50,000 is written out. It has to agree with
 * the amount shown in the deductions part of the form and with the `50000` that its NEXT button
 * stores, so a new season may call for a change in all three.
 */
export const deductionsHelp = knowMore('Deductions under section 16', 'deductionsKnowMore', [
  text('Standard Deduction', 'subtitle'),
  text(
    `Standard deduction of Rs 50,000 for AY ${season.shortAssessmentYear} is applicable to all tax payers having income chargeable under the head 'Salaries'`,
  ),
  text('Professional tax', 'subtitle'),
  text(
    'At most Rs. 2,500 of professional tax can be levied on a person in a financial year. Section 16(iii) allows it as a deduction from gross salary.',
  ),
  text('You will find both details in Form-16 part B below exemptions under section 10', 'lightSubtitle'),
]);

/**
 * Stands to the right of the total under section 17(1). It needs nothing from the hosts, so one
 * component is built and shared, in contrast to hraIcon.
 */
export const salaryIcon = helpIcon('Salary as per section 17(1)', [
  text('You will find this in Form-16 Part B. Salary as per provisions contained in sec.17(1)'),
]);

/**
 * Belongs to the total under section 17(2). The section number is written here and again in the
 * label of that field, so both have to be changed together.
 */
export const perquisitesIcon = helpIcon('Value of perquisites', [
  text('You will find this in Form-16 Part B. Value of perquisites u/s 17(2)'),
]);

/** Help on how much of a house rent allowance is free of tax, with a link to the calculator. */
export const hraIcon = ({ webSite }: Hosts, title: string): Component =>
  helpIcon(title, [
    text('Steps to claim HRA', 'subtitle'),
    text(
      'Salaried people who live in rented housing can claim HRA; for those who do not it is fully taxable. It must be part of your salary: if it is not, or if you are self-employed, claim the deduction under section 80GG instead. The rent that you paid cannot be claimed as HRA exemption directly.',
    ),
    text('The HRA exemption shall be lower of the below 3 amounts', 'subtitle'),
    text('1. Actual HRA received;'),
    text('2. 50% of [Basic Salary + Dearness Allowance] for those living in metro cities (40% for non-metros);or'),
    text('3. Actual rent paid less 10% of [Basic Salary + Dearness Allowance]'),
    text('Use the HRA Calculator to calculate the HRA exemption amount.'),
    text(
      'An amount that already stands under HRA exemption was read from the Form-16 that you uploaded. Tallix has not calculated it.',
      'lightSubtitle',
    ),
    text('Use HRA Calculator', 'action', {
      color: 'cta',
      actions: [
        trackAnalyticEvent({ eventName: EVENT_BUTTON_CLICKED, label: 'Use HRA Calculator', header: title }),
        toggleVisibility(names.helpSheet, false),
        {
          actionType: 'ExitSketch',
          routeId: RouteNames.WEB_SCREEN,
          routeParams: { title: 'HRA Calculator', uri: `${webSite}/paytax/HraCalculator` },
        },
      ],
    }),
  ]);
