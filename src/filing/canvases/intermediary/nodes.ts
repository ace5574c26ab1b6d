import { equal, notEqual } from '@/filing/blocks/conditions';
import { trueConstant } from '@/filing/blocks/constants';
import { baseEntity } from '../nodes';
import { isClientValid } from '../person/nodes';

export const addClientBanner = 'configuration.vontraAddClientBanner';
export const isPrefillDisabled = 'configuration.isEriPrefillDisabled';
export const filingInfo = `${baseEntity}.filingInfo`;
export const hasEverified = `${filingInfo}.hasEverified`;

/** Whether the user is a client of the intermediary. */
export const isClient = equal(isClientValid, trueConstant.name);
export const isNoClient = notEqual(isClientValid, trueConstant.name);
