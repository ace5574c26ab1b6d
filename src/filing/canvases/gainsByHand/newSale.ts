import { navigate, on, saveFailedToast, setData, toggleVisibility, trackScreen, when } from '@/filing/blocks/actions';
import { any, equal, not } from '@/filing/blocks/conditions';
import { fieldsOf } from '@/filing/blocks/fields';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { saveRecord } from '@/filing/blocks/saves';
import { CapitalAssetType } from '@/filing/enums';
import { Canvases, type CanvasName, names } from '@/filing/names';
import type { Action, Canvas, Component, Condition, Key } from '@/workflow/types';
import { anyOtherAsset, landProperty, share } from './nodes';
import { shareTypes } from './shareTypes';

const from = Canvases.cgNewInput;
const nextButton = 'nextButton';

const isOf = (...assets: string[]) => any(...assets.map((asset) => equal(names.selectedCapitalAssetType, asset)));

interface Kind {
  record: Key;
  mutation: string;
  form: CanvasName;
  isChosen: Condition;
  nodes: string[];
}

const dates = ['dateOfSale', 'dateOfPurchase'];
const kinds: Kind[] = [
  {
    record: landProperty,
    mutation: 'updateLandProperty',
    form: Canvases.cgLand,
    isChosen: isOf(CapitalAssetType.LAND_PROPERTY),
    nodes: dates,
  },
  {
    record: anyOtherAsset,
    mutation: 'updateAnyOtherAsset',
    form: Canvases.cgGeneric,
    isChosen: isOf(CapitalAssetType.OTHER_ASSETS),
    nodes: dates,
  },
  {
    record: share,
    mutation: 'updateShare',
    form: Canvases.cgShares,
    isChosen: isOf(CapitalAssetType.EQUITY_SHARES, CapitalAssetType.STOCK_RSUS, CapitalAssetType.MUTUAL_FUNDS),
    nodes: [...dates, 'shareType'],
  },
];

const trackingData = { extraInfo: { assetType: names.selectedCapitalAssetType } };
const ofNewSale = { isNotGraphType: true, trackingData };

const dateFields = (name: string, title: string): Component[] =>
  kinds.map(({ record, isChosen }) =>
    fieldsOf(record).date(name, title, {
      ...ofNewSale,
      name,
      condition: [isChosen],
      description: 'Enter in the format DD/MM/YYYY',
      errorKey: null,
    }),
  );

const isWaiting = (waiting: boolean): Action[] => [
  toggleVisibility(nextButton, !waiting),
  toggleVisibility(names.loader, waiting),
];

/** Creates the sale, and replaces this canvas by the form for its kind. */
const create = ({ record, mutation, form, isChosen, nodes }: Kind) =>
  when(
    isChosen,
    saveRecord({
      mutation,
      record,
      nodes,
      isInList: false,
      returnValue: 'id',
      onResult: [setData('cgId', `${record}.id`, 'PassedData'), navigate(form), trackScreen(form, from)],
      onError: [...isWaiting(false), saveFailedToast],
    }),
  );

/** First step of a sale that is entered by hand: what was sold, and when. */
export const newSale: Canvas = {
  componentType: 'Canvas',
  name: from,
  minSupportedVersion: 23,
  header: getSimpleHeader('Add new capital gains entry'),
  components: [
    // Opened by a link, the canvas has no class of assets.
    {
      componentType: 'View',
      condition: [not(isOf(...Object.values(CapitalAssetType)))],
      components: [],
      actions: on('Render', navigate(Canvases.cgEntry)),
    },
    ...shareTypes((asset) => isOf(asset), ofNewSale),
    ...dateFields('dateOfSale', 'Date of Sale *'),
    ...dateFields('dateOfPurchase', 'Date of Purchase *'),
    { componentType: 'Loader', name: names.loader, size: 'xl', isHidden: true, isfooter: true, style: { height: 46 } },
    {
      componentType: 'Button',
      name: nextButton,
      label: 'Next',
      isfooter: true,
      trackingData,
      actions: [...kinds.flatMap(create), ...isWaiting(true)],
    },
  ],
};
