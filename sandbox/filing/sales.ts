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
function putSale<Kind extends Sale['kind']>(taxReturn: TaxReturn, kind: Kind, input: Inputs[Kind]): Sale {
  const { sales } = taxReturn;
  const at = input.id ? sales.findIndex((sale) => sale.kind === kind && sale.record.id === input.id) : sales.length;
  if (at < 0) throw refusal('This entry was deleted before.');
  const known = sales[at];
  const old = known?.record ?? null;
  const id = old?.id ?? randomUUID();
  const record = { ...merged<object>(INPUTS[kind], old, input), id };
  const isBegun = old === null && !input.purchasePrice;
  const sale = { kind, record, isBegun, asRead: known?.asRead } as unknown as Sale;
  if (!isDated(sale)) throw refusal('Enter the dates of purchase and sale.');
  sales[at] = sale;
  return sale;
}

/**
 * The same, but a new sale that stands there word for word is not added again: whoever saw no answer sends a form or a
 * statement a second time.
 */
export function putSaleOnce<Kind extends Sale['kind']>(taxReturn: TaxReturn, kind: Kind, input: Inputs[Kind]): Sale {
  const wanted = { ...merged<object>(INPUTS[kind], null, input), id: null };
  const isSame = (sale: Sale) => sale.kind === kind && isDeepStrictEqual({ ...sale.record, id: null }, wanted);
  const sentBefore = input.id ? undefined : taxReturn.sales.find(isSame);
  return sentBefore ?? putSale(taxReturn, kind, input);
}

const isFund = (sale: Sale) =>
  sale.kind === 'share' && sale.record.shareType !== null && FUND_TYPES.includes(sale.record.shareType);

const removal = (goes: (sale: Sale) => boolean) =>
  changes((taxReturn, _args: Which) => {
    taxReturn.sales = taxReturn.sales.filter((sale) => !goes(sale));
    return capitalGainSection(taxReturn);
  });

export const changingSales = {
  updateShare: changes((taxReturn, { share }: Which & Pick<Inputs, 'share'>) =>
    detailedView(putSaleOnce(taxReturn, 'share', share)),
  ),
  updateLandProperty: changes((taxReturn, { landProperty }: Which & Pick<Inputs, 'landProperty'>) =>
    detailedView(putSaleOnce(taxReturn, 'landProperty', landProperty)),
  ),
  updateAnyOtherAsset: changes((taxReturn, { anyOtherAsset }: Which & Pick<Inputs, 'anyOtherAsset'>) =>
    detailedView(putSaleOnce(taxReturn, 'anyOtherAsset', anyOtherAsset)),
  ),
  deleteAllAssets: removal(() => true),
  deleteAllShares: removal((sale) => sale.kind === 'share' && !isFund(sale)),
  deleteAllMutualFunds: removal(isFund),
};
