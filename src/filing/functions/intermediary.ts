import type { RendererFunction } from './call';

/** What the canvases ask of the company that hands in the returns. */
export const intermediary: { [name: string]: RendererFunction } = {};
