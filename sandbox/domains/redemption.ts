import { type Domain, signedIn } from '../domain';
import { checkCode, redemptionOf, sendCode } from '../investing/confirmation';
import { folioNumber, type RedemptionRequest, redeem, redemptionDetails } from '../investing/redeeming';
import { verifiedPhone } from './account';

interface CodeRequest {
  otpRequestInput?: {
    folioNumber?: string | null;
    productId?: string | null;
    requestType?: string | null;
    otp?: string | null;
    redemptionType?: string | null;
  } | null;
}

const isInstant = ({ otpRequestInput }: CodeRequest) => otpRequestInput?.redemptionType === 'INSTA_REDEEM';
const purposeOf = (request: CodeRequest) => {
  const { productId, folioNumber: folio } = request.otpRequestInput ?? {};
  return redemptionOf(Number(productId), folioNumber(folio), isInstant(request));
};
const INSTANT_DIGITS = 5;

const REDEEMED = 'REDEEM_CREATED';

export const domain: Domain = {
  name: 'redemption',
  resolvers: {
    Query: {
      getRedemptionDetails: (
        _: unknown,
        { folioNumber: folio, productId }: { folioNumber?: string | null; productId?: string | null },
        context,
      ) => redemptionDetails(signedIn(context), context.world, Number(productId), folioNumber(folio)),
      sendRedemptionOtp(_: unknown, request: CodeRequest, context) {
        const person = signedIn(context);
        const digits = isInstant(request) ? INSTANT_DIGITS : undefined;
        const sent = sendCode(purposeOf(request), person, verifiedPhone(person, context.world), context.world, digits);
        return { ...sent, message: null };
      },
      verifyRedemptionOtp(_: unknown, request: CodeRequest, context) {
        const person = signedIn(context);
        const { token, problem } = checkCode(purposeOf(request), request.otpRequestInput, person, context.world);
        return { success: token !== null, message: problem, otpError: problem, redemptionToken: token };
      },
    },
    Mutation: {
      updateCartAndRedeem: (_: unknown, request: RedemptionRequest, context) => ({
        id: redeem(signedIn(context), context.world, request)?.id,
        orderStatus: REDEEMED,
      }),
      updateCartAndRedeemWithOtp: (_: unknown, request: RedemptionRequest, context) => ({
        id: redeem(signedIn(context), context.world, request)?.id,
        orderStatus: REDEEMED,
      }),
      updateCartAndInstaRedeem(_: unknown, request: RedemptionRequest, context) {
        redeem(signedIn(context), context.world, request, true);
        return { success: true, message: null };
      },
      updateCartAndInstaRedeemWithOtp(_: unknown, request: RedemptionRequest, context) {
        redeem(signedIn(context), context.world, request, true);
        return { success: true, message: null };
      },
    },
  },
};
