import { readdirSync, readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { OUTPUT } from './webBuild';

/** Packages that only some screens need. Importing one where the app starts would slow down every start. */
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

/** Signed-in users also wait for the file of this screen. */
const FIRST_SCREEN = /^Main-.*\.js$/;
/** Compressed kilobytes. An empty app needs about 100, and 350 with the app's libraries. */
const LIMIT = 500;

function scriptsAtStart(): string[] {
  const page = readFileSync(`${OUTPUT}/index.html`, 'utf8');
  return [...page.matchAll(/<script src="([^"]+)"/g)].map((match) => match[1]!);
}

function misplacedPackages(scripts: string[]): string[] {
  const sources = scripts.flatMap((script) => {
    const map = JSON.parse(readFileSync(`${OUTPUT}${script}.map`, 'utf8')) as { sources: string[] };
    return map.sources;
  });
  if (sources.length === 0) throw new Error('The browser build says nothing of where its scripts come from.');
  return NOT_AT_START.filter((name) => sources.some((source) => source.includes(`node_modules/${name}`)));
}

function kilobytesAtStart(scripts: string[]): number {
  const folder = '/_expo/static/js/web';
  const first = readdirSync(`${OUTPUT}${folder}`).find((file) => FIRST_SCREEN.test(file));
  if (!first) throw new Error('The first screen has no file of its own any more.');
  const size = (file: string) => gzipSync(readFileSync(`${OUTPUT}${file}`)).length / 1000;
  return [...scripts, `${folder}/${first}`].reduce((sum, file) => sum + size(file), 0);
}

/** Checks the scripts that load before the first screen: their size, and packages that do not belong there. */
export function firstDownloadProblems(): string[] {
  const scripts = scriptsAtStart();
  const misplaced = misplacedPackages(scripts);
  const size = Math.round(kilobytesAtStart(scripts));
  return [
    ...(misplaced.length > 0 ? [`These must load with the screens that need them: ${misplaced.join(', ')}`] : []),
    ...(size > LIMIT ? [`The first screen waits for ${size} kB of scripts; ${LIMIT} is the limit.`] : []),
  ];
}
