import { gql } from '@/api/gql';

export const OrderHistoryFields = gql`
  fragment OrderHistoryFields on OrderHistory {
    totalAmount
    orderStatus
    processingDate
    paymentStatus
    isNfoOrder
    orderItems {
      productId
      productName
      productImageUrl
      amount
      orderItemType
      created_at
      category
      subCategory
      purchaseMode
      externalId
      simplifiedOrderItemStatus
      simplifiedOrderItemState
    }
  }
`;
