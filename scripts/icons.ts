/** `npm run icons`: copies the icons in use into the app, since importing the package would add 0.8 MB. */
import { readFileSync, writeFileSync } from 'node:fs';
import * as set from '@mdi/js';

const wanted = JSON.parse(readFileSync('src/ui/theme/icons.json', 'utf8')) as Record<string, string>;
const drawings = set as Record<string, string>;

const missing = Object.entries(wanted).filter(([, drawing]) => !drawings[drawing]);
if (missing.length > 0) {
  console.error(`No such drawing: ${missing.map(([name, drawing]) => `${drawing} (${name})`).join(', ')}`);
  process.exit(1);
}

const used = [...new Set(Object.values(wanted))].sort();
const target = 'src/ui/theme/icons.generated.ts';
// Separate constants, since the minifier shortens their names but not the keys of a record.
const text = `// Written by \`npm run icons\` from icons.json.
${used.map((drawing) => `const ${drawing} = '${drawings[drawing]}';`).join('\n')}

/** Drawing of each glyph name, in a box of 24. */
export const icons: Record<string, string> = {
${Object.entries(wanted)
  .map(([name, drawing]) => `  ${JSON.stringify(name)}: ${drawing},`)
  .join('\n')}
};
`;

if (process.argv.includes('--check')) {
  if (readFileSync(target, 'utf8') !== text) {
    console.error(`${target} is out of date: run npm run icons.`);
    process.exit(1);
  }
} else {
  writeFileSync(target, text);
}
