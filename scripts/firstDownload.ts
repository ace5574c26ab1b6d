import { readFileSync } from 'node:fs';
import { OUTPUT } from './webBuild';

/** Each belongs to some screens only: importing one where the app starts makes everybody wait for it. */
const NOT_AT_START = [
  '@algolia/',
  '@cantoo/',
  'algoliasearch/',
  '@mdi/',
  'd3-scale/',
  'd3-shape/',
  'lottie-web/',
  'graphql/execution/',
];

/** Packages in the scripts that load before the first screen, though they must not be there. */
export function strayPackages(): string[] {
  const page = readFileSync(`${OUTPUT}/index.html`, 'utf8');
  const scripts = [...page.matchAll(/<script src="([^"]+)"/g)].map((match) => match[1]);
  const sources = scripts.flatMap((script) => {
    const map = JSON.parse(readFileSync(`${OUTPUT}${script}.map`, 'utf8')) as { sources: string[] };
    return map.sources;
  });
  if (sources.length === 0) throw new Error('The browser build says nothing of where its scripts come from.');
  return NOT_AT_START.filter((name) => sources.some((source) => source.includes(`node_modules/${name}`)));
}
