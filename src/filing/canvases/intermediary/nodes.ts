import { equal, notEqual } from '@/filing/blocks/conditions';
import { trueConstant } from '@/filing/blocks/constants';
import { baseEntity } from '../nodes';
import { isClientValid } from '../person/nodes';

export const addClientBanner = 'configuration.vontraAddClientBanner';
export const isPrefillDisabled = 'configuration.isEriPrefillDisabled';
export const filingInfo = `${baseEntity}.filingInfo`;
export const hasEverified = `${filingInfo}.hasEverified`;

/** Whether the company that hands in the returns may do so for the user. */
export const isClient = equal(isClientValid, trueConstant.name);
export const isNoClient = notEqual(isClientValid, trueConstant.name);
