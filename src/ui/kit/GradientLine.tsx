import { LinearGradient } from 'expo-linear-gradient';

const FADED = ['white', '#EBEBEC', 'white'] as const;

/** A line that fades out towards both sides, on white. */
export const GradientLine = () => (
  <LinearGradient colors={FADED} end={{ x: 1, y: 0.5 }} start={{ x: 0, y: 0.5 }} style={{ height: 1, width: '100%' }} />
);
