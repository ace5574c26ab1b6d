import { files } from '@/platform/files';

/** "password": it wants one, or another one than was given. "broken": no password would help. */
export type PdfState = 'opens' | 'password' | 'broken';

const isAboutPassword = (error: unknown) => error instanceof Error && /password/i.test(error.message);

/**
 * Tries on the device whether a picked PDF opens, so that nobody waits for an upload to hear of a wrong password. Fails
 * when the file can't be read at all. Whether its pages make sense is for the server to tell.
 */
export async function canOpenPdf({ uri }: { uri: string }, password = ''): Promise<PdfState> {
  // Large, and needed only once somebody has picked a file.
  const [bytes, { ParseSpeeds, PDFDocument }] = await Promise.all([files.read(uri), import('@cantoo/pdf-lib')]);
  // A file that is only protected against changes opens with an empty password, and with no other.
  for (const tried of new Set(['', password])) {
    try {
      await PDFDocument.load(bytes, { password: tried, parseSpeed: ParseSpeeds.Fast, updateMetadata: false });
      return 'opens';
    } catch (error) {
      if (!isAboutPassword(error)) return 'broken';
    }
  }
  return 'password';
}
