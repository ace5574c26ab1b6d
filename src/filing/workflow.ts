import type { Workflow } from '@/workflow/types';
import { employerDetails, employerSearch } from './canvases/employer';
import { entryScreen } from './canvases/entryScreen';
import { incomeDashboard } from './canvases/incomeDashboard';
import { paytaxHeader } from './canvases/paytaxHeader';
import { itrRefund, itrStatus } from './canvases/returnsList';
import { salaryFields } from './canvases/salaryFields';
import { tdsSalary } from './canvases/tdsSalary';
import type { Hosts } from './hosts';

/** Differs whenever the canvases do, so that no phone goes on with an outdated copy. */
function versionOf(canvases: Workflow['canvases']): string {
  let sum = 0;
  for (const letter of JSON.stringify(canvases)) sum = (Math.imul(sum, 31) + letter.charCodeAt(0)) >>> 0;
  return sum.toString(36);
}

/**
 * The canvases of a tax return as plain JSON. The app carries them for development; the server gives the same ones to
 * every other build.
 */
export function workflow(hosts: Hosts): Workflow {
  const canvases = [
    entryScreen,
    paytaxHeader,
    incomeDashboard(hosts),
    employerDetails,
    employerSearch,
    salaryFields(hosts),
    tdsSalary,
    itrRefund,
    itrStatus,
  ];
  return { name: 'vontra-filing', version: versionOf(canvases), minKestrilVersion: 30, canvases };
}
