import type { RendererFunction } from './call';
import { efiling } from './efiling';
import { eVerification } from './eVerification';
import { lifeCycle } from './lifeCycle';
import { portal } from './portal';
import { prefill } from './prefill';
import { registration } from './registration';

/** Functions that talk to the intermediary, and to the tax office's own site. */
export const intermediary: { [name: string]: RendererFunction } = {
  ...registration,
  ...prefill,
  ...efiling,
  ...eVerification,
  ...lifeCycle,
  ...portal,
};
