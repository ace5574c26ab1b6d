import { Color } from '@/names/colors';
import { Button } from '@/ui/kit/Button';

const LOOK = { backgroundColor: '#FF3D71', borderRadius: 8 };

/** The button of error pages. Its pink does not follow the theme, and neither does its label. */
export const RetryButton = ({ label, onPress }: { label: string; onPress?: () => void }) => (
  <Button label={label} labelColor={Color.DarkBG} onPress={onPress} small style={LOOK} />
);
