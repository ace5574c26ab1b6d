import loading from '@/images/loading.json';
import { loadedLater } from '@/ui/kit/loadedLater';

// Loaded lazily here, too: code that two lazy components share would be part of the first download of the browser
// build.
const VectorAnimation = loadedLater(() => import('./VectorAnimation'));

/** An animation of coins that pile up. Import it lazily, since its file and its player are large. */
export default function LoadingAnimation() {
  return <VectorAnimation source={loading} style={{ flex: 1 }} />;
}
