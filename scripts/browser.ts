import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';

function onThePath(name: string): string | undefined {
  const { status, stdout } = spawnSync('sh', ['-c', `command -v ${name}`], { encoding: 'utf8' });
  return status === 0 ? stdout.trim() : undefined;
}

/** A Chromium without windows, which needs a third less processor time than the full browser. */
const PACKAGE = 'chromium-headless-shell';

/** Finds the Chromium for tests: the one in CHROMIUM_PATH, an installed one, or one that it installs with apt. */
export function findBrowser(): string {
  const named = process.env.CHROMIUM_PATH;
  if (named) {
    if (!existsSync(named)) throw new Error(`CHROMIUM_PATH names no file: "${named}".`);
    return named;
  }
  const onPath = () => onThePath(PACKAGE) ?? onThePath('chromium');
  const found = onPath();
  if (found) return found;
  console.log('No Chromium found: installing the system package …');
  const commands = `apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq ${PACKAGE}`;
  spawnSync('sh', ['-c', commands], { stdio: ['ignore', 'ignore', 'inherit'] });
  const installed = onPath();
  if (!installed) throw new Error('Chromium could not be installed. Install one and name it in CHROMIUM_PATH.');
  return installed;
}

/** Launch options of all tools. Without hinting, letters have the same widths as on a phone. */
export const browserOptions = () => ({
  executablePath: findBrowser(),
  args: ['--no-sandbox', '--font-render-hinting=none'],
});
