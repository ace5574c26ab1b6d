import type { Hosts } from '@/filing/hosts';
import type { Workflow } from '@/workflow/types';

/** The canvases of one part of a return. Each group lies in a folder of its own; `workflow.ts` joins them. */
export type CanvasGroup = (hosts: Hosts) => Workflow['canvases'];
