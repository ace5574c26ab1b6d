import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import {
  SendInvestmentOtpDocument,
  type SendInvestmentOtpQueryVariables,
  VerifyInvestmentOtpDocument,
} from '@/api/documents/investmentOtp.generated';
import { RedemptionOtpRequestType } from '@/names/schemaEnums';
import { recordApiEvent } from '@/services/analytics';
import { accepted } from '@/services/answers';
import { useOtpFlow } from './useOtpFlow';

type Input = NonNullable<SendInvestmentOtpQueryVariables['input']>;

/** A wrong code is no failure of the request, and is not reported as one. */
async function recorded<T extends { success: boolean }>(
  label: string,
  extraInfo: Record<string, unknown> | undefined,
  request: Promise<T | null | undefined>,
  isRefusalReported = true,
): Promise<T | undefined> {
  recordApiEvent({ label, apiState: 'progress', extraInfo });
  try {
    const answer = await request;
    const isDone = Boolean(answer) && accepted(answer);
    if (isDone || isRefusalReported) recordApiEvent({ label, apiState: isDone ? 'success' : 'fail', extraInfo });
    return isDone ? (answer ?? undefined) : undefined;
  } catch (error) {
    recordApiEvent({ label, apiState: 'fail', extraInfo });
    throw error;
  }
}

/** Proves by a code that it is the investor who invests. Neither codes nor tokens enter the cache. */
export function useInvestmentOtp(productIds: number[]) {
  const client = useApolloClient();
  /** Of a code that was right on this visit; an order needs one. */
  const token = useRef<string>(undefined);

  const send = async (requestType: Input['requestType']) => {
    const answer = client
      .query({
        query: SendInvestmentOtpDocument,
        variables: { input: { productIds, requestType } },
        fetchPolicy: 'no-cache',
      })
      .then(({ data }) => data?.sendInvestmentOtp);
    const sent = await recorded('Send Investment OTP', { otpType: requestType }, answer);
    return sent && [sent.phone, sent.email];
  };

  const verify = async (otp: string) => {
    const answer = client
      .query({
        query: VerifyInvestmentOtpDocument,
        variables: { input: { productIds, requestType: RedemptionOtpRequestType.VERIFY_OTP, otp } },
        fetchPolicy: 'no-cache',
      })
      .then(({ data }) => data?.verifyInvestmentOtp);
    const verified = await recorded('Verify Investment OTP', undefined, answer, false);
    token.current = verified?.investmentToken ?? undefined;
    return Boolean(token.current);
  };

  return { flow: useOtpFlow(send, verify), token };
}
