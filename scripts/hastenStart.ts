import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

/** The screen that most starts lead to, and the faces that `loadFonts` brings. */
const FIRST = [
  { file: /\/Main-\w+\.js$/, kind: 'as="script"' },
  { file: /\/Nunito_400Regular\.\w+\.ttf$/, kind: 'as="font" crossorigin' },
  { file: /\/Nunito_600SemiBold\.\w+\.ttf$/, kind: 'as="font" crossorigin' },
  { file: /\/Nunito_700Bold\.\w+\.ttf$/, kind: 'as="font" crossorigin' },
];

/** Asks for what the first words wait for together with the page, and not once its scripts have run. */
export function hastenStart(build: string): void {
  const files = readdirSync(build, { recursive: true, encoding: 'utf8' }).map((file) => `/${file}`);
  const links = FIRST.map(({ file, kind }) => {
    const address = files.find((name) => file.test(name));
    if (!address) throw new Error(`The browser build has no file like ${file} any more: what do the first words need?`);
    return `<link rel="preload" ${kind} href="${address}">`;
  });
  const page = readFileSync(`${build}/index.html`, 'utf8');
  writeFileSync(`${build}/index.html`, page.replace('</head>', `${links.join('')}</head>`));
}
