import { introspectionFromSchema } from 'graphql';
import { hostsOf } from '@/filing/hosts';
import { workflow } from '@/filing/workflow';
import { readSettings } from '@/services/readSettings';
import type { Workflow } from '@/workflow/types';
import { type Domain, signedIn } from '../domain';
import { filingSchema } from '../filing/merging';
import { perWorld, type World } from '../world';

/** How many new versions the control API has published. */
const versionOf = perWorld(() => ({ times: 0 }));

/** The app's own canvases, with links to this sandbox. */
function currentWorkflow(origin: string, world: World): Workflow {
  const current = workflow(hostsOf(readSettings({}, origin)));
  const { times } = versionOf(world);
  return times ? { ...current, version: `${current.version}.${times}` } : current;
}

export const domain: Domain = {
  name: 'filingWorkflow',
  routes: {
    'POST /tallix/apiv1/sketchassignment/versions': (_request, { origin, world }) => {
      const { name, version } = currentWorkflow(origin, world);
      return { versions: { [name]: { current: version } } };
    },
    'GET /tallix/apiv1/sketchassignment/sketch': (_request, context) => {
      signedIn(context);
      return currentWorkflow(context.origin, context.world);
    },
    'GET /tallix/apiv1/sketchassignment/schema': (_request, context) => {
      signedIn(context);
      return introspectionFromSchema(filingSchema);
    },
  },
  controls: {
    /** Publishes a new version. Devices with a cached copy of the canvases load them again at their next start. */
    raiseWorkflowVersion(world) {
      versionOf(world).times += 1;
    },
  },
};
