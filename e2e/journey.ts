import { test as base, expect, type Locator, type Page, type Request } from '@playwright/test';
import { type Duration, moveDate } from '../sandbox/clock';
import { APP_SETTINGS } from '../sandbox/device';
import type { Arranged, Arrangement, FundWish } from '../sandbox/domains/arranging';
import type { Fault } from '../sandbox/faults';
import { type SandboxProcess, startSandbox } from '../sandbox/process';
import type { ReceivedEvent, SentMessage } from '../sandbox/world';
import { AHEAD } from '../scripts/fixedDay';
import type { DeviceControl } from '../src/names/control';

type Asked = { times?: number };

/** Whether it is a request of this operation, or of a path that begins with "/". */
export const isAbout = (request: Request, operation: string): boolean =>
  operation.startsWith('/')
    ? request.url().includes(operation)
    : new RegExp(`\\b${operation}\\b`).test(request.postData() ?? '');

/** What a journey can do besides tapping and typing. */
export class Journey {
  private lastScreenReport: Request | undefined;

  constructor(
    private readonly page: Page,
    readonly sandbox: SandboxProcess,
  ) {
    // Noted as the app sends them, since reports may overtake each other on their way to the sandbox.
    page.on('request', (request) => {
      if (request.url().includes('?action=ScreenView_')) this.lastScreenReport = request;
    });
  }

  /** Opens the app as a ready-made person of `sandbox/people.ts`, or as a visitor. */
  async start(person?: string): Promise<void> {
    if (person) await this.sandbox.ask('be', { person });
    await this.page.goto(this.sandbox.origin);
  }

  async open(route: string, params: object = {}): Promise<void> {
    await this.sandbox.ask('open', { route, params });
  }

  /**
   * Gives a person investments in any state, and returns their ids:
   * `arrange('arjun', { afresh: true, holdings: [{ fund: 648, amount: 50_000 }] })`.
   */
  async arrange(person: string, wishes: Arrangement): Promise<Arranged> {
    return this.sandbox.ask('arrange', { person, ...wishes });
  }

  /**
   * Changes a fund for everyone. Call it before anything is arranged in that fund:
   * `fund(648, { values: { 400: 100, 0: 112 } })`.
   */
  async fund(id: number, wishes: FundWish): Promise<void> {
    await this.sandbox.ask('fund', { id, ...wishes });
  }

  /**
   * Changes something on another device of this person, which the app is not told:
   * `onOtherDevice('asha', 'addBank(…) { success }')`.
   */
  async onOtherDevice(person: string, mutation: string): Promise<void> {
    await this.sandbox.ask('graphql', { person, query: `mutation { ${mutation} }` });
  }

  /** The newest code that was sent to this number. */
  async codeFor(phone: string): Promise<string> {
    return this.newest(phone, 'code');
  }

  /** The newest link that was mailed to this address. */
  async linkFor(email: string): Promise<string> {
    return this.newest(email, 'link');
  }

  private async newest(to: string, part: 'code' | 'link'): Promise<string> {
    let found: string | undefined;
    await expect
      .poll(async () => {
        const sent = await this.sandbox.read<SentMessage[]>('sent');
        found = sent.filter((message) => message.to === to && message[part]).at(-1)?.[part];
        return found;
      }, `a ${part} for ${to}`)
      .toBeTruthy();
    return found as string;
  }

  /** The events that an outside service ("funnel", "crm" …) has received. */
  async received(service: string): Promise<ReceivedEvent[]> {
    return (await this.sandbox.read<ReceivedEvent[]>('received')).filter((event) => event.service === service);
  }

  /** Waits until the app reports this screen as the visible one. These reports have fixed names for screens. */
  async sees(screen: string): Promise<void> {
    const shown = () => this.lastScreenReport && new URL(this.lastScreenReport.url()).searchParams.get('action');
    await expect.poll(shown).toBe(`ScreenView_${screen}`);
    // Callers go on to read what the sandbox has received.
    await this.lastScreenReport?.response();
  }

