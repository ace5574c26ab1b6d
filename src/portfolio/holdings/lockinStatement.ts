import { EVENT_API_ERROR, EVENT_API_RESPONSE, EVENT_TEXT_CLICKED } from '@/names/events';
import { asFileName } from '@/platform/files/fileNames';
import { SavingRefused } from '@/platform/files/savingRefused';
import type { SavedFile } from '@/platform/files/types';
import { toast } from '@/platform/toast';
import { recordEvent, recordPress } from '@/services/analytics';
import { openDocument, saveDocument } from '@/services/savedDocuments';
import { settings } from '@/services/settings';

export interface LockinStatement {
  folioNumber: string;
  productId: string;
  fundName: string;
}

const SECONDS_SHOWN = 5000;
const LABEL = 'Download lockin details';
const twoDigits = (value: number) => String(value).padStart(2, '0');

/** "Lock-in report 05_03 9_7 ABC Fund.pdf" */
export function getLockinReportFileName(fundName: string): string {
  const now = new Date();
  const day = `${twoDigits(now.getDate())}_${twoDigits(now.getMonth() + 1)}`;
  return `Lock-in report ${day} ${now.getHours()}_${now.getMinutes()} ${asFileName(fundName)}.pdf`;
}

type Named = (text: string) => string;

function offerToOpen(file: SavedFile, named: Named): void {
  toast.show({
    text: named('Successfully downloaded your report(s). You can find them in your Downloads folder'),
    buttonText: 'Open',
    duration: SECONDS_SHOWN,
    async onClose(reason) {
      if (reason !== 'user') return;
      recordPress({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Open' } });
      if (!(await openDocument(file))) toast.show({ text: 'No app on this phone opens PDF files.' });
    },
  });
}

/**
 * Downloads the fund house's statement about locked units and tells the user the result. `named` adds fund and folio to
 * a message if the user is looking at something else.
 */
export async function downloadLockinStatement(statement: LockinStatement, named: Named): Promise<void> {
  const { folioNumber, productId, fundName } = statement;
  const query = `folioNumber=${encodeURIComponent(folioNumber)}&productId=${encodeURIComponent(productId)}`;
  const address = `${settings.TALLIX_BASE_URL}/save/api/generator/get-locked-units-statement/0?${query}`;
  try {
    offerToOpen(await saveDocument(address, getLockinReportFileName(fundName), 'application/pdf'), named);
    recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { label: LABEL, success: true } });
  } catch (error) {
    const isRefused = error instanceof SavingRefused;
    const text = isRefused
      ? 'Unable to download report. Please grant necessary file permissions.'
      : 'Could not download details.';
    toast.show({ text: named(text), duration: SECONDS_SHOWN });
    // The error message may contain the folio number, so it is not reported.
    const reason = isRefused ? 'permission' : 'download';
    recordEvent({ eventName: EVENT_API_ERROR, extraInfo: { label: LABEL, success: false, reason } });
  }
}
