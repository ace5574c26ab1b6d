import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

/** The faces that `loadFonts` brings. The first screen's file depends on who starts: `index.ts` asks for it. */
const FACES = ['Nunito_400Regular', 'Nunito_600SemiBold', 'Nunito_700Bold'];

/** Asks for the fonts of the first words together with the page, and not once its scripts have run. */
export function hastenStart(build: string): void {
  const files = readdirSync(build, { recursive: true, encoding: 'utf8' }).map((file) => `/${file}`);
  const links = FACES.map((face) => {
    const address = files.find((file) => file.includes(`/${face}.`));
    if (!address) throw new Error(`The browser build has no font ${face} any more: what do the first words need?`);
    return `<link rel="preload" as="font" crossorigin href="${address}">`;
  });
  const page = readFileSync(`${build}/index.html`, 'utf8');
  writeFileSync(`${build}/index.html`, page.replace('</head>', `${links.join('')}</head>`));
}
