import type { DownloadedFile } from '@/platform/downloadsFolder/types';

const isPdf = ({ name }: DownloadedFile) => name.length >= 3 && name.toLowerCase().endsWith('pdf');

/** Employers name it by the PAN of the employee, by their own TAN, or by what it is. */
const SIGNS = [/[a-z]{5}\d{4}[a-z]/i, /[a-z]{4}\d{5}[a-z]/i, /form\s*16/i];

/** What may be a Form-16, the newest first; every PDF where none looks like one. */
export function probableForm16s(files: readonly DownloadedFile[]): DownloadedFile[] {
  const pdfs = files.filter(isPdf).sort((one, other) => other.modifiedAt - one.modifiedAt);
  const probable = pdfs.filter(({ name }) => SIGNS.some((sign) => sign.test(name)));
  return probable.length > 0 ? probable : pdfs;
}
