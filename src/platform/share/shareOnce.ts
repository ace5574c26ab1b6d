import { createDoubleTapCheck } from '@/platform/doubleTap';
import type { Share } from './types';

/** Opens one share sheet for a double tap. Both calls get its result. */
export function shareOnce(open: Share['open']): Share['open'] {
  const isSecond = createDoubleTapCheck();
  let shared: ReturnType<Share['open']> | undefined;
  return (content) => {
    if (!isSecond(JSON.stringify(content)) || !shared) shared = open(content);
    return shared;
  };
}
