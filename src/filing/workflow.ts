import type { Workflow } from '@/workflow/types';
import { afterFiling } from './canvases/afterFiling';
import { deductions } from './canvases/deductions';
import { entryScreen } from './canvases/entryScreen';
import { gainsByHand } from './canvases/gainsByHand';
import { gainsByStatement } from './canvases/gainsByStatement';
import type { CanvasGroup } from './canvases/group';
import { house } from './canvases/house';
import { income } from './canvases/income';
import { intermediary } from './canvases/intermediary';
import { paytaxHeader } from './canvases/paytaxHeader';
import { person } from './canvases/person';
import { review } from './canvases/review';
import type { Hosts } from './hosts';
import { withDataNodes } from './withDataNodes';

const groups: CanvasGroup[] = [
  person,
  income,
  house,
  gainsByHand,
  gainsByStatement,
  deductions,
  review,
  intermediary,
  afterFiling,
];

/** A hash of the canvases. When it changes, phones replace their stored copy. */
function versionOf(canvases: Workflow['canvases']): string {
  let sum = 0;
  for (const letter of JSON.stringify(canvases)) sum = (Math.imul(sum, 31) + letter.charCodeAt(0)) >>> 0;
  return sum.toString(36);
}

/**
 * The canvases of the tax return as plain JSON. Development builds use them directly; all others get them from the
 * server.
 */
export function workflow(hosts: Hosts): Workflow {
  const all = [entryScreen, paytaxHeader, ...groups.flatMap((group) => group(hosts))];
  const canvases = all.map((each) => (each.componentType === 'Canvas' ? withDataNodes(each) : each));
  return { name: 'vontra-filing', version: versionOf(canvases), minKestrilVersion: 30, canvases };
}
