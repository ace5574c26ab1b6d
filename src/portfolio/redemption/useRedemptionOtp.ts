import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { type OtpFlow, useOtpFlow } from '@/app/sending/useOtpFlow';
import { EVENT_API_RESPONSE } from '@/names/events';
import { RedemptionOtpRequestType, type RedemptionType } from '@/names/schemaEnums';
import { recordEvent } from '@/services/analytics';
import { accepted } from '@/services/answers';
import { SendRedemptionOtpDocument, VerifyRedemptionOtpDocument } from './documents.generated';

interface Folio {
  folioNumber: string;
  productId: string;
  /** Only for an instant redemption. */
  redemptionType?: RedemptionType;
}

const report = (label: string, status: string, more?: object) =>
  recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { label, status, ...more } });

/**
 * The one-time code that confirms a redemption. `onVerified` receives a token that is valid for one order. Neither of
 * them enters the cache. Render it with `RedemptionOtpSheets`.
 */
export function useRedemptionOtp<Decision>(folio: Folio, onVerified: (token: string, decision: Decision) => void) {
  const client = useApolloClient();
  /** Why no code was sent. */
  const [problem, setProblem] = useState('');
  const flow = useOtpFlow<Decision>({
    onVerified,
    onRefused: setProblem,
    async send(requestType) {
      const tell = (status: string) => report('Send Redemption OTP', status, { type: requestType });
      tell('in-progress');
      const { data } = await client
        .query({
          query: SendRedemptionOtpDocument,
          variables: { otpRequestInput: { ...folio, requestType } },
          fetchPolicy: 'no-cache',
        })
        .catch((error) => {
          tell('fail');
          throw error;
        });
      const answer = data?.sendRedemptionOtp;
      tell(answer && accepted(answer) ? 'success' : 'fail');
      return answer;
    },
    async verify(otp) {
      const tell = (status: string, more?: object) => report('Verify Redemption OTP', status, more);
      tell('in-progress');
      const { data } = await client
        .query({
          query: VerifyRedemptionOtpDocument,
          variables: { otpRequestInput: { ...folio, requestType: RedemptionOtpRequestType.VERIFY_OTP, otp } },
          fetchPolicy: 'no-cache',
        })
        .catch((error) => {
          tell('fail');
          throw error;
        });
      const answer = data?.verifyRedemptionOtp;
      const token = answer && accepted(answer) ? answer.redemptionToken : undefined;
      if (!token) {
        tell('fail', { reason: answer?.otpError });
        return undefined;
      }
      tell('success');
      return token;
    },
  });
  return { ...flow, problem, dropProblem: () => setProblem('') };
}

export type RedemptionOtp = OtpFlow & { problem: string; dropProblem: () => void };
