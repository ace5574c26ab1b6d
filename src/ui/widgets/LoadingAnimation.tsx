import loading from '@/images/loading.json';
import VectorAnimation from './VectorAnimation';

/** Coins that pile up. Import it lazily, as the player behind it. */
export default function LoadingAnimation() {
  return <VectorAnimation source={loading} style={{ flex: 1 }} />;
}
