import { randomUUID } from 'node:crypto';
import { refusal } from '../domain';
import { detailedView, FUND_TYPES, type Sale } from './capitalGains';
import { changes } from './changing';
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

/** Changes the sale that the input names; adds one when it names none. */
export function putSale<Kind extends Sale['kind']>(taxReturn: TaxReturn, kind: Kind, input: Inputs[Kind]): Sale {
  const { sales } = taxReturn;
  const at = input.id ? sales.findIndex((sale) => sale.kind === kind && sale.record.id === input.id) : sales.length;
  if (at < 0) throw refusal('This entry was deleted before.');
  const old = sales[at]?.record ?? null;
  const id = old?.id ?? randomUUID();
  const record = { ...merged<object>(INPUTS[kind], old, input), id };
  const sale = { kind, record } as unknown as Sale;
  sales[at] = sale;
  return sale;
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
    detailedView(putSale(taxReturn, 'share', share)),
  ),
  updateLandProperty: changes((taxReturn, { landProperty }: Which & Pick<Inputs, 'landProperty'>) =>
    detailedView(putSale(taxReturn, 'landProperty', landProperty)),
  ),
  updateAnyOtherAsset: changes((taxReturn, { anyOtherAsset }: Which & Pick<Inputs, 'anyOtherAsset'>) =>
    detailedView(putSale(taxReturn, 'anyOtherAsset', anyOtherAsset)),
  ),
  deleteAllAssets: removal(() => true),
  deleteAllShares: removal((sale) => sale.kind === 'share' && !isFund(sale)),
  deleteAllMutualFunds: removal(isFund),
};
