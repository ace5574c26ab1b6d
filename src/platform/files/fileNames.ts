/**
 * Characters that some phones or memory cards do not allow in a file name, or that Android rejects in a file's address.
 */
const REFUSED = /[\\/:*?"<>|[\]^\p{Cc}]+/gu;

/** A valid file name from any text, such as the name of a fund. */
export const asFileName = (text: string): string => text.replace(REFUSED, '-').trim();

/** The last part of a file name from outside the app, so that the file cannot be written outside its folder. */
export function lastPart(name: string): string {
  const part = asFileName(name.split(/[\\/]/).pop() ?? '');
  return part === '' || part === '.' || part === '..' ? 'download' : part;
}

/** "report.pdf", then "report (1).pdf" and so on until a name is free. */
export function freeName(name: string, isTaken: (name: string) => boolean): string {
  const dot = name.lastIndexOf('.');
  const [stem, extension] = dot > 0 ? [name.slice(0, dot), name.slice(dot)] : [name, ''];
  let free = name;
  for (let count = 1; isTaken(free); count += 1) free = `${stem} (${count})${extension}`;
  return free;
}
