import type { UpdateUserDetailMutationVariables } from '@/api/documents/account.generated';

/** The name of the bank or nominee that a save of the user's record is about, since there may be several. */
export function savedPart(userDetail: UpdateUserDetailMutationVariables['userDetail']): string | undefined {
  const { userBankDetails, userPersonalDetails } = userDetail ?? {};
  if (userBankDetails?.nameOfBank) return userBankDetails.nameOfBank;
  const { nomineeName, nominee2Name, nominee3Name } = userPersonalDetails ?? {};
  return nomineeName || nominee2Name || nominee3Name || undefined;
}
