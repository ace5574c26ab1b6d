import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import { refusal } from '../domain';
import { detailedView, FUND_TYPES, type Sale } from './capitalGains';
import { parseSlashDay } from './dates';
import { merged } from './merging';
import { changeReturn } from './mutations';
import { capitalGainSection } from './queries';
import type { TaxReturn } from './records';
import type { ReturnArgs } from './returns';
import type { AnyOtherAssetInput, LandPropertyInput, ShareInput } from './schema.generated';

interface Inputs {
  share: ShareInput;
  landProperty: LandPropertyInput;
  anyOtherAsset: AnyOtherAssetInput;
}

const INPUTS = { share: 'ShareInput', landProperty: 'LandPropertyInput', anyOtherAsset: 'AnyOtherAssetInput' } as const;

const isDated = ({ record }: Sale) =>
  parseSlashDay(record.dateOfPurchase) !== null && parseSlashDay(record.dateOfSale) !== null;

/** Changes the sale with the input's id, or adds a new one. Both dates are needed, since the term depends on them. */
function putSale<Kind extends Sale['kind']>(taxReturn: TaxReturn, kind: Kind, input: Inputs[Kind]): Sale {
  const { sales } = taxReturn;
  const at = input.id ? sales.findIndex((sale) => sale.kind === kind && sale.record.id === input.id) : sales.length;
  if (at < 0) throw refusal('This entry was deleted before.');
  const existing = sales[at];
  const old = existing?.record ?? null;
  const id = old?.id ?? randomUUID();
  const record = { ...merged<object>(INPUTS[kind], old, input), id };
  const { shareType, dateOfPurchase, dateOfSale } = record as Partial<ShareInput>;
  const dated = merged<object>(INPUTS[kind], null, { shareType, dateOfPurchase, dateOfSale });
  const isBegun = !input.id && isDeepStrictEqual(record, { ...dated, id });
  const sale = { kind, record, isBegun, importedAs: existing?.importedAs } as unknown as Sale;
  if (!isDated(sale)) throw refusal('Enter the dates of purchase and sale.');
  sales[at] = sale;
  return sale;
}

/**
 * The same, but does not add a new sale twice with identical values: if the response was lost, the user sends the form
 * or the statement again.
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
  changeReturn((taxReturn, _args: ReturnArgs) => {
    taxReturn.sales = taxReturn.sales.filter((sale) => !goes(sale));
    return capitalGainSection(taxReturn);
  });

export const saleMutations = {
  updateShare: changeReturn((taxReturn, { share }: ReturnArgs & Pick<Inputs, 'share'>) =>
    detailedView(putSaleOnce(taxReturn, 'share', share)),
  ),
  updateLandProperty: changeReturn((taxReturn, { landProperty }: ReturnArgs & Pick<Inputs, 'landProperty'>) =>
    detailedView(putSaleOnce(taxReturn, 'landProperty', landProperty)),
  ),
  updateAnyOtherAsset: changeReturn((taxReturn, { anyOtherAsset }: ReturnArgs & Pick<Inputs, 'anyOtherAsset'>) =>
    detailedView(putSaleOnce(taxReturn, 'anyOtherAsset', anyOtherAsset)),
  ),
  deleteAllAssets: removal(() => true),
  deleteAllShares: removal((sale) => sale.kind === 'share' && !isFund(sale)),
  deleteAllMutualFunds: removal(isFund),
};
