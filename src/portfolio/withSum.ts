import { RupeeFormatUtils } from '@/services/rupeeFormat';

/** One of several orders or SIPs in a fund: another one may have been placed since. */
export const withSum = (fundName: string | null | undefined, rupees: number | null | undefined) =>
  fundName && rupees ? `${fundName}, ${RupeeFormatUtils.formatRupee02(rupees)}` : fundName;
