import { Loader } from '@/ui/kit/Loader';
import { StackHeader } from './StackHeader';

/** Stands in place of a screen that draws its own header, until its code is there: the way back does not wait for it. */
export const ScreenWaiting = () => <Loader header={<StackHeader title="" />} />;
