import {
  goBackAction,
  on,
  refreshCanvas,
  repaintCanvas,
  setData,
  tabChange,
  trackScreen,
} from '@/filing/blocks/actions';
import { nodeText, stickyButton, text } from '@/filing/blocks/cards';
import { equal } from '@/filing/blocks/conditions';
import { fieldsOf } from '@/filing/blocks/fields';
import { getHpTabbedHeader } from '@/filing/blocks/headers';
import { itemList } from '@/filing/blocks/items';
import { ofPassedIndex, saveRecord, saveWithLoadingSheet } from '@/filing/blocks/saves';
import { deleteIncomeAlert, loadingBottomSheet } from '@/filing/blocks/sheets';
import { Canvases, names } from '@/filing/names';
import { season } from '@/filing/season';
import type { Canvas, Component } from '@/workflow/types';
import { house, houseErrors } from './nodes';

const { text: field, amount, choice, pinCode } = fieldsOf(house, houseErrors);
const update = { mutation: 'updateHouseProperty', record: house, returnValue: 'index' };
const addressTab = 1;

const tenant = fieldsOf(`${house}.tenant`);
const tenants = itemList({
  list: `${house}.tenant`,
  count: `${house}.tenantCount`,
  fields: [tenant.text('name', 'Tenant Name'), tenant.text('pan', 'Tenant PAN', { allCaps: true })],
  // Saving the first tenant may create the house. The server then assigns its index.
  save: saveRecord({ ...update, onResult: [setData('index', `${house}.index`, 'PassedData'), refreshCanvas] }),
  row: {
    icon: 'account',
    attributes: { type: 'navigation' },
    title: nodeText(`${house}.tenant.name`, 'title'),
    subtitle: text('PAN: MACRO', 'caption', { macros: [{ name: 'MACRO', dataKey: `${house}.tenant.pan` }] }),
  },
  add: 'Add Tenant Details',
  editTitle: 'Edit tenant details',
  addTitle: 'Add tenant details',
});

const rentalFields: Component = {
  componentType: 'View',
  name: 'rentalFields',
  condition: [equal(`${house}.houseOccupanyType`, 'RENTED')],
  style: { gap: 16 },
  components: [
    text('Income Earned from the House Property', 'subtitle'),
    amount('annualRent', 'Annual rent received by you', {
      description: 'Please specify the portion of the rent received by you if the property is co-owned.',
      errorKey: 'annualRentRented',
    }),
    amount('municipalTaxPaidAmount', 'House Tax paid by you ', {
      description: 'Municipal tax paid. Reduces tax liability',
      errorKey: 'municipalTaxPaidAmountRented',
    }),
    text('Tenant Details', 'subtitle'),
    tenants,
  ],
};

/** A house can have been finished in any year before that of the return. */
const yearsOfCompletion = Array.from({ length: season.financialYear - 2014 }, (_, ago) => {
  const year = season.financialYear - 1 - ago;
  return [`${year} - ${year + 1}`, year] as const;
});

const commonFields: Component = {
  componentType: 'View',
  name: 'commonFields',
  style: { gap: 16 },
  components: [
    text('Interest paid on housing loan for this house property', 'subtitle'),
    amount('interestPaidForFinancialYear', 'Interest paid on loan for this house property ', {
      description:
        'If you have a housing loan against a house you live in then you can claim a tax deduction of upto Rs. 2,00,000',
      errorKey: 'interestPaidForFinancialYear',
    }),
    choice(
      'financialYearOfCompletion',
      'The financial year previous to completion (For example: If construction completed on 17th July 2019, you need to specify 2018 - 2019)',
      { items: [['Choose Option', null], ...yearsOfCompletion], errorKey: 'financialYearOfCompletion' },
    ),
    amount('totalInterestPaidDuringPreConstruction', 'Interest paid during pre-construction period', {
      description: 'Interest paid from date of borrowing till 31st March of previous financial year. ',
      errorKey: 'totalInterestPaidDuringPreConstruction',
    }),
  ],
};

/** First tab of a house: its use, the rent, and the interest on the loan. */
export const houseProperty: Canvas = {
  componentType: 'Canvas',
  name: Canvases.houseProperty,
  title: 'House Property',
  header: getHpTabbedHeader(Canvases.houseProperty),
  listedOn: Canvases.incomeDashboard,
  context: {
    queryArguments: ofPassedIndex,
    dataNodes: [`${house}.tenantCount`],
  },
  components: [
    choice('houseOccupanyType', 'House Property Type', {
      pickerType: 'Selector',
      errorKey: 'houseOccupanyType',
      items: [
        ['Self Occupied', 'SELF_OCCUPIED'],
        ['Rented', 'RENTED'],
        ['Deemed Let Out', 'DEEMED_LET_OUT'],
      ],
      actions: on('Change', repaintCanvas),
    }),
    rentalFields,
    commonFields,
    stickyButton(
      'DONE',
      saveWithLoadingSheet('houseproperty.saveLoader', {
        ...update,
        onResult: [
          tabChange(addressTab, names.hpTab),
          trackScreen(Canvases.housePropertyAddress, Canvases.houseProperty),
        ],
      }),
    ),
    deleteIncomeAlert('deleteHouseProperty'),
    loadingBottomSheet('houseproperty.saveLoader'),
  ],
};

/** Second tab of a house. */
export const housePropertyAddress: Canvas = {
  componentType: 'Canvas',
  name: Canvases.housePropertyAddress,
  title: 'House Property',
  header: getHpTabbedHeader(Canvases.housePropertyAddress),
  listedOn: Canvases.incomeDashboard,
  context: { queryArguments: ofPassedIndex },
  components: [
    {
      componentType: 'View',
      name: 'commonFields',
      style: { gap: 16 },
      components: [
        text('Your House Address', 'subtitle'),
        field('address.flatDoorBlockNumber', 'Door / Block number', { errorKey: 'address.flatDoorBlockNumber' }),
        field('address.areaLocality', 'Area / Locality', { errorKey: 'address.areaLocality' }),
        pinCode('address.pinCode', 'PIN code', ['address.townCityDistrict', 'address.stateInIndia'], {
          errorKey: 'address.pinCodeOrZipCode',
        }),
        field('address.townCityDistrict', 'City / Town', { errorKey: 'address.townCityDistrict' }),
        field('address.stateInIndia', 'State', { errorKey: null }),
        field('address.country', 'Country', { errorKey: null }),
      ],
    },
    stickyButton(
      'DONE',
      saveWithLoadingSheet('houseAddress.saving', {
        ...update,
        onResult: [goBackAction, trackScreen(Canvases.incomeDashboard, Canvases.housePropertyAddress)],
      }),
    ),
    deleteIncomeAlert('deleteHouseProperty'),
    loadingBottomSheet('houseAddress.saving'),
  ],
};
