import { useState } from 'react';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { AuthPromptBottomSheet } from '@/ui/widgets/sheets';

/** Whether the user is signed in; "unknown" until the stored session has been read. */
export function useSignInState(): 'unknown' | 'signedIn' | 'guest' {
  const { loading, userToken } = useAuthTokenFetch();
  if (loading) return 'unknown';
  return userToken && userToken !== 'null' ? 'signedIn' : 'guest';
}

/** For actions that need an account: if `user` is "guest", call `ask` instead, which asks them to sign in. */
export function useSignInPrompt(page?: string) {
  const user = useSignInState();
  const [isAsking, setAsking] = useState(false);
  return {
    user,
    ask: () => setAsking(true),
    /** Draw it beside the content of the screen. */
    prompt:
      user === 'guest' ? <AuthPromptBottomSheet onClose={() => setAsking(false)} open={isAsking} page={page} /> : null,
  } as const;
}
