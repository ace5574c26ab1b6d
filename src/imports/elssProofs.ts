import { readFailure } from '@/api/failure';
import { EVENT_API_RESPONSE, EVENT_TOAST_DISPLAYED } from '@/names/events';
import { SavingRefused } from '@/platform/files/savingRefused';
import type { SavedFile } from '@/platform/files/types';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { logError } from '@/services/errors';
import { downloadWithSession } from '@/services/ownRequest';
import { isiOS } from '@/services/platformChecks';
import { openDocument, saveBytes } from '@/services/savedDocuments';
import { settings } from '@/services/settings';
import { unpackProofs } from './proofArchive';

const SAVED = 'Successfully downloaded your report(s). You can find them in your Downloads folder';
const NOTHING = 'You have not made any ELSS investments in the selected financial year.';
const REFUSED = 'Unable to download report. Please grant necessary file permissions.';
const FAILED = "Couldn't download your report for the selected financial year.";
/** A shorter response means that there are no investments. */
const MIN_ARCHIVE_BYTES = 500;
const SHOWN_MS = 15_000;

export const reportError = (error: unknown) => logError(error, { screen: 'ReportsScreen' });

const recordDownload = (status: string) =>
  recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { api: 'Download Investment Proof', status } });

/** The toast after a request, and the document that its button opens. */
export interface Outcome {
  text: string;
  file?: SavedFile;
  /** See `ToastOptions`. */
  validFor?: number;
}

export function showOutcome({ text, file, validFor }: Outcome): void {
  recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo: { message: text } });
  toast.show({
    text,
    buttonText: file ? 'Open' : 'Okay',
    duration: SHOWN_MS,
    validFor,
    async onClose(reason) {
      if (!file || reason !== 'user') return;
      if (!(await openDocument(file))) toast.show({ text: 'No app on this phone opens PDF files.' });
    },
  });
}

async function saveProofs(archive: Uint8Array): Promise<SavedFile[]> {
  const saved: SavedFile[] = [];
  for (const [name, content] of await unpackProofs(archive)) {
    saved.push(await saveBytes(name, content, 'application/pdf'));
  }
  return saved;
}

/** Downloads the proofs of a year and saves them on the phone. */
export async function downloadElssProof(year: string): Promise<Outcome | undefined> {
  const address = `${settings.TALLIX_BASE_URL}/save/api/generator/get-provisional-statement-v3/FY${year}`;
  try {
    const { status, bytes } = await downloadWithSession(address);
    if (status < 300 && bytes.length < MIN_ARCHIVE_BYTES) return { text: NOTHING };
    if (status >= 300 || bytes.length === MIN_ARCHIVE_BYTES) {
      recordDownload('Failed');
      throw new Error(`No proofs came, but ${status}`);
    }
    const [file] = await saveProofs(bytes);
    if (!file) throw new Error('The archive holds no proofs');
    recordDownload('Success');
    if (!isiOS()) return { text: SAVED, file };
    await openDocument(file);
  } catch (error) {
    if (error instanceof SavingRefused) return { text: REFUSED };
    if (readFailure(error).kind !== 'offline') reportError(error);
    return { text: FAILED };
  }
}
