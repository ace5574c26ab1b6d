import { pickers } from '@/platform/pickers';
import { pickedCopies } from '@/platform/pickers/copies';
import { toast } from '@/platform/toast';
import { logError } from '@/services/errors';
import type { Json, Key } from '@/workflow/types';
import type { Call } from './call';
import { makeAToast } from './tracking';

const NO_FILE = 'Unable to fetch any file. Please try again.';

export const documents = {
  /** Stores what is known of the picked file below the prefix, and sets the canvas to its next state. */
  async PickDocument({ runtime }: Call, prefix: Key, stateKey?: Key, state?: Json) {
    const file = await pickers.pickFile().catch((error) => {
      logError(error, { message: 'pick document' });
      return null;
    });
    if (!file) return makeAToast(NO_FILE, prefix);
    toast.dismiss(prefix);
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
