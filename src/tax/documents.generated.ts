// Written by `npm run codegen`.
import type * as Types from '@/api/schema.generated';

import type { TypedDocumentNode } from '@apollo/client';
import { lazyQueryHook, mutationHook, queryHook } from '@/api/hooks';
import * as documents from './documents';

export const ItrMarketPlaceFieldsFragmentDoc = documents.ItrMarketPlaceFields as TypedDocumentNode<ItrMarketPlaceFieldsFragment>;

export const ItrPaywallPricingResponseFragmentDoc = documents.ItrPaywallPricing as TypedDocumentNode<ItrPaywallPricingResponseFragment>;

export const GetItrConfigsDocument = documents.GetItrConfigs as TypedDocumentNode<GetItrConfigsQuery, GetItrConfigsQueryVariables>;
export const useGetItrConfigsQuery = queryHook(GetItrConfigsDocument);
export const useGetItrConfigsLazyQuery = lazyQueryHook(GetItrConfigsDocument);

export const GetAllItrPlansDocument = documents.GetAllItrPlans as TypedDocumentNode<GetAllItrPlansQuery, GetAllItrPlansQueryVariables>;
export const useGetAllItrPlansQuery = queryHook(GetAllItrPlansDocument);
export const useGetAllItrPlansLazyQuery = lazyQueryHook(GetAllItrPlansDocument);

export const GetItrPaywallUrlDocument = documents.GetItrPaywallUrl as TypedDocumentNode<GetItrPaywallUrlQuery, GetItrPaywallUrlQueryVariables>;
export const useGetItrPaywallUrlQuery = queryHook(GetItrPaywallUrlDocument);
export const useGetItrPaywallUrlLazyQuery = lazyQueryHook(GetItrPaywallUrlDocument);

export const FetchItrPricingDocument = documents.FetchItrPricing as TypedDocumentNode<FetchItrPricingMutation, FetchItrPricingMutationVariables>;
export const useFetchItrPricingMutation = mutationHook(FetchItrPricingDocument);

export const FetchMarketplacePricingDocument = documents.FetchMarketplacePricing as TypedDocumentNode<FetchMarketplacePricingMutation, FetchMarketplacePricingMutationVariables>;
export const useFetchMarketplacePricingMutation = mutationHook(FetchMarketplacePricingDocument);

export const GetItrMarketPlaceDocument = documents.GetItrMarketPlace as TypedDocumentNode<GetItrMarketPlaceQuery, GetItrMarketPlaceQueryVariables>;
export const useGetItrMarketPlaceQuery = queryHook(GetItrMarketPlaceDocument);
export const useGetItrMarketPlaceLazyQuery = lazyQueryHook(GetItrMarketPlaceDocument);

export const GetItrMarketPlaceV2Document = documents.GetItrMarketPlaceV2 as TypedDocumentNode<GetItrMarketPlaceV2Query, GetItrMarketPlaceV2QueryVariables>;
export const useGetItrMarketPlaceV2Query = queryHook(GetItrMarketPlaceV2Document);
export const useGetItrMarketPlaceV2LazyQuery = lazyQueryHook(GetItrMarketPlaceV2Document);

export const CreateMarketPlaceLeadDocument = documents.CreateLeadMarketPlace as TypedDocumentNode<CreateMarketPlaceLeadMutation, CreateMarketPlaceLeadMutationVariables>;
export const useCreateMarketPlaceLeadMutation = mutationHook(CreateMarketPlaceLeadDocument);

export const TaxTipsFieldsFragmentDoc = documents.TaxTipsFields as TypedDocumentNode<TaxTipsFieldsFragment>;

export const GetTaxTipsDocument = documents.GetTaxTips as TypedDocumentNode<GetTaxTipsQuery, GetTaxTipsQueryVariables>;
export const useGetTaxTipsQuery = queryHook(GetTaxTipsDocument);
export const useGetTaxTipsLazyQuery = lazyQueryHook(GetTaxTipsDocument);

export type ItrMarketPlaceFieldsFragment = { __typename?: 'ItrMarketPlace', marketPlaceId: number, summaryPath?: string | null, header?: { __typename?: 'ItrMarketPlaceHeader', title: string, subtitle?: string | null, tag?: string | null, image?: { __typename?: 'ItrImage', url: string, height?: number | null, width?: number | null } | null } | null, itrMarketPlans: Array<{ __typename?: 'ItrMarketCategory', title: string, description?: string | null, discount?: string | null, image?: string | null } | null>, planTabs: Array<{ __typename?: 'ItrPlanTab', planTabId: number, title: string, plans: Array<{ __typename?: 'ItrMarketPlan', id: number, name: string, note?: string | null, image?: { __typename?: 'ItrImage', url: string, height?: number | null, width?: number | null, backgroundColor?: string | null } | null, coverages?: Array<{ __typename?: 'ItrPlanCoverage', heading: string, inclusions?: Array<string> | null, exclusions?: Array<string> | null }> | null, purchageOption: { __typename?: 'ItrPurchaseOption', pageTitle: string, purchaseUrl: string } }> } | null> };

