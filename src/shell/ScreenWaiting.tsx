import { Loader } from '@/ui/kit/Loader';
import { StackHeader } from './StackHeader';

/** Shown while the code of a screen with a header of its own is loading, so that its back button is there at once. */
export const ScreenWaiting = () => <Loader header={<StackHeader title="" />} />;
