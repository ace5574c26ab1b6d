import { OrderHistoryFields } from '@/api/documents/orderHistory';
import { gql } from '@/api/gql';

export const GetNextSipDate = gql`
  query GetNextSipDate($day: String!, $sipStartDate: String!, $productId: String!) {
    nextSipDate(day: $day, sipStartDate: $sipStartDate, productId: $productId) {
      day
      nextDate
    }
  }
`;

/** A new fund offer can only be bought between its opening and closing day. */
export const GetOfferState = gql`
  query GetOfferState($fundId: String!) {
    fundDetailv2(fundId: $fundId) {
      id
      nfoDetails {
        nfoState
      }
    }
  }
`;

// Orders and payments. An order is sent once; if the response is lost, it is looked up in the order history.

export const UpdateCart = gql`
  mutation updateCart($productId: Int, $amount: String, $itemType: InvestmentType) {
    updateCart(productId: $productId, amount: $amount, itemType: $itemType) {
      anonId
      totalAmount
    }
  }
`;

export const CHECKOUT_FIELDS = `
  name
  amount
  order_id
  key
  prefill {
    name
    contact
    email
  }
`;

export const UpdateCartAndPlaceOrder = gql`
  mutation updateCartAndPlaceOrder($productId: Int, $amount: String, $itemType: InvestmentType) {
    updateCartAndPlaceOrder(productId: $productId, amount: $amount, itemType: $itemType) {
      checkoutParams {
        ${CHECKOUT_FIELDS}
      }
    }
  }
`;

export const UpdateCartAndPlaceOrderForPack = gql`
  mutation updateCartAndPlaceOrderForPack(
    $sourceType: String
    $sourceValue: String
    $items: [CartItem]
    $sipDate: Int
  ) {
    updateCartAndPlaceOrderForPack(
      sourceType: $sourceType
      sourceValue: $sourceValue
      items: $items
      sipDate: $sipDate
    ) {
      checkoutParams {
        ${CHECKOUT_FIELDS}
      }
      useCase
    }
  }
`;

/** Places the order of one fund or of a pack; it is paid afterwards. */
export const UpdateCartAndPlaceOrderForPackV2 = gql`
  mutation updateCartAndPlaceOrderForPackV2(
    $sourceType: String
    $sourceValue: String
    $items: [CartItem]
    $sipDate: Int
    $bankDetailsId: Int
    $mode: PaymentMode
    $token: String
  ) {
    updateCartAndPlaceOrderForPackV2(
      sourceType: $sourceType
      sourceValue: $sourceValue
      items: $items
      sipDate: $sipDate
      bankDetailsId: $bankDetailsId
      mode: $mode
      token: $token
    ) {
      checkoutParams {
        ${CHECKOUT_FIELDS}
      }
      useCase
    }
  }
`;

export const UpdateCartAndScheduleOrder = gql`
  mutation updateCartAndScheduleOrder(
    $sourceType: String
    $sourceValue: String
    $items: [CartItem]
    $sipDate: Int
    $orderScheduleInfo: OrderScheduleInfo
    $token: String
  ) {
    updateCartAndScheduleOrder(
      sourceType: $sourceType
      sourceValue: $sourceValue
      items: $items
      sipDate: $sipDate
      orderScheduleInfo: $orderScheduleInfo
      token: $token
    ) {
      success
    }
  }
`;

export const PlaceOrder = gql`
  mutation placeOrder {
    placeOrder {
      success
    }
  }
`;

/** Confirms a payment with the gateway's signature. It is idempotent. */
export const ProcessPayment = gql`
  mutation processPayment($paymentId: String, $orderId: String, $signature: String, $useCase: UseCase) {
    processPayment(paymentId: $paymentId, orderId: $orderId, signature: $signature, useCase: $useCase) {
      success
    }
  }
`;

export const GetOrderHistory = gql`
  query getOrderHistory {
    orderHistory {
      ...OrderHistoryFields
    }
  }
  ${OrderHistoryFields}
`;

// The payment page.

export const GetConfigForRazorpayError = gql`
  query getConfigForRazorpayError($razorPayErrorData: RazorpayErrorData) {
    getConfigForRazorpayError(razorPayErrorData: $razorPayErrorData) {
      reasonCode
      errorFormat
      errorMessage
      ctas {
        label
        target
      }
    }
  }
`;

export const ValidateVpa = gql`
  query validateVpa($vpaId: String!) {
    validateVpa(vpaId: $vpaId) {
      success
      vpa
      customer_name
    }
  }
`;

export const FetchAllDowntimes = gql`
  query downtimeDetails {
    downtimeDetails {
      netbanking {
        method
        instrument
        severity
      }
      upiPsps {
        method
        instrument
        severity
      }
      upiHandles {
        method
        instrument
        severity
      }
    }
  }
`;

export const FetchBankAccountsForPayment = gql`
  query userBankAccountsForPayment {
    userBankAccountsForPayment {
      id
      primary
      accountNo
      ifscCode
      cityOfBank
      nameOfBank
      bankCode
      bank
      accountType
      branchName
      bankLogoUrl
      verified
    }
  }
`;

export const FetchBankAccountsForPaymentV2 = gql`
  query userBankAccountsForPaymentV2 {
    userBankAccountsForPaymentv2 {
      id
      primary
      accountNo
      ifscCode
      cityOfBank
      nameOfBank
      bankCode
      bank
      accountType
      branchName
      bankLogoUrl
      verified
      netbankingSupported
      upiSupported
    }
  }
`;
