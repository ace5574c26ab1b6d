import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

/** The fonts that `loadFonts` loads. `index.ts` preloads the first screen's file, since that depends on the user. */
const FACES = ['Nunito_400Regular', 'Nunito_600SemiBold', 'Nunito_700Bold'];

/** Makes the page request its fonts at once, not only when its scripts run. */
export function preloadFonts(build: string): void {
  const files = readdirSync(build, { recursive: true, encoding: 'utf8' }).map((file) => `/${file}`);
  const links = FACES.map((face) => {
    const address = files.find((file) => file.includes(`/${face}.`));
    if (!address) throw new Error(`The browser build has no font ${face} any more: what do the first words need?`);
    return `<link rel="preload" as="font" crossorigin href="${address}">`;
  });
  const page = readFileSync(`${build}/index.html`, 'utf8');
  writeFileSync(`${build}/index.html`, page.replace('</head>', `${links.join('')}</head>`));
}
