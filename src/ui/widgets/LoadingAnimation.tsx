import loading from '@/images/loading.json';
import { loadedLater } from '@/ui/kit/loadedLater';

// Not at once: code that two lazy pieces share would come with the first download of the browser build.
const VectorAnimation = loadedLater(() => import('./VectorAnimation'));

/** Coins that pile up. Import it lazily, as the player behind it. */
export default function LoadingAnimation() {
  return <VectorAnimation source={loading} style={{ flex: 1 }} />;
}
