import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import { SendInvestmentOtpDocument, VerifyInvestmentOtpDocument } from '@/api/documents/investmentOtp.generated';
import { RedemptionOtpRequestType } from '@/names/schemaEnums';
import { recordApiEvent } from '@/services/analytics';
import { accepted } from '@/services/answers';
import { useOtpFlow } from './useOtpFlow';

/**
 * Confirms an investment by a one-time code. Codes and tokens don't enter the cache. Use `onVerified` if the order is
 * to be sent without another press.
 */
export function useInvestmentOtp(productIds: number[], onVerified?: (token: string) => void) {
  const client = useApolloClient();
  /** The token of the last right code. An order needs one, and each token is good for one order. */
  const token = useRef<string>(undefined);

  const flow = useOtpFlow({
    onVerified(given) {
      token.current = given;
      onVerified?.(given);
    },

    async send(requestType) {
      const report = (apiState: string) =>
        recordApiEvent({ label: 'Send Investment OTP', apiState, extraInfo: { otpType: requestType } });
      report('progress');
      try {
        const { data } = await client.query({
          query: SendInvestmentOtpDocument,
          variables: { input: { productIds, requestType } },
          fetchPolicy: 'no-cache',
        });
        const answer = data?.sendInvestmentOtp;
        report(answer && accepted(answer) ? 'success' : 'fail');
        return answer;
      } catch (error) {
        report('fail');
        throw error;
      }
    },

    /** A wrong code isn't reported as "fail", since the request itself has worked. */
    async verify(otp) {
      const report = (apiState: string) => recordApiEvent({ label: 'Verify Investment OTP', apiState });
      report('progress');
      try {
        const { data } = await client.query({
          query: VerifyInvestmentOtpDocument,
          variables: { input: { productIds, requestType: RedemptionOtpRequestType.VERIFY_OTP, otp } },
          fetchPolicy: 'no-cache',
        });
        const answer = data?.verifyInvestmentOtp;
        const given = answer && accepted(answer) ? answer.investmentToken : undefined;
        if (given) report('success');
        return given;
      } catch (error) {
        report('fail');
        throw error;
      }
    },
  });
  return { flow, token };
}
