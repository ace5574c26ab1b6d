import { installedUpdateLabel } from '@/platform/scriptUpdates';

let label: Promise<string | null> | undefined;

/** Label of the installed over-the-air update, read once; a failed read is tried again by the next caller. */
export function getCodePushVersion(): Promise<string | null> {
  label ??= installedUpdateLabel().catch((error) => {
    label = undefined;
    throw error;
  });
  return label;
}
