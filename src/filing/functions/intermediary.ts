import type { RendererFunction } from './call';
import { efiling } from './efiling';
import { lifeCycle } from './lifeCycle';
import { registration } from './registration';

/** What the canvases ask of the company that hands in the returns. */
export const intermediary: { [name: string]: RendererFunction } = { ...registration, ...efiling, ...lifeCycle };
