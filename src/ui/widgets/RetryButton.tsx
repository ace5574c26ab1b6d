import { Color } from '@/names/colors';
import { Button } from '@/ui/kit/Button';

const LOOK = { backgroundColor: '#FF3D71', borderRadius: 8 };

/** The pink does not follow the theme, and neither does the label on it. */
export const RetryButton = ({ label, onPress }: { label: string; onPress?: () => void }) => (
  <Button label={label} labelColor={Color.DarkBG} onPress={onPress} small style={LOOK} />
);
