import { fieldsOf } from '@/filing/blocks/fields';
import { type CapitalAssetType, ShareDisplay, ShareTypeMap } from '@/filing/enums';
import type { Condition, PickerComponent } from '@/workflow/types';
import { share } from './nodes';

type SecurityClass = keyof typeof ShareTypeMap & keyof typeof CapitalAssetType;

const titles: [asset: SecurityClass, title: string, description?: string][] = [
  ['EQUITY_SHARES', 'Type of Share', 'Typical shares are Listed Securities'],
  ['STOCK_RSUS', 'Type of Stocks/RSUs'],
  ['MUTUAL_FUNDS', 'Type of Mutual Funds'],
];

/** For each class of assets, a choice of the kind of security. `shownFor` decides which one is visible. */
export const shareTypes = (
  shownFor: (asset: SecurityClass) => Condition,
  more: Pick<PickerComponent, 'isNotGraphType' | 'trackingData' | 'actions'>,
): PickerComponent[] =>
  titles.map(([asset, title, description]) =>
    fieldsOf(share).choice('shareType', title, {
      condition: [shownFor(asset)],
      items: ShareTypeMap[asset].map((type) => [ShareDisplay[type], type]),
      defaultValue: ShareTypeMap[asset][0],
      ...(description ? { description } : null),
      ...more,
    }),
  );
