import { buildWhenStale } from './webBuild';

buildWhenStale()
  .then(() => import('../sandbox/server'))
  .catch((error: Error) => {
    console.error(error.message);
    process.exitCode = 1;
  });
