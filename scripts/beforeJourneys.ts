import { buildWhenStale } from './webBuild';

/** Journeys never run against an older build. */
export default buildWhenStale;
