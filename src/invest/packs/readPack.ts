import type { PackDetailsFieldsFragment } from '@/api/documents/packs.generated';
import type { PackAmounts, PackFund, PackFundAmounts, PackInfo } from './PacksFlowInvestmentDetailsScreenUtils';

type Received = PackDetailsFieldsFragment;
type ReceivedPack = NonNullable<Received['packInfo']>;
type ReceivedFund = Received['funds'][number];

export interface Pack extends Omit<Received, 'packInfo' | 'funds'> {
  packInfo: PackInfo;
  funds: readonly PackFund[];
}

/** What the server leaves out is not offered. Without a minimum or a step, any amount in whole rupees is allowed. */
const packTerms = (given: ReceivedPack['sip']): PackAmounts => ({
  enabled: given?.enabled ?? false,
  minAmount: given?.minAmount ?? 0,
  defaultAmount: given?.defaultAmount ?? 0,
  multipleAmount: given?.multipleAmount ?? 1,
});

/** A fund without a step only gets its share, and nothing of what is left over. */
const fundTerms = (given: ReceivedFund['sip']): PackFundAmounts => ({
  ...given,
  enabled: given?.enabled ?? false,
  minAmount: given?.minAmount ?? 0,
  multipleAmount: given?.multipleAmount ?? 0,
  defaultShares: given?.defaultShares ?? 0,
});

export const readFund = (fund: ReceivedFund): PackFund => ({
  ...fund,
  name: fund.name ?? '',
  sip: fundTerms(fund.sip),
  lumpSum: fundTerms(fund.lumpSum),
});

/**
 * The pack with complete terms, for the calculations. Undefined if the server does not describe it. `knownName` is used
 * if the server names none.
 */
export function readPack(details: Received | null | undefined, knownName?: string | null): Pack | undefined {
  if (!details?.packInfo) return undefined;
  const { packInfo, funds } = details;
  return {
    ...details,
    packInfo: {
      ...packInfo,
      packName: packInfo.packName || knownName || '',
      sip: packTerms(packInfo.sip),
      lumpSum: packTerms(packInfo.lumpSum),
    },
    funds: funds.map(readFund),
  };
}
