import { navigate, trackAnalyticEvent, trackScreen } from '@/filing/blocks/actions';
import { nodeText, text } from '@/filing/blocks/cards';
import { any, equal, not } from '@/filing/blocks/conditions';
import { trueConstant, zero } from '@/filing/blocks/constants';
import { fieldsOf } from '@/filing/blocks/fields';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { autoSavingForm } from '@/filing/blocks/saves';
import { ShareTypeMap, TermType } from '@/filing/enums';
import { Canvases } from '@/filing/names';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import type { Canvas, Component, Key } from '@/workflow/types';
import { leaveWithoutSale, ofPassedSale, soldBeforeBought } from './entry';
import { exemption54F } from './exemptions';
import { share } from './nodes';
import { shareTypes } from './shareTypes';

const { text: field, amount, date } = fieldsOf(share);

const form = autoSavingForm({
  mutation: 'updateShare',
  record: share,
  nodes: [
    ...['id', 'shareType', 'dateOfPurchase', 'dateOfSale', 'isSttPaid', 'purchasePrice', 'transferExpenses'],
    ...['totalSalePrice', 'descriptionOfAsset', 'exemptionUs54F', 'isinCode', 'grandFatheredValue'],
    ...['grandFatheredValuePerUnit', 'salePricePerUnit', 'numberOfUnits'],
  ],
});

const displayedTerm = `${share}.termTypeForDisplay`;
/** Bought before such gains became taxable: the value of a unit at that time counts as its price. */
const isGrandfathered = equal(displayedTerm, TermType.LONG_TERM_WITH_GRAND_FATHERED_VALUE);
const isByMarketValue = equal(displayedTerm, TermType.LONG_TERM_WITH_FAIR_MARKET_VALUE);
const isPlain = not(isGrandfathered);

const searchIsin: Component = {
  componentType: 'View',
  condition: [isGrandfathered],
  style: { flexDirection: 'row', alignItems: 'center' },
  components: [
    text('Search for ISIN / Fund Name', 'subtitle', { color: 'primary' }),
    { componentType: 'Icon', iconName: 'search', iconType: 'active', size: 20 },
  ],
  actions: [
    navigate(Canvases.isinSearch, true),
    trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action: 'SearchIsin' }),
    trackScreen(Canvases.isinSearch, Canvases.cgShares),
  ],
};

const sttPaid = 'I have paid the STT';

/** A warning for users who may have overlooked that checkbox: how the sale is taxed, and what that costs. */
export const missingSttNote = (sold: Key, startOfText: string): Component => {
  const cost = `${sold}.costOfLackingStt`;
  const look = { color: 'warning' } as const;
  const ifAny = { ...look, condition: [{ condition: 'Greater', left: cost, right: zero.name } as const] };
  return text('', 'caption', {
    condition: [equal(`${sold}.lacksStt`, trueConstant.name)],
    subTexts: [
      text(`${startOfText} as sold without the securities transaction tax (STT)`, 'caption', look),
      text(', which costs you ', 'caption', ifAny),
      nodeText(cost, 'caption', { ...ifAny, attributes: { formatRupee: true } }),
      text('. If you paid it, tick that in the sale.', 'caption', look),
    ],
  });
};

/** A sale of shares, stock options or funds. The server decides which values are needed. */
export const shareSale: Canvas = {
  componentType: 'Canvas',
  name: Canvases.cgShares,
  minSupportedVersion: 23,
  header: getSimpleHeader('Add Share'),
  context: {
    queryArguments: ofPassedSale,
    dataNodes: [`${share}.id`],
  },
  components: [
    leaveWithoutSale(share),
    ...shareTypes((asset) => any(...ShareTypeMap[asset].map((type) => equal(`${share}.shareType`, type))), {
      actions: form.saveOn('Change'),
    }),
    date('dateOfSale', 'Date of Sale *', { actions: form.saveOn('Blur') }),
    date('dateOfPurchase', 'Date of Purchase *', { actions: form.saveOn('Blur') }),
    soldBeforeBought(share),
    field('descriptionOfAsset', 'Description of Asset Sold *', {
      condition: [isPlain],
      description: 'Example: Sale of Shares or Sale of House',
    }),
    amount('totalSalePrice', 'Total Sale Price *', { condition: [isPlain] }),
    amount('grandFatheredValue', 'Fair market value on the date of sale', { condition: [isByMarketValue] }),
    searchIsin,
    field('isinCode', 'Enter ISIN Code *', { condition: [isGrandfathered], allCaps: true }),
    field('numberOfUnits', 'Number of shares/units *', {
      condition: [isGrandfathered],
      keyPadType: 'Numeric',
      holds: 'number',
    }),
    amount('salePricePerUnit', 'Sales price per share/unit *', { condition: [isGrandfathered] }),
    amount('grandFatheredValuePerUnit', 'Fair Market Value Per Share', {
      condition: [isGrandfathered],
      description: 'value of the asset as on 31 Jan. 2018',
    }),
    amount('transferExpenses', 'Transfer Expenses', { description: 'Example: Brokerage fees on sale of shares' }),
    amount('purchasePrice', 'Total purchase price *', { description: 'Total purchase price of transaction' }),
    {
      componentType: 'CheckBox',
      label: sttPaid,
      node: `${share}.isSttPaid`,
      trackingData: { extraInfo: { label: sttPaid } },
    },
    ...exemption54F(share, form),
    ...form.footer,
  ],
};
