import { PressArea, type PressAreaProps } from '@/ui/kit/PressArea';

export type TouchableV2Props = Omit<PressAreaProps, 'reportToClevertap' | 'ripple'>;

/** A button with the platform's own ripple. */
export const TouchableV2 = (props: TouchableV2Props) => <PressArea accessibilityRole="button" {...props} />;
