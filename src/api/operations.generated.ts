// Written by `npm run codegen`.
// All that the app asks of the server, for tools and tests. The app itself imports the file of each feature.

export * from '@/names/schemaEnums';
export * from '@/api/documents/account.generated';
export * from '@/api/documents/userDetails.generated';
