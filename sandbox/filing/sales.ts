import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import { refusal } from '../domain';
import { detailedView, FUND_TYPES, type Sale } from './capitalGains';
import { changes } from './changing';
import { parseSlashDay } from './dates';
import { merged } from './merging';
import { capitalGainSection } from './reading';
import type { TaxReturn } from './records';
import type { Which } from './returns';
import type { AnyOtherAssetInput, LandPropertyInput, ShareInput } from './schema.generated';

interface Inputs {
  share: ShareInput;
  landProperty: LandPropertyInput;
  anyOtherAsset: AnyOtherAssetInput;
}

const INPUTS = { share: 'ShareInput', landProperty: 'LandPropertyInput', anyOtherAsset: 'AnyOtherAssetInput' } as const;

const isDated = ({ record }: Sale) =>
  parseSlashDay(record.dateOfPurchase) !== null && parseSlashDay(record.dateOfSale) !== null;

/** Changes the sale that the input names; adds one when it names none. Its term needs both days. */
export function putSale<Kind extends Sale['kind']>(taxReturn: TaxReturn, kind: Kind, input: Inputs[Kind]): Sale {
  const { sales } = taxReturn;
  const at = input.id ? sales.findIndex((sale) => sale.kind === kind && sale.record.id === input.id) : sales.length;
  if (at < 0) throw refusal('This entry was deleted before.');
  const old = sales[at]?.record ?? null;
  const id = old?.id ?? randomUUID();
  const record = { ...merged<object>(INPUTS[kind], old, input), id };
  const sale = { kind, record } as unknown as Sale;
  if (!isDated(sale)) throw refusal('Enter the dates of purchase and sale.');
  sales[at] = sale;
  return sale;
}

/** Whoever saw no answer sends the same new sale again: it is the one that stands there and says no more yet. */
function enterSale<Kind extends Sale['kind']>(taxReturn: TaxReturn, kind: Kind, input: Inputs[Kind]) {
  const blank = { ...merged<object>(INPUTS[kind], null, input), id: null };
  const isSame = ({ record }: Sale) => isDeepStrictEqual({ ...record, id: null }, blank);
  const sentBefore = input.id ? undefined : taxReturn.sales.find((sale) => sale.kind === kind && isSame(sale));
  return detailedView(sentBefore ?? putSale(taxReturn, kind, input));
}

const isFund = (sale: Sale) =>
  sale.kind === 'share' && sale.record.shareType !== null && FUND_TYPES.includes(sale.record.shareType);

const removal = (goes: (sale: Sale) => boolean) =>
  changes((taxReturn, _args: Which) => {
    taxReturn.sales = taxReturn.sales.filter((sale) => !goes(sale));
    return capitalGainSection(taxReturn);
  });

export const changingSales = {
  updateShare: changes((taxReturn, { share }: Which & Pick<Inputs, 'share'>) => enterSale(taxReturn, 'share', share)),
  updateLandProperty: changes((taxReturn, { landProperty }: Which & Pick<Inputs, 'landProperty'>) =>
    enterSale(taxReturn, 'landProperty', landProperty),
  ),
  updateAnyOtherAsset: changes((taxReturn, { anyOtherAsset }: Which & Pick<Inputs, 'anyOtherAsset'>) =>
    enterSale(taxReturn, 'anyOtherAsset', anyOtherAsset),
  ),
  deleteAllAssets: removal(() => true),
  deleteAllShares: removal((sale) => sale.kind === 'share' && !isFund(sale)),
  deleteAllMutualFunds: removal(isFund),
};
