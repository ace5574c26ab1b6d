export type BrokerOutcome = 'success' | 'fail';

interface Ends {
  successUrl: string;
  failureUrl: string;
}

/** The last part of an address, including its query, tells how the import ended. */
export function brokerOutcome(address: string, { successUrl, failureUrl }: Ends): BrokerOutcome | undefined {
  const last = address.split('/').pop();
  if (last === successUrl) return 'success';
  return last === failureUrl ? 'fail' : undefined;
}

export const failureReasons = (broker: string): string[] => [
  'You may not have sold any mutual funds or shares in the last financial year',
  `We sometimes encounter technical error in transferring data from ${broker}. We recommend to retry if you have data that is available to be imported`,
  `There might be a PAN Mismatch between Tallix Personal Info section and ${broker} account`,
];