export type ItrPaywallPricingResponseFragment = { __typename?: 'ItrPricingResponse', message?: string | null, success: boolean, valueProps?: Array<string> | null, data?: Array<{ __typename?: 'ItrPricedProduct', externalId: string, Pricing?: { __typename?: 'ItrProductPrice', totalAmount?: number | null, tax?: number | null, listPrice?: number | null, discountedPrice?: number | null, couponError?: string | null, planAmount?: number | null } | null, Coupons?: Array<{ __typename?: 'ItrCoupon', code: string, description?: string | null, discountValue?: number | null, maxDiscountValue?: number | null, discountType?: string | null, expiry?: string | null }> | null }> | null };

export type GetItrConfigsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetItrConfigsQuery = { __typename?: 'Query', itrPaytaxConfigs?: { __typename?: 'ItrPaytaxConfigs', paytaxCommonStrip?: { __typename?: 'PaytaxStrip', enabled: boolean, message?: string | null } | null, paywallDisclaimerStrip?: { __typename?: 'PaytaxStrip', enabled: boolean, message?: string | null } | null } | null };

export type GetAllItrPlansQueryVariables = Types.Exact<{
  entity: Types.ItrEntity;
}>;


export type GetAllItrPlansQuery = { __typename?: 'Query', allItrPlans?: Array<{ __typename?: 'ItrPlan', name: string, benefits?: Array<string> | null, description?: string | null, planIconUrl?: string | null, consolidatedBenefits?: Array<string> | null, ribbonText?: string | null, rollout?: boolean | null, pricingInfo?: { __typename?: 'ItrPlanPricing', totalAmount?: number | null, planAmount?: number | null, listPrice?: number | null, discountedPrice?: number | null } | null }> | null };

export type GetItrPaywallUrlQueryVariables = Types.Exact<{
  entity: Types.ItrEntity;
}>;


export type GetItrPaywallUrlQuery = { __typename?: 'Query', itrPaywallWebUrl?: { __typename?: 'ItrPaywallWebUrl', url?: string | null } | null };

export type FetchItrPricingMutationVariables = Types.Exact<{
  couponData: Types.CouponData;
  entity: Types.ItrEntity;
}>;


export type FetchItrPricingMutation = { __typename?: 'Mutation', itrPricing?: { __typename?: 'ItrPricingResponse', message?: string | null, success: boolean, valueProps?: Array<string> | null, data?: Array<{ __typename?: 'ItrPricedProduct', externalId: string, Pricing?: { __typename?: 'ItrProductPrice', totalAmount?: number | null, tax?: number | null, listPrice?: number | null, discountedPrice?: number | null, couponError?: string | null, planAmount?: number | null } | null, Coupons?: Array<{ __typename?: 'ItrCoupon', code: string, description?: string | null, discountValue?: number | null, maxDiscountValue?: number | null, discountType?: string | null, expiry?: string | null }> | null }> | null } | null };

export type FetchMarketplacePricingMutationVariables = Types.Exact<{
  couponData: Types.ItrPricingRequest;
}>;


export type FetchMarketplacePricingMutation = { __typename?: 'Mutation', marketplacePricing?: { __typename?: 'ItrPricingResponse', message?: string | null, success: boolean, valueProps?: Array<string> | null, data?: Array<{ __typename?: 'ItrPricedProduct', externalId: string, Pricing?: { __typename?: 'ItrProductPrice', totalAmount?: number | null, tax?: number | null, listPrice?: number | null, discountedPrice?: number | null, couponError?: string | null, planAmount?: number | null } | null, Coupons?: Array<{ __typename?: 'ItrCoupon', code: string, description?: string | null, discountValue?: number | null, maxDiscountValue?: number | null, discountType?: string | null, expiry?: string | null }> | null }> | null } | null };

export type GetItrMarketPlaceQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetItrMarketPlaceQuery = { __typename?: 'Query', itrMarketPlace?: Array<{ __typename?: 'ItrMarketPlace', marketPlaceId: number, summaryPath?: string | null, header?: { __typename?: 'ItrMarketPlaceHeader', title: string, subtitle?: string | null, tag?: string | null, image?: { __typename?: 'ItrImage', url: string, height?: number | null, width?: number | null } | null } | null, itrMarketPlans: Array<{ __typename?: 'ItrMarketCategory', title: string, description?: string | null, discount?: string | null, image?: string | null } | null>, planTabs: Array<{ __typename?: 'ItrPlanTab', planTabId: number, title: string, plans: Array<{ __typename?: 'ItrMarketPlan', id: number, name: string, note?: string | null, image?: { __typename?: 'ItrImage', url: string, height?: number | null, width?: number | null, backgroundColor?: string | null } | null, coverages?: Array<{ __typename?: 'ItrPlanCoverage', heading: string, inclusions?: Array<string> | null, exclusions?: Array<string> | null }> | null, purchageOption: { __typename?: 'ItrPurchaseOption', pageTitle: string, purchaseUrl: string } }> } | null> }> | null };

