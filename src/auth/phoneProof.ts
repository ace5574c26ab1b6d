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
import type { OnceRequests } from '@/app/sending/onceSender';
import { type RouteName, RouteNames } from '@/names/routes';
import { EMAIL_ID } from '@/names/storageKeys';
import { toast } from '@/platform/toast';
import { retrieveData } from '@/services/storage';
import { getUserId } from '@/services/userId';
import { rememberVerifiedPhone } from '@/services/verifiedPhone';

type Person = NonNullable<NonNullable<GetUserDetailsQuery['userDetails']>['entity']>['userPersonalDetails'];

export const COUNTRY_CODE = '+91';

async function accountOf(client: ApolloClient, username: string): Promise<string | null | undefined> {
  const { data } = await client.query({
    query: VerifyUserDocument,
    variables: { username },
    fetchPolicy: 'no-cache',
  });
  return data?.verifyUser.externalId;
}

async function ownAccount(client: ApolloClient): Promise<string | null | undefined> {
  const known = client.cache.readQuery({ query: GetUserExternalIdDocument })?.userExternalId;
  return known || accountOf(client, (await retrieveData(EMAIL_ID)) ?? '');
}

/**
 * Whose number this is. One that another account holds moves to this one once its owner has proved it by a code, and
 * not before: the server sees to that, so it may be asked again.
 */
async function claimPhone(client: ApolloClient, phone: string): Promise<'own' | 'free' | 'taken'> {
  const email = (await retrieveData(EMAIL_ID)) ?? '';
  const [holder, own] = await Promise.all([accountOf(client, phone), ownAccount(client)]);
  if (!holder) return 'free';
  if (holder === own) return 'own';
  const { data } = await client.mutate({
    mutation: MapUserDocument,
    variables: { email, emailExternalId: own ?? '', phoneNo: phone, phoneNoExternalId: holder },
    fetchPolicy: 'no-cache',
  });
  return data?.mapUser.success ? 'own' : 'taken';
}

/** An account has one number. One that was proved on another device since has taken the place of this one. */
async function newestPhone(client: ApolloClient, phone: string): Promise<string> {
  const asked = client.query({ query: GetMappedUserDocument, fetchPolicy: 'no-cache' });
  return (await asked.catch(() => undefined))?.data?.getMappedUser?.phoneNo || phone;
}

interface Proved {
  /** False for a right code that did not help, since the number stays with another account. */
  isOwn: boolean;
  /** The number that the account has now. */
  phone: string;
}

/**
 * Proves a number by the code that was sent to it, for `useSendOnce`. A right code is spent once the server has seen it,
 * also when its answer gets lost: then it is asked whose the number is now.
 */
export function phoneProof(client: ApolloClient, phone: string): OnceRequests<Proved, [code: string]> {
  let acceptedCode: string | undefined;
  /** The user has proved the number on another device meanwhile. */
  async function isSpentElsewhere(error: unknown): Promise<boolean> {
    const failure = readFailure(error);
    if (failure.kind !== 'refused' || failure.code !== 'OTP_EXPIRED') return false;
    const [holder, own] = await Promise.all([accountOf(client, phone), ownAccount(client)]);
    return Boolean(holder) && holder === own;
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
  return {
    name: 'phone number',
    isIdempotent: true,
    content: (code) => `${phone} ${code}`,
    async send(code) {
      if (acceptedCode !== code) await checkCode(code);
      const claim = await claimPhone(client, phone);
      return { isOwn: claim !== 'taken', phone: claim === 'free' ? await newestPhone(client, phone) : phone };
    },
    findResult: async () => ((await claimPhone(client, phone)) === 'own' ? { isOwn: true, phone } : null),
    show(proved) {
      if (!proved.isOwn) return;
      writeAccepted<Pick<Person, 'phone'>>(client.cache, 'userPersonalDetails', (one) => ({
        ...one,
        phone: proved.phone,
      }));
    },
  };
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
  navigation: Parameters<typeof leavePhoneCheck>[0] & Pick<Navigation, 'whenFocused' | 'ifAway'>,
  phone: string,
  onInfoSaved?: PhoneEntryParams['onInfoSaved'],
): Promise<void> {
  await rememberVerifiedPhone(phone);
  const tell = () => toast.show({ text: `${COUNTRY_CODE} ${phone} is verified.`, type: 'success' });
  navigation.ifAway(tell);
  navigation.whenFocused(() => {
    // Whoever has borrowed these screens goes on in words of their own.
    if (onInfoSaved) return onInfoSaved('mobileOtp');
    leavePhoneCheck(navigation);
    tell();
  });
}
