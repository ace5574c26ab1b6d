import { introspectionFromSchema } from 'graphql';
import { hostsOf } from '@/filing/hosts';
import { workflow } from '@/filing/workflow';
import { readSettings } from '@/services/readSettings';
import type { Workflow } from '@/workflow/types';
import { type Domain, signedIn } from '../domain';
import { filingSchema } from '../filing/merging';
import { perWorld, type World } from '../world';

/** How often this world has called for a new version. */
const raisedOf = perWorld(() => ({ times: 0 }));

/** The app's own canvases, leading to this sandbox. */
function currentWorkflow(origin: string, world: World): Workflow {
  const carried = workflow(hostsOf(readSettings({}, origin)));
  const { times } = raisedOf(world);
  return times ? { ...carried, version: `${carried.version}.${times}` } : carried;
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
    /** Phones that keep a copy of the canvases find it outdated at their next start. */
    raiseWorkflowVersion(world) {
      raisedOf(world).times += 1;
    },
  },
};
