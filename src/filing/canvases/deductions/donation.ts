import { goBackAction, tabChange, trackScreen } from '@/filing/blocks/actions';
import { stickyButton } from '@/filing/blocks/cards';
import { fieldsOf } from '@/filing/blocks/fields';
import { get80gTabbedHeader } from '@/filing/blocks/headers';
import { ofPassedIndex, saveRecord } from '@/filing/blocks/saves';
import { deleteIncomeAlert } from '@/filing/blocks/sheets';
import { Canvases, names } from '@/filing/names';
import type { Canvas } from '@/workflow/types';
import { donation, donationErrors } from './nodes';

const { text: field, amount, choice } = fieldsOf(donation, donationErrors);
const address = fieldsOf(`${donation}.address`, `${donationErrors}.doneeAddress`);

const save = saveRecord({ mutation: 'updateDeduction80G', record: donation, returnValue: 'doneePAN' });
const addressTab = 1;

/** First tab of a donation: recipient and amount. */
export const deductions80g: Canvas = {
  componentType: 'Canvas',
  name: Canvases.deductions80g,
  header: get80gTabbedHeader(Canvases.deductions80g),
  listedOn: Canvases.deductionsDashboard,
  namedBy: ['doneeName', 'doneePAN', 'userInputCashDonation', 'userInputNonCashDonation'],
  context: { queryArguments: ofPassedIndex },
  components: [
    field('doneeName', 'Name of Donee', { errorKey: 'doneeName' }),
    amount('userInputCashDonation', 'Donation Amount (Cash)', { errorKey: 'userInputCashDonation' }),
    amount('userInputNonCashDonation', 'Donation Amount (Non Cash)', { errorKey: 'userInputNonCashDonation' }),
    field('doneePAN', 'PAN of Donee', {
      allCaps: true,
      description: "Use 'GGGGG0000G' if you have donated to Government Funds that do not have a PAN",
      errorKey: 'doneePAN',
    }),
    choice('limitOnDeduction', 'Limit on Deduction', { pickerType: 'Selector', errorKey: 'limitOnDeduction' }),
    choice('percentageOfNetQualifyingAmount', 'Qualifying Percentage (For most people, this percentage is 50%)', {
      items: [
        ['Choose Option', null],
        ['50%', '50.00'],
        ['100%', '100.0'],
      ],
      errorKey: 'percentageOfNetQualifyingAmount',
    }),
    stickyButton('NEXT', [
      save,
      tabChange(addressTab, names.ded80gTab),
      trackScreen(Canvases.doneeAddress80g, Canvases.deductions80g),
    ]),
    deleteIncomeAlert('deleteDeduction80G'),
  ],
};

/** Second tab of a donation. */
export const doneeAddress80g: Canvas = {
  componentType: 'Canvas',
  name: Canvases.doneeAddress80g,
  header: get80gTabbedHeader(Canvases.doneeAddress80g),
  listedOn: Canvases.deductionsDashboard,
  context: { queryArguments: ofPassedIndex },
  components: [
    address.pinCode('pinCode', 'Pincode *', ['townCityDistrict', 'stateInIndia'], { errorKey: 'pincode' }),
    address.text('areaLocality', 'Address line', { errorKey: 'fullAddressInformation' }),
    address.text('townCityDistrict', 'Town / City', { errorKey: 'cityOrTownOrDistrictField' }),
    address.text('stateInIndia', 'State', { errorKey: 'stateInIndia' }),
    stickyButton('DONE', [save, goBackAction, trackScreen(Canvases.deductionsDashboard, Canvases.doneeAddress80g)]),
    deleteIncomeAlert('deleteDeduction80G'),
  ],
};
