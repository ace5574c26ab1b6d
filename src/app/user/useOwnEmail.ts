import { useGetEmailQuery } from '@/api/documents/localState.generated';

/** The user's e-mail address: that of the record or, since the server has none of a new user, the one of the sign-in. */
export function useOwnEmail(person: { email?: string | null } | null | undefined): string | null | undefined {
  const signedInWith = useGetEmailQuery().data?.email;
  return person?.email || signedInWith;
}
