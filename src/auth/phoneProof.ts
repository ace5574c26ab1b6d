import type { ApolloClient } from '@apollo/client';
import {
  GetMappedUserDocument,
  type GetUserDetailsQuery,
  MapUserDocument,
  VerifyOtpV2Document,
  VerifyUserDocument,
} from '@/api/documents/account.generated';
import { GetUserExternalIdDocument } from '@/api/documents/localState.generated';
import { readFailure } from '@/api/failure';
import { writeAccepted } from '@/api/writeAccepted';
import type { Navigation } from '@/app/navigation/types';
import type { OnceRequest } from '@/app/sending/onceRequest';
import { type RouteName, RouteNames } from '@/names/routes';
import { EMAIL_ID } from '@/names/storageKeys';
import { toast } from '@/platform/toast';
import { retrieveData } from '@/services/storage';
import { getUserId } from '@/services/userId';
import { rememberVerifiedPhone } from '@/services/verifiedPhone';

type Person = NonNullable<
  NonNullable<NonNullable<GetUserDetailsQuery['userDetails']>['entity']>['userPersonalDetails']
>;

export const COUNTRY_CODE = '+91';

/** The id of the account with this e-mail address or phone number, if there is one. */
export async function accountOf(client: ApolloClient, username: string): Promise<string | null | undefined> {
  const { data } = await client.query({
    query: VerifyUserDocument,
    variables: { username },
    fetchPolicy: 'no-cache',
  });
  return data?.verifyUser.externalId;
}

async function ownAccount(client: ApolloClient): Promise<string | null | undefined> {
  const cached = client.cache.readQuery({ query: GetUserExternalIdDocument })?.userExternalId;
  return cached || accountOf(client, (await retrieveData(EMAIL_ID)) ?? '');
}

/**
 * Finds out whose number this is. The number of another account moves to this account if the user has verified it by a
 * code. The server checks that, so this can be called at any time.
 */
async function claimPhone(client: ApolloClient, phone: string): Promise<'own' | 'free' | 'taken'> {
  const email = (await retrieveData(EMAIL_ID)) ?? '';
  const [holderId, ownId] = await Promise.all([accountOf(client, phone), ownAccount(client)]);
  if (!holderId) return 'free';
  if (holderId === ownId) return 'own';
  const { data } = await client.mutate({
    mutation: MapUserDocument,
    variables: { email, emailExternalId: ownId ?? '', phoneNo: phone, phoneNoExternalId: holderId },
    fetchPolicy: 'no-cache',
  });
  return data?.mapUser.success ? 'own' : 'taken';
}

/** The account's current number. An account has only one, and another device may have verified a newer one. */
async function newestPhone(client: ApolloClient, phone: string): Promise<string> {
  const asked = client.query({ query: GetMappedUserDocument, fetchPolicy: 'no-cache' });
  return (await asked.catch(() => undefined))?.data?.getMappedUser?.phoneNo || phone;
}

interface Proved {
  /** False if the code was right, but the number stays with another account. */
  isOwn: boolean;
  /** The number that the account has now. */
  phone: string;
}

/**
 * The request, for `useSendOnce`, that verifies a number by the code sent to it. The server accepts a right code only
 * once. If its response is lost, it is asked whose number it is now.
 */
export function phoneProof(client: ApolloClient, phone: string): (code: string) => OnceRequest<Proved> {
  let acceptedCode: string | undefined;
  /** Whether the code is refused because the user has verified the number on another device. */
  async function isSpentElsewhere(error: unknown): Promise<boolean> {
    const failure = readFailure(error);
    if (failure.kind !== 'refused' || failure.code !== 'OTP_EXPIRED') return false;
    const [holderId, ownId] = await Promise.all([accountOf(client, phone), ownAccount(client)]);
    return Boolean(holderId) && holderId === ownId;
  }
  async function checkCode(code: string) {
    const variables = { token: code, countryCode: COUNTRY_CODE, phoneNumber: phone, userId: await getUserId() };
    try {
      await client.mutate({ mutation: VerifyOtpV2Document, variables, fetchPolicy: 'no-cache' });
    } catch (error) {
      if (!(await isSpentElsewhere(error))) throw error;
    }
    acceptedCode = code;
  }
  return (code) => ({
    name: 'phone number',
    isIdempotent: true,
    content: `${phone} ${code}`,
    async send() {
      if (acceptedCode !== code) await checkCode(code);
      const claim = await claimPhone(client, phone);
      return { isOwn: claim !== 'taken', phone: claim === 'free' ? await newestPhone(client, phone) : phone };
    },
    findResult: async () => ((await claimPhone(client, phone)) === 'own' ? { isOwn: true, phone } : null),
    updateCache(proved) {
      if (!proved.isOwn) return;
      writeAccepted<Pick<Person, 'phone'>>(client.cache, 'userPersonalDetails', (one) => ({
        ...one,
        phone: proved.phone,
      }));
    },
  });
}

/** The steps of a phone verification, as they are passed to `onInfoSaved`. */
export type PhoneStep = 'mobile' | 'mobileOtp';

export interface PhoneEntryParams {
  /** Called when the number is verified, instead of leaving the screens, if they are part of another flow. */
  onInfoSaved?: (step: PhoneStep) => void;
  triggeredFrom?: string;
  isSkipNowDisabled?: boolean;
}

export interface PhoneCodeParams extends PhoneEntryParams {
  phoneNo: string;
}

export const isPhoneEntry = (name: RouteName | undefined): boolean =>
  name === RouteNames.MOBILE_VERIFICATION_ROUTE || name === RouteNames.MOBILE_VERIFICATION_ROUTE_OLD;

/** Goes back to the screen below the phone check, or opens the app if the check was a step of the start. */
export function leavePhoneCheck(navigation: Pick<Navigation, 'stackKey' | 'below' | 'pop' | 'navigate'>): void {
  if (navigation.stackKey === RouteNames.APP_ROUTE) navigation.pop(isPhoneEntry(navigation.below()) ? 2 : 1);
  else navigation.navigate(RouteNames.APP_ROUTE);
}

/**
 * The end of every phone verification: stores the number on this device, then leaves the screens. If the user has left
 * them already, they stay where they are.
 */
export async function finishPhone(
  navigation: Parameters<typeof leavePhoneCheck>[0] & Pick<Navigation, 'whenFocused' | 'ifAway'>,
  phone: string,
  onInfoSaved?: PhoneEntryParams['onInfoSaved'],
): Promise<void> {
  await rememberVerifiedPhone(phone);
  const tell = () => toast.show({ text: `${COUNTRY_CODE} ${phone} is verified.`, type: 'success' });
  navigation.ifAway(tell);
  navigation.whenFocused(() => {
    // The other flow goes on with messages of its own.
    if (onInfoSaved) return onInfoSaved('mobileOtp');
    leavePhoneCheck(navigation);
    tell();
  });
}
