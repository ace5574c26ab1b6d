// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import * as documents from './orderHistory';

export const OrderHistoryFieldsFragmentDoc = documents.OrderHistoryFields as TypedDocumentNode<OrderHistoryFieldsFragment>;

export type OrderHistoryFieldsFragment = { __typename?: 'OrderHistory', totalAmount: number, orderStatus: string, processingDate?: string | null, paymentStatus: string, isNfoOrder?: boolean | null, orderItems: Array<{ __typename?: 'OrderItem', productId: number, productName: string, productImageUrl: string, amount?: number | null, orderItemType: Types.OrderType, created_at: string, category: string, subCategory: string, purchaseMode: Types.UseCase, externalId: string, simplifiedOrderItemStatus: string, simplifiedOrderItemState: string }> };
