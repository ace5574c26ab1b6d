import { stayCheck } from '@/app/navigation/stayCheck';
import { fromBase64 } from '@/platform/files/base64';
import { SavingRefused } from '@/platform/files/savingRefused';
import type { SavedFile } from '@/platform/files/types';
import { share } from '@/platform/share';
import { toast } from '@/platform/toast';
import { logError } from '@/services/errors';
import { isAndroid } from '@/services/platformChecks';
import { openDocument, saveBytes } from '@/services/savedDocuments';

const PREFIX = 'data:application/octet-stream;base64,';
const UNNAMED = 'vontra-app.pdf';

const REFUSED = 'Unable to download. Please grant necessary file permissions.';
const FAILED = "Couldn't download the file due to some error. Please try again.";
const NO_APP = 'No supported application found. You can find the file in your Downloads folder.';

/** A script for the page: a press on a link to a file posts the file's content to the app. */
export const DOWNLOAD_BRIDGE = `
document.onclick = function (event) {
  var link = event.target;
  if (link.tagName !== 'A' || link.href.indexOf('blob:') !== 0) return;
  fetch(link.href).then(function (answer) { return answer.blob(); }).then(function (blob) {
    var reader = new FileReader();
    reader.onloadend = function () {
      window.ReactNativeWebView.postMessage(JSON.stringify({ base64: reader.result, name: link.download }));
    };
    reader.readAsDataURL(blob);
  });
  return false;
};
true;`;

interface PostedFile {
  name: string;
  bytes: Uint8Array;
}

/** The file in a page's message; nothing for any other message. */
export function readPostedFile(message: string): PostedFile | undefined {
  try {
    const { base64, name } = JSON.parse(message) as { base64?: unknown; name?: unknown };
    if (typeof base64 !== 'string' || !base64.startsWith(PREFIX)) return undefined;
    return { name: typeof name === 'string' && name ? name : UNNAMED, bytes: fromBase64(base64) };
  } catch {
    return undefined;
  }
}

/** Saves a file of the page to the downloads, and offers to open it. */
export async function saveFile({ name, bytes }: PostedFile): Promise<void> {
  const hasStayed = stayCheck();
  let saved: SavedFile;
  try {
    saved = await saveBytes(name, bytes, 'application/pdf');
  } catch (error) {
    logError(error, { message: 'file of a web page' });
    toast.show({ text: error instanceof SavingRefused ? REFUSED : FAILED, buttonText: 'OK' });
    return;
  }
  if (!isAndroid()) {
    await share.open({ url: saved.address });
    return;
  }
  toast.show({
    text: 'Successefully downloaded the file',
    buttonText: 'View',
    duration: 15_000,
    async onClose(reason) {
      // If the toast ends by itself, the file opens only if the user is still on the same screen.
      const isWanted = reason === 'user' || (reason === 'timeout' && hasStayed());
      if (isWanted && !(await openDocument(saved))) toast.show({ text: NO_APP });
    },
  });
}
