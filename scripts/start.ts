import { buildWhenStale } from './webBuild';

try {
  buildWhenStale();
  import('../sandbox/server');
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}
