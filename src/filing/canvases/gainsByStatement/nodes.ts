import { any, equal } from '@/filing/blocks/conditions';
import { names } from '@/filing/names';
import type { Condition } from '@/workflow/types';
import { baseEntity } from '../nodes';

/** The broker or registrar that the user chose. */
export const selected = 'capitalGainEntry.selectedEntity';
export const assetType = names.selectedCapitalAssetType;
export const isOfAsset = (...assets: string[]): Condition => any(...assets.map((asset) => equal(assetType, asset)));

/** The outcome of reading a statement. Its "status" is also the state of the upload screen. */
export const parsing = `${baseEntity}.capitalGainExcelParsingStatus`;
export const screenState = names.capitalGainsUploadScreenState;
export const missingFunds = `${baseEntity}.capitalGainMissingFundInfos`;
