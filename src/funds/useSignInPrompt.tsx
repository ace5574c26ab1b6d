import { useState } from 'react';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { AuthPromptBottomSheet } from '@/ui/widgets/AuthPromptBottomSheet';

/** One check in front of whatever needs an account: a guest's press asks to sign in, and does nothing else. */
export function useSignInPrompt(fundId: string | number) {
  const { loading, userToken } = useAuthTokenFetch();
  const [isAsking, setAsking] = useState(false);
  const user = loading ? 'unknown' : userToken && userToken !== 'null' ? 'signedIn' : 'guest';
  return {
    user,
    ask: () => setAsking(true),
    /** To be drawn beside the screen's content. */
    prompt:
      user === 'guest' ? (
        <AuthPromptBottomSheet fundId={fundId} onClose={() => setAsking(false)} open={isAsking} />
      ) : null,
  } as const;
}
