import { readdirSync, readFileSync } from 'node:fs';

/** Text of every file that `npm run codegen` writes. */
export function generatedFiles(): Map<string, string> {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
    /\.generated\.\w+$/.test(file),
  );
  return new Map(files.map((file) => [`src/${file}`, readFileSync(`src/${file}`, 'utf8')]));
}
