import type { ApolloClient } from '@apollo/client';
import { MapUserDocument, VerifyOtpV2Document, VerifyUserDocument } from '@/api/documents/account.generated';
import { GetUserExternalIdDocument } from '@/api/documents/localState.generated';
import { readFailure } from '@/api/failure';
import type { Navigation } from '@/app/navigation/types';
import { type RouteName, RouteNames } from '@/names/routes';
import { EMAIL_ID } from '@/names/storageKeys';
import { toast } from '@/platform/toast';
import { retrieveData } from '@/services/storage';
import { getUserId } from '@/services/userId';
import { rememberVerifiedPhone } from '@/services/verifiedPhone';

export const COUNTRY_CODE = '+91';

async function accountOf(client: ApolloClient, username: string): Promise<string | null | undefined> {
  const { data } = await client.query({
    query: VerifyUserDocument,
    variables: { username },
    fetchPolicy: 'no-cache',
  });
  return data?.verifyUser.externalId;
}

/**
 * Has the server check the code; rejects when it is wrong. A number that another account holds moves to this one once
 * its owner has proved it: false when the server keeps it where it is. After a lost answer the code may be spent, and
 * the number proved: `isRepeated` says that this one was sent before.
 */
export async function provePhone(
  client: ApolloClient,
  phone: string,
  code: string,
  isRepeated = false,
): Promise<boolean> {
  const email = (await retrieveData(EMAIL_ID)) ?? '';
  const known = client.cache.readQuery({ query: GetUserExternalIdDocument })?.userExternalId;
  const [holder, own] = await Promise.all([accountOf(client, phone), known || accountOf(client, email)]);
  const isOwn = (account: string | null | undefined) => Boolean(account) && account === own;
  if (isRepeated && isOwn(holder)) return true;
  const userId = await getUserId();
  const variables = { token: code, countryCode: COUNTRY_CODE, phoneNumber: phone, userId };
  try {
    await client.mutate({ mutation: VerifyOtpV2Document, variables, fetchPolicy: 'no-cache' });
  } catch (error) {
    const isLost = readFailure(error).kind === 'unreachable' && !isOwn(holder);
    if (isLost && isOwn(await accountOf(client, phone))) return true;
    throw error;
  }
  if (!holder || holder === own) return true;
  const { data } = await client.mutate({
    mutation: MapUserDocument,
    variables: { email, emailExternalId: own ?? '', phoneNo: phone, phoneNoExternalId: holder },
    fetchPolicy: 'no-cache',
  });
  return data?.mapUser.success === true;
}

/** Steps of a phone verification, as its openers are told them. */
export type PhoneStep = 'mobile' | 'mobileOtp';

export interface PhoneEntryParams {
  /** Called instead of leaving the screens, for flows that borrow them. */
  onInfoSaved?: (step: PhoneStep) => void;
  triggeredFrom?: string;
  isSkipNowDisabled?: boolean;
}

export interface PhoneCodeParams extends PhoneEntryParams {
  phoneNo: string;
}

export const isPhoneEntry = (name: RouteName | undefined): boolean =>
  name === RouteNames.MOBILE_VERIFICATION_ROUTE || name === RouteNames.MOBILE_VERIFICATION_ROUTE_OLD;

/** Back to where the app was, or into it when this was a step of the start. */
export function leavePhoneCheck(navigation: Pick<Navigation, 'stackKey' | 'below' | 'pop' | 'navigate'>): void {
  if (navigation.stackKey === RouteNames.APP_ROUTE) navigation.pop(isPhoneEntry(navigation.below()) ? 2 : 1);
  else navigation.navigate(RouteNames.APP_ROUTE);
}

/**
 * Every phone verification ends here, with the number noted on this device. Whoever has turned back meanwhile stays
 * where they are.
 */
export async function finishPhone(
  navigation: Parameters<typeof leavePhoneCheck>[0] & Pick<Navigation, 'whenSeen' | 'whileAway'>,
  phone: string,
  onInfoSaved?: PhoneEntryParams['onInfoSaved'],
): Promise<void> {
  await rememberVerifiedPhone(phone);
  navigation.whileAway(() => toast.show({ text: `${COUNTRY_CODE} ${phone} is verified.`, type: 'success' }));
  navigation.whenSeen(() => {
    if (onInfoSaved) onInfoSaved('mobileOtp');
    else leavePhoneCheck(navigation);
  });
}
