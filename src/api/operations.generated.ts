// Written by `npm run codegen`.
// All that the app asks of the server, for tools and tests. The app itself imports the file of each feature.

export * from '@/names/schemaEnums';
export * from '@/account/documents.generated';
export * from '@/api/documents/account.generated';
export * from '@/api/documents/bankChecks.generated';
export * from '@/api/documents/banks.generated';
export * from '@/api/documents/bucket.generated';
export * from '@/api/documents/consents.generated';
export * from '@/api/documents/dashboard.generated';
export * from '@/api/documents/faq.generated';
export * from '@/api/documents/flags.generated';
export * from '@/api/documents/imports.generated';
export * from '@/api/documents/investmentOtp.generated';
export * from '@/api/documents/kyc.generated';
export * from '@/api/documents/mandates.generated';
export * from '@/api/documents/orderHistory.generated';
export * from '@/api/documents/packs.generated';
export * from '@/api/documents/products.generated';
export * from '@/api/documents/redemptions.generated';
export * from '@/api/documents/sipOrders.generated';
export * from '@/api/documents/transactions.generated';
export * from '@/api/documents/unsent.generated';
export * from '@/api/documents/userDetails.generated';
export * from '@/api/documents/virtual.generated';
export * from '@/funds/documents.generated';
export * from '@/funds/lists/documents.generated';
export * from '@/funds/older/documents.generated';
export * from '@/funds/search/documents.generated';
export * from '@/home/documents.generated';
export * from '@/home/stories/documents.generated';
export * from '@/invest/documents.generated';
export * from '@/kyc/documents/documents.generated';
export * from '@/portfolio/redemption/documents.generated';
export * from '@/portfolio/sips/documents.generated';
export * from '@/tax/documents.generated';
