/** "2122" is the financial year 2021-22. */
export const yearLabel = (year: string): string => `20${year.slice(0, 2)}-${year.slice(2)}`;

/** The years that the server lists as "FY2122", newest first. */
export const yearsOf = (codes: readonly (string | null)[] | null | undefined): string[] =>
  (codes ?? [])
    .filter((code): code is string => /^FY\d{4}$/.test(code ?? ''))
    .map((code) => code.slice(2))
    .reverse();

const FOLDER = 'TallixInvestmentProof/';

/** The proofs in an archive, by file name. Other files are not unpacked. */
export async function unpackProofs(archive: Uint8Array): Promise<[name: string, content: Uint8Array][]> {
  const { unzipSync } = await import('fflate');
  const isProof = (path: string) => /^[^/\\]+\.pdf$/.test(path.slice(FOLDER.length)) && path.startsWith(FOLDER);
  const found = unzipSync(archive, { filter: ({ name }) => isProof(name) });
  return Object.entries(found).map(([path, content]) => [path.slice(FOLDER.length), content]);
}
