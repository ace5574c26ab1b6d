import type { DownloadedFile } from '@/platform/downloadsFolder/types';

const isPdf = ({ name }: DownloadedFile) => name.length >= 3 && name.toLowerCase().endsWith('pdf');

/** File names contain the employee's PAN, the employer's TAN, or "Form 16". */
const NAME_PATTERNS = [/[a-z]{5}\d{4}[a-z]/i, /[a-z]{4}\d{5}[a-z]/i, /form\s*16/i];

/** The files that may be a Form 16, newest first. If no name looks like one, all PDFs. */
export function probableForm16s(files: readonly DownloadedFile[]): DownloadedFile[] {
  const pdfs = files.filter(isPdf).sort((one, other) => other.modifiedAt - one.modifiedAt);
  const probable = pdfs.filter(({ name }) => NAME_PATTERNS.some((sign) => sign.test(name)));
  return probable.length > 0 ? probable : pdfs;
}
