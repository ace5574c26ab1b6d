import { useState } from 'react';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { AuthPromptBottomSheet } from '@/ui/widgets/sheets';

/** Who holds the phone; "unknown" for the moment until the stored session has been read. */
export function useWhoIsHere(): 'unknown' | 'signedIn' | 'guest' {
  const { loading, userToken } = useAuthTokenFetch();
  if (loading) return 'unknown';
  return userToken && userToken !== 'null' ? 'signedIn' : 'guest';
}

/** One check in front of whatever needs an account: a guest's press asks to sign in, and does nothing else. */
export function useSignInPrompt(page?: string) {
  const user = useWhoIsHere();
  const [isAsking, setAsking] = useState(false);
  return {
    user,
    ask: () => setAsking(true),
    /** To be drawn beside the screen's content. */
    prompt:
      user === 'guest' ? <AuthPromptBottomSheet onClose={() => setAsking(false)} open={isAsking} page={page} /> : null,
  } as const;
}
