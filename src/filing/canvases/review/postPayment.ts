import { goBackAction, makeAToast, navigate, on, toggleVisibility, when } from '@/filing/blocks/actions';
import { hasNotFiled, onPainted, text } from '@/filing/blocks/cards';
import { all, any, equal, not, notEqual } from '@/filing/blocks/conditions';
import { CHANGED, nullConstant, PLAN_PAID, trueConstant, zeroString } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { mandatorySheet } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { Canvases, names } from '@/filing/names';
import { RouteNames } from '@/names/routes';
import type { Canvas, Operand } from '@/workflow/types';
import { paywall } from './nodes';
import { efileClientProgressView, efileReturn, paymentCompleteOrNotRequired } from './progress';
import { declaredNodes, declaredValueKey } from './startFiling';

const NOT_BEGUN = 'EFILE_NOT_INITIATED';
const FAILURE = 'paymentFailureBottomSheet';
const PAYMENT_PAGE = 'ItrPaywallWebUrl';
const amount = `${paywall}.marketplacePlan.pricing.totalAmount`;

/** Set only by the checkout. A link from outside must not file a return. */
const isFromCheckout = notEqual([PAYMENT_PAGE, 'GlobalData'], nullConstant.name);
const isFree = equal(amount, zeroString.name);
const isOrdered = equal(`${paywall}.isOrderPending`, trueConstant.name);
const isPaying = all(isOrdered, equal(`${paywall}.isPaymentPending`, trueConstant.name));
const isSettled = all(not(isPaying), any(paymentCompleteOrNotRequired(), isFree));
const isToFile = all(isSettled, isFromCheckout, hasNotFiled);
/**
 * Paid on another device, or in a flow that does not file the return. The user who pressed "Pay" learns that there is
 * nothing to pay.
 */
const isPaidElsewhere = all(
  equal(`${paywall}.isPaywallEnabled`, trueConstant.name),
  notEqual(`${paywall}.isPaymentPending`, trueConstant.name),
  not(isFromCheckout),
  hasNotFiled,
);

/**
 * The return may have changed since the declaration, for example on another device. Opened by a link, the canvas has no
 * declaration.
 */
const [firstNode = ''] = declaredNodes;
const declaredValue = (node: string): Operand => [declaredValueKey(node), 'GlobalData'];
const isAsDeclared = any(
  equal(declaredValue(firstNode), nullConstant.name),
  all(...declaredNodes.map((node) => equal([node, 'StoreData'], declaredValue(node)))),
);
const mayFile = all(isToFile, isAsDeclared);

/** Files the return after the payment. */
export const postPayment = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: Canvases.postPayment,
  minSupportedVersion: 26,
  // A payment that seemed to have failed may succeed later. The return is then not filed until the user asks for it.
  followsScreens: [`${paywall}.isPaymentPending`],
  listedOn: Canvases.taxSummary,
  header: getSimpleHeader(''),
  context: {
    canvasConstants: [{ name: names.eFilingStatus, value: NOT_BEGUN }],
    dataNodes: declaredNodes,
  },
  components: [
    onPainted(all(isPaying, isFromCheckout), {
      actionType: 'ExitSketch',
      routeId: RouteNames.ITR_WEB_VIEW,
      replaceRoute: true,
      routeParams: {
        title: 'Complete your payment',
        uri: PAYMENT_PAGE,
        queryParams: 'ItrPaywallCouponQueryParams',
        redirectUrl: '/paytax/RedirectToVontra',
        filingCanvas: Canvases.postPayment,
        redirectBackPress: RouteNames.TAX_FILING_CHECKOUT,
      },
    }),
    onPainted(all(isPaying, not(isFromCheckout)), {
      actionType: 'ExitSketch',
      routeId: RouteNames.TAX_FILING_CHECKOUT,
      replaceRoute: true,
    }),
    onPainted(all(isToFile, not(isAsDeclared)), makeAToast(CHANGED)),
    onPainted(isPaidElsewhere, makeAToast(PLAN_PAID)),
    onPainted(all(isSettled, not(mayFile)), navigate(Canvases.taxSummary)),
    {
      componentType: 'View',
      condition: [mayFile, equal(names.eFilingStatus, NOT_BEGUN)],
      components: [efileClientProgressView(hosts)],
      actions: on(
        'Render',
        ...when(notEqual(names.isEfilingInProgress, trueConstant.name), efileReturn(declaredNodes)),
      ),
    },
    mandatorySheet({
      name: FAILURE,
      heading: 'Payment Failed',
      isWarning: true,
      isHidden: false,
      condition: [paymentCompleteOrNotRequired(false), not(isFree), not(isOrdered)],
      content: [
        text('An error occured while processing your payment.', 'subtitle'),
        text(
          "Don't worry, if the amount has been deducted, it will be refunded back to your source account in 5-7 working days.",
          'lightSubtitle',
        ),
      ],
      footer: [
        {
          componentType: 'Button',
          name: 'okay',
          label: 'Okay',
          trackingData: { extraInfo: { label: 'Okay', header: FAILURE } },
          actions: [toggleVisibility(FAILURE, false), goBackAction],
        },
      ],
    }),
  ],
});
