import { openedLater } from '@/ui/kit/loadedLater';

// Many screens contain these sheets, but few users ever see them. Import them only from here, so that their code is not
// part of the first download.
export const AuthPromptBottomSheet = openedLater(() => import('./AuthPromptBottomSheet'));
export const PhoneVerificationBottomSheet = openedLater(() => import('./PhoneVerificationBottomSheet'));
