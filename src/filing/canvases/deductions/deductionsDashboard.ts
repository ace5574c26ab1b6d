import { tabChange, trackScreen } from '@/filing/blocks/actions';
import {
  dataSection,
  filedNote,
  genericCardWithData,
  ItrDeadlineBanner,
  incomeCardWithData,
  stickyButton,
  text,
} from '@/filing/blocks/cards';
import { all, equal, isNone } from '@/filing/blocks/conditions';
import { addGeneralConstants, nullConstant, zero } from '@/filing/blocks/constants';
import { Canvases, names } from '@/filing/names';
import type { Canvas } from '@/workflow/types';
import { mainTabs } from '../paytaxHeader';
import { deductionSection, donation, donationErrors, individualDeductions } from './nodes';

const from = Canvases.deductionsDashboard;
const icon = 'content-cut';
const of80C = `${deductionSection}.deduction80C.sec80CDeductions`;
const of80D = `${deductionSection}.deduction80D`;
const donations = `${deductionSection}.allDeduction80G`;
const countOfDonations = `${deductionSection}.countDeduction80G`;

/** A section is empty only if all its fields are: users may fill in any one of them. */
const areAllEmpty = (record: string, ...fields: string[]) =>
  all(...fields.map((field) => equal(`${record}.${field}`, nullConstant.name)));

const popular = dataSection({
  name: 'popularCard',
  isEmpty: all(isNone(of80C), areAllEmpty(deductionSection, 'sec80CCC', 'sec80CCD1', 'sec80CCD2')),
  start: {
    title: 'Popular Deductions',
    text: '80C (PPF, Life Insurance, ELSS Mutual funds etc.), NPS, Interest earned on Savings Bank Account',
    label: 'Claim deductions now',
    canvas: Canvases.deductions80cce,
    from,
  },
  filled: [
    genericCardWithData({
      title: 'Popular Deductions',
      canvas: Canvases.deductions80cce,
      from,
      icon,
      rows: [
        { label: 'Section 80C', node: of80C, rupee: true },
        { label: 'Section 80CCC', node: `${deductionSection}.sec80CCC`, rupee: true },
        {
          label: 'Section 80CCD (1) & (1B)',
          node: `${deductionSection}.sec80CCD1`,
          rupee: true,
          hideWhenNull: true,
        },
        { label: 'Section 80CCD (2)', node: `${deductionSection}.sec80CCD2`, rupee: true, hideWhenNull: true },
      ],
    }),
  ],
});

const health = dataSection({
  name: 'healthCard',
  isEmpty: areAllEmpty(
    of80D,
    'medicalInsurancePremiumIndividual',
    'healthCheckupIndividual',
    'medicalInsurancePremiumParent',
    'healthCheckupParent',
  ),
  start: {
    title: 'Section 80D',
    text: 'Deductions for Medical Insurance or Preventive Health Check-Up fees or Medical Expenditure incurred by you.',
    label: 'Claim deductions under 80D',
    canvas: Canvases.deductions80d,
    from,
  },
  filled: [
    genericCardWithData({
      title: 'Section 80D',
      canvas: Canvases.deductions80d,
      from,
      icon,
      validationKey: of80D,
      rows: [
        {
          label: 'Medical insurance (Self/Spouse)',
          node: `${of80D}.medicalInsurancePremiumIndividual`,
          rupee: true,
        },
        { label: 'Helth checkup fees (Self/Spouse)', node: `${of80D}.healthCheckupIndividual`, rupee: true },
        { label: 'Medical insurance (Parents)', node: `${of80D}.medicalInsurancePremiumParent`, rupee: true },
        { label: 'Helth checkup fees (Parents)', node: `${of80D}.healthCheckupParent`, rupee: true },
      ],
    }),
  ],
});

const donationSection = dataSection({
  name: 'donationCard',
  isEmpty: equal(countOfDonations, zero.name),
  start: {
    title: 'Section 80G',
    text: 'Contributions made to certain relief funds and charitable institutions can be claimed as a deduction under Section 80G of the Income Tax Act',
    label: 'Claim deductions under 80G',
    canvas: Canvases.deductions80g,
    from,
  },
  filled: incomeCardWithData({
    title: 'Section 80G',
    listNode: donations,
    titleNode: `${donations}.doneeName`,
    canvas: Canvases.deductions80g,
    from,
    icon,
    rows: [
      { label: 'Donee PAN', node: `${donations}.doneePAN` },
      {
        label: 'Limit on Deduction',
        node: `${donations}.limitOnDeduction`,
        enumKey: `${donation}.limitOnDeduction`,
      },
      { label: 'Donation (cash)', node: `${donations}.userInputCashDonation`, rupee: true },
      { label: 'Donation (non cash)', node: `${donations}.userInputNonCashDonation`, rupee: true },
      { label: 'Town / City', node: `${donations}.address.townCityDistrict`, tellsApart: true },
      { label: 'Address line', node: `${donations}.address.areaLocality`, tellsApart: true },
    ],
    countNode: countOfDonations,
    add: { title: 'Add donations u/s 80G', canvas: Canvases.deductions80g },
    validationKey: donationErrors,
  }),
});

const others = genericCardWithData({
  title: 'Other deductions',
  canvas: Canvases.deductionsOther,
  from,
  icon,
  rows: [
    { label: 'Section 80E', node: `${individualDeductions}.sec80E`, rupee: true },
    ...['80EE', '80EEA', '80EEB'].map((section) => ({
      label: `Section ${section}`,
      node: `${individualDeductions}.sec${section}`,
      rupee: true,
      hideWhenNull: true,
    })),
  ],
  validationKey: `${deductionSection}.deductionsForIndividual`,
});

/** Dashboard of the deductions, by section of the tax law. */
export const deductionsDashboard: Canvas = {
  componentType: 'Canvas',
  name: Canvases.deductionsDashboard,
  header: Canvases.paytaxHeader,
  context: {
    canvasConstants: addGeneralConstants(from),
    dataNodes: [individualDeductions, of80D],
  },
  components: [
    filedNote,
    text(
      'You can avail the deductions only if you have made tax-saving investments or incurred eligible expenses.',
      'lightSubtitle',
    ),
    ...popular,
    ...health,
    ...donationSection,
    others,
    ItrDeadlineBanner(),
    stickyButton('NEXT', [
      tabChange(mainTabs.taxesPaid, names.mainTab),
      trackScreen(Canvases.taxesPaidDashboard, from),
    ]),
  ],
};
