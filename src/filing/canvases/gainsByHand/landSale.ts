import { fieldsOf } from '@/filing/blocks/fields';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { amountRow, itemList } from '@/filing/blocks/items';
import { autoSavingForm } from '@/filing/blocks/saves';
import { Canvases } from '@/filing/names';
import type { Canvas } from '@/workflow/types';
import { leaveWithoutSale, ofPassedSale, soldBeforeBought } from './entry';
import { exemptionsOfProperty } from './exemptions';
import { countOf, improvementCount, improvements } from './improvements';
import { landProperty } from './nodes';

const { text: field, amount, date, pinCode } = fieldsOf(landProperty);

const form = autoSavingForm({
  mutation: 'updateLandProperty',
  record: landProperty,
  nodes: [
    ...['id', 'dateOfPurchase', 'dateOfSale', 'propertyValueAsPerStamp', 'purchasePrice', 'transferExpenses'],
    ...['totalSalePrice', 'descriptionOfAsset', 'exemptionUs54F', 'exemptionUs54EC', 'exemptionUs54'],
    ...['propertyAddress', 'expendituresOnAsset', 'propertyBuyers'],
  ],
});

const buyers = `${landProperty}.propertyBuyers`;
const buyersCount = 'propertyBuyersCount';
const buyer = fieldsOf(buyers);

/** A sale of land, a building or both. */
export const landSale: Canvas = {
  componentType: 'Canvas',
  name: Canvases.cgLand,
  minSupportedVersion: 23,
  header: getSimpleHeader('Add Land or Property Sale'),
  context: {
    queryArguments: ofPassedSale,
    operations: [improvementCount(landProperty), countOf(buyers, buyersCount)],
    dataNodes: [`${landProperty}.id`],
  },
  components: [
    leaveWithoutSale(landProperty),
    date('dateOfSale', 'Date of Sale', { actions: form.saveOn('Blur') }),
    date('dateOfPurchase', 'Date of Purchase', { actions: form.saveOn('Blur') }),
    soldBeforeBought(landProperty),
    field('descriptionOfAsset', 'Description of Asset Sold *', {
      keyPadType: 'Alphabetic',
      description: 'Example: Sale of Shares or Sale of House',
    }),
    amount('totalSalePrice', 'Total Sale Price *'),
    amount('propertyValueAsPerStamp', 'Value of Property on which stamp duty paid (in Rs.) *', {
      description:
        'When property is sold, Stamp duty is paid on the value of property.\nPlease mention the value of property on which you paid\nstamp duty. Typically this amount is the same as Sale price.',
    }),
    amount('transferExpenses', 'Transfer Expenses', { description: 'Example: Brokerage fees on sale of shares' }),
    amount('purchasePrice', 'Total purchase price *', { description: 'Total purchase price of transaction' }),
    pinCode('propertyAddress.pincode', 'Pincode *', [
      'propertyAddress.cityOrTownOrDistrictField',
      'propertyAddress.stateInIndia',
    ]),
    field('propertyAddress.fullAddressInformation', 'Address Line *'),
    field('propertyAddress.cityOrTownOrDistrictField', 'Town / City *'),
    field('propertyAddress.stateInIndia', 'State *'),
    field('propertyAddress.country', 'Country *'),
    improvements(landProperty, form),
    itemList({
      list: buyers,
      count: buyersCount,
      fields: [
        buyer.text('nameOfBuyer', 'Name'),
        buyer.text('pAN', 'PAN', { allCaps: true }),
        buyer.text('aadhaar', 'Aadhaar No.', { keyPadType: 'Numeric' }),
        buyer.text('percentage', 'Ownership %', { keyPadType: 'Numeric', holds: 'number' }),
        buyer.amount('amount', 'Amount Paid'),
      ],
      save: form.save,
      row: amountRow('Property Buyer Details', `${buyers}.nameOfBuyer`, `${buyers}.amount`, [
        ['PAN', `${buyers}.pAN`],
        ['Aadhaar No.', `${buyers}.aadhaar`],
      ]),
      add: 'Add Property Buyer Details',
      editTitle: 'Property Buyer Details',
      errorKey: `${buyers}.\${index}`,
    }),
    ...exemptionsOfProperty(landProperty, form),
    ...form.footer,
  ],
};
