/** Nodes that several groups use. */
export const baseEntity = 'user.baseEntity';
export const baseTaxRecord = `${baseEntity}.baseTaxRecord`;
export const summary = `${baseEntity}.summary`;
export const validationResult = `${baseEntity}.validation.validationResult`;
export const productMessage = 'configuration.vontraProductMessageToUsers';
