import { openedLater } from '@/ui/kit/loadedLater';

// Many screens may ask these, few ever do. They are imported from here alone, or they would load with the app.
export const AuthPromptBottomSheet = openedLater(() => import('./AuthPromptBottomSheet'));
export const PhoneVerificationBottomSheet = openedLater(() => import('./PhoneVerificationBottomSheet'));
