import { baseEntity, summary } from '../nodes';

export const paywall = `${baseEntity}.paywallSection`;
export const regime = `${baseEntity}.regimeDetails`;
export const sections = `${baseEntity}.validation.sectionValidity`;
export const person = `${baseEntity}.permanentInfo`;
export const whichItr = `${summary}.whichItr`;
export const isClientValid = `${baseEntity}.dastrelClientDetails.isClientValid`;
export const isEfilingEnabled = 'configuration.isEfilingEnabled';
