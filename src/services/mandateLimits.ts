/** The highest debit that a mandate can allow, in rupees. */
export const MAX_MANDATE_AMOUNT = 100_000;
/** The lowest one that a mandate for an order or a SIP may allow. */
export const MIN_MANDATE_AMOUNT = 10_000;

const withinLimits = (amount: number) => Math.min(MAX_MANDATE_AMOUNT, Math.max(MIN_MANDATE_AMOUNT, amount));

/** The mandate to propose for an order or a SIP: twice the amount, so that a SIP can be raised later. */
export const getCustomMandateAmount = (amount: number): number => withinLimits(2 * amount);

/** The lowest limit that a mandate for this amount may have. A SIP above the highest limit is paid by a link. */
export const getLeastMandateAmount = (amount: number): number => withinLimits(amount);
