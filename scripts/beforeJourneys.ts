import { buildWhenStale } from './webBuild';

/** Rebuilds the browser build if sources have changed, before any journey runs. */
export default buildWhenStale;
