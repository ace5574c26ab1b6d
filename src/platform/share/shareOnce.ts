import { createDoubleTapCheck } from '@/platform/doubleTap';
import type { Share } from './types';

/** One share sheet for a double tap; both halves hear what came of it. */
export function shareOnce(open: Share['open']): Share['open'] {
  const isSecond = createDoubleTapCheck();
  let shared: ReturnType<Share['open']> | undefined;
  return (content) => {
    if (!isSecond(JSON.stringify(content)) || !shared) shared = open(content);
    return shared;
  };
}
