import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { EventType } from '@/names/tracking';
import { SavingRefused } from '@/platform/files/savingRefused';
import type { SavedFile } from '@/platform/files/types';
import { share } from '@/platform/share';
import { toast } from '@/platform/toast';
import { logError } from '@/services/errors';
import { fetchWithSession } from '@/services/ownRequest';
import { isiOS } from '@/services/platformChecks';
import { openDocument, saveDocument } from '@/services/savedDocuments';
import { whenSessionEnds } from '@/services/sessionSpan';
import { settings } from '@/services/settings';
import { webSession } from '@/services/webSession';
import { showToast } from '@/workflow/showToast';
import type { Key } from '@/workflow/types';
import { type Call, changeComponents } from './call';
import { makeAToast, trackEvent } from './tracking';

const LONG_MS = 15_000;
const REPORT_BUTTON = 'word-report-cta';
const DOWNLOADING = 'Downloading.....please wait for a while';
const FETCHING = 'Fetching the details.....please wait for a while';

const MIME_TYPES: { [extension: string]: string } = { pdf: 'application/pdf', json: 'application/json' };
const GUIDE = 'DownloadFilingGuide';
/** Reports that the user can open from the toast. */
const OPENABLE = ['CompleteReportVontra', GUIDE];

const folderName = () => (isiOS() ? 'Documents' : 'Downloads');

async function open(file: SavedFile): Promise<void> {
  if (await openDocument(file)) return;
  const text = `No supported application found. You can find the file in your ${folderName()} folder.`;
  showToast(text, { duration: 2000 });
}

const openingToast = (text: string, buttonText: string, file: SavedFile, duration: number) =>
  showToast(text, {
    buttonText,
    duration,
    onClose: (reason) => {
      if (reason === 'user') void open(file);
    },
  });

interface Report {
  /** As the addresses write it: "y2023". */
  year: string;
  action: string;
  extension: string;
}

const titleOf = ({ action, extension }: Report) => {
  if (action === GUIDE) return 'ITR-Filing-Guide';
  return extension === 'json' ? 'ITR' : 'ITR-Computation-Report';
};

/** By year and kind of report. A second press on a slow connection waits for the same file. */
const underWay = new Map<string, Promise<boolean>>();
/** The years of the reports that are being downloaded. If there are several, each toast names its own. */
const years = new Set<string>();
whenSessionEnds(() => {
  underWay.clear();
  years.clear();
});

const named = (year: string, text: string) => (years.size > 1 ? `AY ${year.replace(/^y/, '')}: ${text}` : text);

/** Resolves with false if the user did not allow the app to save files. */
function downloadReport(report: Report): Promise<boolean> {
  const key = `${report.year}/${report.action}`;
  const begun = underWay.get(key);
  if (begun) return begun;
  years.add(report.year);
  const fetching = fetchReport(report).finally(() => {
    if (underWay.get(key) === fetching) underWay.delete(key);
    if (underWay.size === 0) years.clear();
  });
  underWay.set(key, fetching);
  return fetching;
}

async function fetchReport(report: Report): Promise<boolean> {
  const { year, action, extension } = report;
  const kind = extension === 'json' ? 'json' : 'report';
  const word = action === GUIDE ? 'pdf' : kind;
  makeAToast(DOWNLOADING, report);
  try {
    const address = `${settings.TALLIX_BASE_URL}/paytax/${year}/0/${action}`;
    const type = MIME_TYPES[extension] ?? 'application/octet-stream';
    const name = `${titleOf(report)}-a${year}.${extension}`;
    const file = await saveDocument(address, name, type).finally(() => toast.dismiss(report));
    if (isiOS()) {
      await share.open({ url: file.address });
      return true;
    }
    const where = `You can find the ${word} in your ${folderName()} folder.`;
    const text = named(year, `Successfully downloaded your ${word}. ${where}`);
    if (OPENABLE.includes(action)) openingToast(text, 'Open', file, LONG_MS);
    else showToast(text, { duration: LONG_MS });
  } catch (error) {
    logError(error, { message: `download ${action}` });
    if (error instanceof SavingRefused) {
      const text = `Unable to download ${kind}. Please grant necessary file permissions.`;
      showToast(named(year, text), { duration: LONG_MS });
      return false;
    }
    makeAToast(named(year, `Couldn't download your ${word} due to some error occurred. Please retry again.`));
  }
  return true;
}

interface JsonAnswer {
  downloadJsonStatus?: string;
  errorMessage?: string;
}

/** The server checks the return first. If it can't be written as JSON, the answer says why. */
async function prepareJson(year: string): Promise<JsonAnswer> {
  const answer = await fetchWithSession(`${settings.TALLIX_BASE_URL}/paytax/${year}/0/GetEfilingJson?purpose=0`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
  });
  return (await answer.json()) as JsonAnswer;
}

const jsonFailed = (reason: string) => makeAToast(`Json download failed due to some error occurred. ${reason}`);

export const downloads = {
  /** `yearOrKey`: a year as the addresses write it, or the key of one. */
  async DownloadWordReport(
    { runtime, component }: Call,
    yearOrKey: Key,
    label: string,
    action: string,
    extension: string,
    button?: string,
  ) {
    const held = runtime.getFromCanvasStore(yearOrKey, component.row) ?? runtime.getData(yearOrKey);
    const year = held === undefined || held === null ? yearOrKey : `y${held}`;
    const eventInfo = { eventName: EVENT_BUTTON_CLICKED, extraInfo: { label, AY: year } };
    trackEvent(runtime, { eventInfo, eventType: EventType.Press });
    const isAllowed = await downloadReport({ year, action, extension });
    if (!isAllowed && button === REPORT_BUTTON) {
      changeComponents(runtime, { [REPORT_BUTTON]: { label: 'Retry', disabled: false } });
    } else if (button) changeComponents(runtime, { [button]: { label } });
  },

  async ItrJsonDownload({ runtime }: Call, year: string, label: string, button: string) {
    makeAToast(FETCHING, year);
    try {
      const { downloadJsonStatus, errorMessage } = await prepareJson(year).finally(() => toast.dismiss(year));
      if (downloadJsonStatus === 'Successful') {
        await downloadReport({ year, action: 'DownloadJson', extension: 'json' });
      } else jsonFailed(errorMessage || 'Please check your details and retry again.');
    } catch (error) {
      logError(error, { message: 'GetEfilingJson' });
      makeAToast("Couldn't download your json due to some error occurred. Please retry again.");
    }
    await webSession.clean();
    changeComponents(runtime, { [button]: { label } });
  },

  async DownloadAsset(_: Call, address: string, extension: string, type: string, name?: string) {
    try {
      const file = await saveDocument(address, `${name || 'QZ'}_${Date.now()}.${extension}`, type);
      openingToast(`${name || 'File'} downloaded.`, 'View', file, 4000);
    } catch (error) {
      logError(error, { message: 'download asset' });
      if (error instanceof SavingRefused) makeAToast('Please grant necessary file permissions.');
      else showToast("Couldn't download the file due to some error. Please try again.", { duration: LONG_MS });
    }
  },
};
