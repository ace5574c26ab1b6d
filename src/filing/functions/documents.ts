import { pickers } from '@/platform/pickers';
import { pickedCopies } from '@/platform/pickers/copies';
import { logError } from '@/services/errors';
import type { Json, Key } from '@/workflow/types';
import type { Call } from './call';
import { dismissToast, makeAToast } from './tracking';

const NO_FILE = 'Unable to fetch any file. Please try again.';

export const documents = {
  /** Describes the picked file below the prefix, and moves the canvas on to its next state. */
  async PickDocument({ runtime }: Call, prefix: Key, stateKey?: Key, state?: Json) {
    const file = await pickers.pickFile().catch((error) => {
      logError(error, { message: 'pick document' });
      return null;
    });
    if (!file) return makeAToast(NO_FILE);
    dismissToast(NO_FILE);
    const former = runtime.getFromCanvasStore(`${prefix}.uri`);
    if (typeof former === 'string') pickedCopies.remove({ uri: former }).catch(console.debug);
    const { fileName, fileType, uri, size } = file;
    for (const [name, value] of Object.entries({ name: fileName, type: fileType, uri, size: size ?? null })) {
      runtime.setToCanvasStore(`${prefix}.${name}`, value);
    }
    if (stateKey && state !== undefined) runtime.setToCanvasStore(stateKey, state);
    runtime.rePaintCanvas();
  },
};
