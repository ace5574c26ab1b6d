import type { Canvas, Key } from '@/workflow/types';
import { unaskedNodes } from '@/workflow/unaskedNodes';

const isDataNode = (key: Key) => /^(user|configuration)\./.test(key);

/**
 * Adds every node that a canvas shows, tests or edits to its `dataNodes`, which are read before it is drawn. The canvas
 * itself lists only what functions and saves need in addition.
 */
export function withDataNodes(canvas: Canvas): Canvas {
  const shown = unaskedNodes(canvas, isDataNode);
  if (shown.length === 0) return canvas;
  return { ...canvas, context: { ...canvas.context, dataNodes: [...(canvas.context?.dataNodes ?? []), ...shown] } };
}