  /** The values that the app has stored on the device, or its "cache", decrypted with the key in the browser. */
  async stored(name: 'store' | 'cache' = 'store'): Promise<Record<string, string>> {
    return this.page.evaluate(async (name) => {
      const result = <T>(request: IDBRequest<T>) =>
        new Promise<T>((resolve, reject) => {
          request.onsuccess = () => resolve(request.result);
          request.onerror = () => reject(request.error);
        });
      const database = await result(indexedDB.open('vontra'));
      const read = (table: string, entry: string) => result(database.transaction(table).objectStore(table).get(entry));
      const [key, sealed] = [await read('keys', 'store'), await read('values', name)];
      database.close();
      if (!sealed) return {};
      const text = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, key, sealed.data);
      return JSON.parse(new TextDecoder().decode(text));
    }, name);
  }

  /** The paths of the files that the app has on the device. */
  async files(): Promise<string[]> {
    return this.page.evaluate(
      () =>
        new Promise<string[]>((resolve) => {
          const opening = indexedDB.open('vontra');
          opening.onsuccess = () => {
            const reading = opening.result.transaction('values').objectStore('values').getAllKeys();
            reading.onsuccess = () => resolve(reading.result.map(String));
            opening.result.close();
          };
        }),
    );
  }

  /** Makes the next answers of an operation, or of a path that begins with "/", fail, wait or get lost. */
  async next(operation: string, fault: Fault & Asked): Promise<void> {
    await this.sandbox.ask('fault', { operation, ...fault });
  }

  /**
   * The server carries out the next such request, but holds its answer back. Call the returned function to release it.
   */
  async hold(operation: string): Promise<() => Promise<void>> {
    await this.next(operation, { kind: 'hold' });
    return async () => {
      await this.sandbox.ask('held', { operation });
      const answered = this.page.waitForResponse((response) => isAbout(response.request(), operation));
      await this.sandbox.ask('release', { operation });
      await (await answered).finished();
    };
  }

  /** Changes the device while the app is running, such as `{ online: false }`. Returns once the app has noticed. */
  async device(change: Partial<DeviceControl>): Promise<void> {
    await this.sandbox.ask('device', change);
    await this.page.evaluate(() => fetch('/__control/now').then((answer) => answer.text()));
  }

  /** Puts the app in the background for a while. `meanwhile` runs before the user returns. */
  async inBackground(step: Duration, meanwhile?: () => Promise<unknown>): Promise<void> {
    const shows = (visibilityState: string) =>
      this.page.evaluate((value) => {
        Object.defineProperty(document, 'visibilityState', { value, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, visibilityState);
    await shows('hidden');
    await this.advance(step);
    await meanwhile?.();
    await shows('visible');
  }

  /** Moves the clocks of the sandbox and of the browser. */
  async advance(step: Duration): Promise<void> {
    const { now } = await this.sandbox.ask<{ now: string }>('advance', step);
    await this.page.clock.setSystemTime(now);
  }

  /**
   * Moves time until an element is visible or a condition holds. The app takes most of a minute to look for the outcome
   * of a lost request, which passes here as fast as the server answers. Call `page.clock.install()` before the press.
   */
  async advanceUntil(until: Locator | (() => boolean)): Promise<void> {
    const isSo = async () => (typeof until === 'function' ? until() : until.isVisible());
    await expect(async () => {
      if (await isSo()) return;
      // A toast lasts 4 seconds, and would come and go within a longer step.
      await this.sandbox.ask('advance', { seconds: 3 });
      await this.page.clock.runFor(3000);
      await expect.poll(isSo, { timeout: 300 }).toBe(true);
    }).toPass({ intervals: [0] });
  }
}

/** Covered screens stay in the page, so these methods only find visible elements. */
function findOnlyVisible(page: Page): void {
  const { getByText, getByLabel, getByPlaceholder, getByTestId } = page;
  const visible = { visible: true };
  page.getByText = (...asked) => getByText.apply(page, asked).filter(visible);
  page.getByLabel = (...asked) => getByLabel.apply(page, asked).filter(visible);
  page.getByPlaceholder = (...asked) => getByPlaceholder.apply(page, asked).filter(visible);
  page.getByTestId = (...asked) => getByTestId.apply(page, asked).filter(visible);
}

/**
 * Holds back the next request with this text in its address or body. Call the returned function to let it go to the
 * server.
 */
export async function delay(page: Page, part: string): Promise<() => void> {
  let release = () => {};
  const gate = new Promise<void>((go) => {
    release = go;
  });
  let isWaiting = false;
  await page.route('**', async (route) => {
    const request = route.request();
    if (isWaiting || !(request.url() + request.postData()).includes(part)) return route.fallback();
    isWaiting = true;
    await gate;
    return route.continue();
  });
  return release;
}

/**
 * From now on, the page's time only moves in steps. The clock can only stop at a later moment; if a busy machine reaches
 * that first, the clock stands nevertheless, and the second try succeeds.
 */
export const stopClock = (page: Page, millisecondsAhead = 200) =>
  expect(async () => page.clock.pauseAt((await page.evaluate(() => Date.now())) + millisecondsAhead)).toPass();

/** From now on, the values of all responses are replaced by what `changed` returns. */
export const changeAnswers = (page: Page, changed: (name: string, value: unknown) => unknown) =>
  page.route('**/graphql', async (asked) => {
    const answer = await asked.fetch();
    await asked.fulfill({ response: answer, json: JSON.parse(await answer.text(), changed) });
  });

/** From now on, the server answers null for all fields with these names. */
export const leaveOut = (page: Page, missing: readonly string[]) =>
  changeAnswers(page, (name, value) => (missing.includes(name) ? null : value));

/** The prompt for a rating would interrupt a journey. A journey that needs it sets a `ratingConfig`. */
const NO_RATING_PROMPT = { app_settings: JSON.stringify({ ...APP_SETTINGS, ratingConfig: undefined }) };

export const test = base.extend<{ journey: Journey }, { sandbox: SandboxProcess }>({
  page: async ({ page }, use) => {
    findOnlyVisible(page);
    await page.context().addInitScript(moveDate, AHEAD);
    // The app restores its own step in the history when it handles the button. A press before that would leave the
    // site.
    const goBack = page.goBack.bind(page);
    page.goBack = async (options) => {
      const answer = await goBack(options);
      await page.evaluate(() => undefined).catch(() => undefined);
      return answer;
    };
    await use(page);
    // A journey that passes on changed responses may end while one is on its way.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  },
  sandbox: [
    // biome-ignore lint/correctness/noEmptyPattern: the test runner reads the names of the fixtures from this pattern.
    async ({}, use) => {
      const sandbox = await startSandbox();
      await use(sandbox);
      await sandbox.stop();
    },
    { scope: 'worker' },
  ],
  journey: async ({ page, sandbox }, use) => {
    await sandbox.ask('reset');
    await sandbox.ask('device', { remoteConfig: NO_RATING_PROMPT });
    await use(new Journey(page, sandbox));
  },
});

export { expect };
