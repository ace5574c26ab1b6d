import { files } from '@/platform/files';

/** "password": the file needs a password, or another one than given. "broken": it opens with no password at all. */
export type PdfState = 'opens' | 'password' | 'broken';

const isAboutPassword = (error: unknown) => error instanceof Error && /password/i.test(error.message);

/**
 * Checks on the device whether a picked PDF opens, so that the user learns of a wrong password before the upload.
 * Rejects if the file can't be read at all. The server checks the content.
 */
export async function canOpenPdf({ uri }: { uri: string }, password = ''): Promise<PdfState> {
  // The library is large and needed only after a file was picked.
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
