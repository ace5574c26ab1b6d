import { fieldsOf } from '@/filing/blocks/fields';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { autoSavingForm } from '@/filing/blocks/saves';
import { Canvases } from '@/filing/names';
import type { Canvas } from '@/workflow/types';
import { leaveWithoutSale, ofPassedSale, soldBeforeBought } from './entry';
import { exemption54F } from './exemptions';
import { improvementCount, improvements } from './improvements';
import { anyOtherAsset } from './nodes';

const { text: field, amount, date } = fieldsOf(anyOtherAsset);

const form = autoSavingForm({
  mutation: 'updateAnyOtherAsset',
  record: anyOtherAsset,
  nodes: [
    ...['id', 'dateOfPurchase', 'dateOfSale', 'purchasePrice', 'transferExpenses', 'totalSalePrice'],
    ...['descriptionOfAsset', 'expendituresOnAsset', 'exemptionUs54F'],
  ],
});

/** A sale of gold, art, or whatever else is neither a security nor property. */
export const otherSale: Canvas = {
  componentType: 'Canvas',
  name: Canvases.cgGeneric,
  minSupportedVersion: 23,
  header: getSimpleHeader('Add any other Capital Gain'),
  context: {
    queryArguments: ofPassedSale,
    operations: [improvementCount(anyOtherAsset)],
    dataNodes: [`${anyOtherAsset}.id`],
  },
  components: [
    leaveWithoutSale(anyOtherAsset),
    date('dateOfPurchase', 'Date of Purchase *', { actions: form.saveOn('Blur') }),
    date('dateOfSale', 'Date of Sale *', { actions: form.saveOn('Blur') }),
    soldBeforeBought(anyOtherAsset),
    field('descriptionOfAsset', 'Description of Asset Sold *'),
    amount('totalSalePrice', 'Sale Price *'),
    amount('transferExpenses', 'Transfer Expenses'),
    amount('purchasePrice', 'Total purchase price *', { description: 'Total purchase price of transaction' }),
    improvements(anyOtherAsset, form),
    ...exemption54F(anyOtherAsset, form),
    ...form.footer,
  ],
};
