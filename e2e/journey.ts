import { test as base, expect, type Locator, type Page, type Request } from '@playwright/test';
import type { Duration } from '../sandbox/clock';
import { APP_SETTINGS } from '../sandbox/device';
import type { Arranged, Arrangement, FundWish } from '../sandbox/domains/arranging';
import type { Fault } from '../sandbox/faults';
import { type SandboxProcess, startSandbox } from '../sandbox/process';
import type { ReceivedEvent, SentMessage } from '../sandbox/world';
import type { DeviceControl } from '../src/names/control';

type Asked = { times?: number };

/** What a journey may do beside tapping and typing. */
export class Journey {
  constructor(
    private readonly page: Page,
    readonly sandbox: SandboxProcess,
  ) {}

  /** Opens the app as a ready-made person of `sandbox/people.ts`, or as a visitor. */
  async start(person?: string): Promise<void> {
    if (person) await this.sandbox.ask('be', { person });
    await this.page.goto(this.sandbox.origin);
  }

  async open(route: string, params: object = {}): Promise<void> {
    await this.sandbox.ask('open', { route, params });
  }

  /**
   * Gives somebody investments, in any state, and answers with their ids:
   * `arrange('arjun', { afresh: true, holdings: [{ fund: 648, amount: 50_000 }] })`.
   */
  async arrange(person: string, wishes: Arrangement): Promise<Arranged> {
    return this.sandbox.ask('arrange', { person, ...wishes });
  }

  /** Changes a fund for everybody, before anything is arranged in it: `fund(648, { values: { 400: 100, 0: 112 } })`. */
  async fund(id: number, wishes: FundWish): Promise<void> {
    await this.sandbox.ask('fund', { id, ...wishes });
  }

  /** Somebody changes something on another device, which tells this one nothing: `elsewhere('asha', 'addBank(…) { success }')`. */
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

  /** What an outside service ("funnel", "crm" …) has received. */
  async received(service: string): Promise<ReceivedEvent[]> {
    return (await this.sandbox.read<ReceivedEvent[]>('received')).filter((event) => event.service === service);
  }

  /** Waits until the app reports this screen as the one on view; reports name screens by fixed words. */
  async sees(screen: string): Promise<void> {
    const shown = async () =>
      (await this.received('funnel'))
        .map(({ fields }) => String(fields.action))
        .filter((action) => action.startsWith('ScreenView_'))
        .at(-1);
    await expect.poll(shown).toBe(`ScreenView_${screen}`);
  }

  /** What the app keeps on the device, opened with the key that the browser holds for it. */
  async stored(): Promise<Record<string, string>> {
    return this.page.evaluate(async () => {
      const result = <T>(request: IDBRequest<T>) =>
        new Promise<T>((resolve, reject) => {
          request.onsuccess = () => resolve(request.result);
          request.onerror = () => reject(request.error);
        });
      const database = await result(indexedDB.open('vontra'));
      const read = (table: string) => result(database.transaction(table).objectStore(table).get('store'));
      const [key, sealed] = [await read('keys'), await read('values')];
      database.close();
      if (!sealed) return {};
      const text = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, key, sealed.data);
      return JSON.parse(new TextDecoder().decode(text));
    });
  }

  /** The next answers of an operation, or of a path that begins with "/", go wrong in this way. */
  async next(operation: string, fault: Fault & Asked): Promise<void> {
    await this.sandbox.ask('fault', { operation, ...fault });
  }

  /** The server carries out the next such request, and its answer waits; what this gives lets it go to the app. */
  async hold(operation: string): Promise<() => Promise<void>> {
    await this.next(operation, { kind: 'hold' });
    const isMeant = (request: Request) =>
      operation.startsWith('/')
        ? request.url().includes(operation)
        : new RegExp(`\\b${operation}\\b`).test(request.postData() ?? '');
    return async () => {
      await this.sandbox.ask('held', { operation });
      const answered = this.page.waitForResponse((response) => isMeant(response.request()));
      await this.sandbox.ask('release', { operation });
      await (await answered).finished();
    };
  }

  /** Changes the device under the running app. The app has heard of it once a request of its own comes back. */
  async device(change: Partial<DeviceControl>): Promise<void> {
    await this.sandbox.ask('device', change);
    await this.page.evaluate(() => fetch('/__control/now').then((answer) => answer.text()));
  }

  /** The phone lies aside for a while, with the app open; `meanwhile` lets something happen there. */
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

  /** Moves the sandbox's time and the browser's. */
  async advance(step: Duration): Promise<void> {
    const { now } = await this.sandbox.ask<{ now: string }>('advance', step);
    await this.page.clock.setSystemTime(now);
  }

  /**
   * What came of a lost request is looked up for most of a minute, which passes here as fast as the server answers:
   * until this is to be seen, or is so. `page.clock.install()` has to come before the press.
   */
  async advanceUntil(until: Locator | (() => boolean)): Promise<void> {
    const isSo = async () => (typeof until === 'function' ? until() : until.isVisible());
    await expect(async () => {
      if (await isSo()) return;
      await this.sandbox.ask('advance', { seconds: 5 });
      await this.page.clock.runFor(5000);
      await expect.poll(isSo, { timeout: 300 }).toBe(true);
    }).toPass({ intervals: [0] });
  }
}

/** Covered screens stay in the page; a journey means what is on view. */
function findOnlyVisible(page: Page): void {
  const { getByText, getByLabel, getByPlaceholder, getByTestId } = page;
  const visible = { visible: true };
  page.getByText = (...asked) => getByText.apply(page, asked).filter(visible);
  page.getByLabel = (...asked) => getByLabel.apply(page, asked).filter(visible);
  page.getByPlaceholder = (...asked) => getByPlaceholder.apply(page, asked).filter(visible);
  page.getByTestId = (...asked) => getByTestId.apply(page, asked).filter(visible);
}

/** The next request with this in its address or its body waits on its way to the server; what this gives lets it go. */
export async function delay(page: Page, part: string): Promise<() => void> {
  let letGo = () => {};
  const gate = new Promise<void>((go) => {
    letGo = go;
  });
  let isWaiting = false;
  await page.route('**', async (route) => {
    const request = route.request();
    if (isWaiting || !(request.url() + request.postData()).includes(part)) return route.fallback();
    isWaiting = true;
    await gate;
    return route.continue();
  });
  return letGo;
}

/** The prompt for a rating would come up in the middle of a journey: whoever wants it sets its `ratingConfig`. */
const NO_RATING_PROMPT = { app_settings: JSON.stringify({ ...APP_SETTINGS, ratingConfig: undefined }) };

export const test = base.extend<{ journey: Journey }, { sandbox: SandboxProcess }>({
  page: async ({ page }, use) => {
    findOnlyVisible(page);
    // The app puts its own step of the history back as it hears the button: a press before that would leave the site.
    const goBack = page.goBack.bind(page);
    page.goBack = async (options) => {
      const answer = await goBack(options);
      await page.evaluate(() => undefined).catch(() => undefined);
      return answer;
    };
    await use(page);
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
