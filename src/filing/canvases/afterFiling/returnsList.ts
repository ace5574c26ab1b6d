import { navigate, on } from '@/filing/blocks/actions';
import { Canvases, type CanvasName } from '@/filing/names';
import type { Canvas } from '@/workflow/types';

/** Canvases for the refund and the status of a return. They only lead on to the list of all returns. */
const leadsToReturns = (name: CanvasName): Canvas => ({
  componentType: 'Canvas',
  name,
  components: [],
  actions: on('Render', navigate(Canvases.lifeCycleReturnsList)),
});

export const itrRefund = leadsToReturns(Canvases.itrRefund);
export const itrStatus = leadsToReturns(Canvases.itrStatus);