export type GetItrMarketPlaceV2QueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetItrMarketPlaceV2Query = { __typename?: 'Query', itrMarketPlaceV2?: Array<{ __typename?: 'ItrMarketPlace', marketPlaceId: number, summaryPath?: string | null, header?: { __typename?: 'ItrMarketPlaceHeader', title: string, subtitle?: string | null, tag?: string | null, image?: { __typename?: 'ItrImage', url: string, height?: number | null, width?: number | null } | null } | null, itrMarketPlans: Array<{ __typename?: 'ItrMarketCategory', title: string, description?: string | null, discount?: string | null, image?: string | null } | null>, planTabs: Array<{ __typename?: 'ItrPlanTab', planTabId: number, title: string, plans: Array<{ __typename?: 'ItrMarketPlan', id: number, name: string, note?: string | null, image?: { __typename?: 'ItrImage', url: string, height?: number | null, width?: number | null, backgroundColor?: string | null } | null, coverages?: Array<{ __typename?: 'ItrPlanCoverage', heading: string, inclusions?: Array<string> | null, exclusions?: Array<string> | null }> | null, purchageOption: { __typename?: 'ItrPurchaseOption', pageTitle: string, purchaseUrl: string } }> } | null> }> | null };

export type CreateMarketPlaceLeadMutationVariables = Types.Exact<{
  emailId: Types.Scalars['String']['input'];
  phoneNo: Types.Scalars['String']['input'];
}>;


export type CreateMarketPlaceLeadMutation = { __typename?: 'Mutation', createLead?: { __typename?: 'ItrLead', success: boolean } | null };

export type TaxTipsFieldsFragment = { __typename?: 'TaxTipTab', title: string, rows?: Array<{ __typename?: 'TaxTipRow', cards?: Array<{ __typename?: 'TaxTipCard', id?: string | null, height?: number | null, title?: { __typename?: 'TaxTipText', text?: string | null, color?: string | null } | null, description?: { __typename?: 'TaxTipText', text?: string | null, color?: string | null } | null, image?: { __typename?: 'TaxTipPicture', url?: string | null, placeHolderColor?: string | null } | null, detailedExplanation?: { __typename?: 'TaxTipExplanation', components?: Array<{ __typename?: 'InfoBlock', type?: string | null, title?: string | null, subTitle?: string | null, thumbnail?: string | null, description?: string | null, bullets?: Array<{ __typename?: 'InfoBullet', title?: string | null, description?: string | null, nestedBullets?: Array<string | null> | null } | null> | null, points?: Array<{ __typename?: 'InfoPoint', title?: string | null, description?: string | null, bullets?: Array<{ __typename?: 'InfoBullet', title?: string | null, description?: string | null } | null> | null } | null> | null, image?: { __typename?: 'InfoImage', height?: number | null, url?: string | null } | null } | null> | null } | null }> | null }> | null };

export type GetTaxTipsQueryVariables = Types.Exact<{ [key: string]: never; }>;


export type GetTaxTipsQuery = { __typename?: 'Query', taxTips?: Array<{ __typename?: 'TaxTipTab', title: string, rows?: Array<{ __typename?: 'TaxTipRow', cards?: Array<{ __typename?: 'TaxTipCard', id?: string | null, height?: number | null, title?: { __typename?: 'TaxTipText', text?: string | null, color?: string | null } | null, description?: { __typename?: 'TaxTipText', text?: string | null, color?: string | null } | null, image?: { __typename?: 'TaxTipPicture', url?: string | null, placeHolderColor?: string | null } | null, detailedExplanation?: { __typename?: 'TaxTipExplanation', components?: Array<{ __typename?: 'InfoBlock', type?: string | null, title?: string | null, subTitle?: string | null, thumbnail?: string | null, description?: string | null, bullets?: Array<{ __typename?: 'InfoBullet', title?: string | null, description?: string | null, nestedBullets?: Array<string | null> | null } | null> | null, points?: Array<{ __typename?: 'InfoPoint', title?: string | null, description?: string | null, bullets?: Array<{ __typename?: 'InfoBullet', title?: string | null, description?: string | null } | null> | null } | null> | null, image?: { __typename?: 'InfoImage', height?: number | null, url?: string | null } | null } | null> | null } | null }> | null }> | null }> | null };
