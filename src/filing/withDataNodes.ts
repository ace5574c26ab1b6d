import type { Canvas, Key } from '@/workflow/types';
import { unaskedNodes } from '@/workflow/unaskedNodes';

const isDataNode = (key: Key) => /^(user|configuration)\./.test(key);

/** Has a canvas ask for whatever it shows, tests or edits: it lists only what functions and saves need besides. */
export function withDataNodes(canvas: Canvas): Canvas {
  const shown = unaskedNodes(canvas, isDataNode);
  if (shown.length === 0) return canvas;
  return { ...canvas, context: { ...canvas.context, dataNodes: [...(canvas.context?.dataNodes ?? []), ...shown] } };
}
