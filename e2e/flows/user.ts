import { errors, type Locator, type Page } from '@playwright/test';
import type { RouteName } from '../../src/names/routes';
import { expect, type Journey } from '../journey';
import { readLines } from '../lines';
import { endSession, signIn } from '../signIn';

export type PersonKey = 'nina' | 'vikram' | 'meera' | 'rohan' | 'farah' | 'arjun' | 'asha' | 'kabir';

/** A busy machine may take so long to open a screen. */
const LONG = 20_000;
/** And so long, as long as something still comes. */
const LONGEST = 60_000;
/** For what may not be there at all, once nothing is on its way any more. */
const SHORT = 1500;

/** Seconds until whatever loads has given up. */
const LONGEST_LOADING = 60;

const ROLES = ['button', 'menuitem', 'radio', 'tab', 'link', 'checkbox'] as const;

/** How one answers the question whether to leave, and how one leaves a page that says how something ended. */
const LEAVING = /^(yes|leave|discard|exit(?! load)|go back)\b/i;
const ENDING = /^(done|close|cancel|go back|go to|ok|okay|back)\b/i;

/** A screen that holds its user. */
export class Stuck extends Error {}

export async function succeeds(step: () => Promise<unknown>): Promise<boolean> {
  try {
    await step();
    return true;
  } catch (error) {
    if (error instanceof errors.TimeoutError) return false;
    throw error;
  }
}

/** Somebody in front of the app: what they press, type and read, and time, which passes for app and server alike. */
export class User {
  /** Every line that came on view, in order. */
  readonly lines: string[] = [];
  /** What was typed last, by the name of its field. */
  typed: { field: string; text: string } | undefined;
  private readonly openRequests = new Set<unknown>();
  private limit = LONG;
  /** Requests whose answers the server holds. */
  held = 0;

  constructor(
    readonly page: Page,
    readonly journey: Journey,
    readonly person: PersonKey,
  ) {
    const isApp = (request: { resourceType(): string; url(): string }) =>
      ['fetch', 'xhr', 'document'].includes(request.resourceType()) && !request.url().includes('/__control/');
    page.on('request', (request) => isApp(request) && this.openRequests.add(request));
    page.on('requestfinished', (request) => this.openRequests.delete(request));
    page.on('requestfailed', (request) => this.openRequests.delete(request));
  }

  async start(isVisitor = false): Promise<void> {
    this.page.setDefaultTimeout(LONG);
    await readLines(this.page, this.lines);
    await this.page.clock.install();
    await this.journey.start(isVisitor ? undefined : this.person);
    await this.waitForHome();
  }

  // What rows are written with.

  /** Opens a screen as a link does, and waits until it is there. */
  async open(route: RouteName, params: object = {}): Promise<void> {
    await this.journey.open(route, params);
    await this.waitForControl();
    await this.page.locator(`[data-testid^="screen ${route}-"]`).last().waitFor({ timeout: LONG });
    // One of the same name may have been there: now the right one is, and the other has moved out.
    await this.advance(1);
  }

  /** The app has heard of what it was told once a request of its own comes back. */
  private async waitForControl(): Promise<void> {
    await this.page.evaluate(() => fetch('/__control/now').then((answer) => answer.text()));
  }

  /** Whatever is pressed by this name, on top of what else has it. */
  control(name: string | RegExp): Locator {
    const by = { name, exact: true };
    const found = ROLES.map((role) => this.page.getByRole(role, by)).reduce((all, one) => all.or(one));
    return found
      .or(this.page.getByText(name, { exact: true }))
      .filter({ visible: true })
      .last();
  }

  /** Once a finger gets there. Another screen may slide over the first one that has the name, so it is looked up anew. */
  private async findReachable(find: () => Locator): Promise<Locator> {
    await this.repeatWhileLoading(async (limit) => {
      const until = Date.now() + limit;
      while (!(await succeeds(() => find().click({ trial: true, timeout: SHORT })))) {
        if (Date.now() >= until) throw new errors.TimeoutError(`Out of reach: ${find()}`);
      }
    });
    return find();
  }

  async press(name: string | RegExp): Promise<void> {
    await (await this.findReachable(() => this.control(name))).click();
  }

  /** Of several by one name, the one that stands with this text. */
  async pressBeside(text: string, name: string): Promise<void> {
    const beside = this.page.getByText(text, { exact: true }).last().locator('..');
    await beside.getByRole('button', { name, exact: true }).click({ timeout: this.limit });
  }

  /** Two taps before anything could be drawn in between. */
  async pressTwice(name: string): Promise<void> {
    await this.control(name).evaluate((button: HTMLElement) => {
      button.click();
      button.click();
    });
  }

  field(name: string): Locator {
    return this.page.getByRole('textbox', { name, exact: true }).filter({ visible: true }).last();
  }

  async type(field: string, text: string): Promise<void> {
    // A sheet that lies over the field keeps a finger off, but not `fill`.
    await (await this.findReachable(() => this.field(field))).fill(text);
    this.typed = { field, text };
  }

  /** Answers the file dialog that a press opens. */
  async pickFile(button: string, name: string, buffer: Buffer): Promise<void> {
    const dialog = this.page.waitForEvent('filechooser', { timeout: this.limit });
    // Where nothing can be pressed, that is what is told.
    dialog.catch(() => undefined);
    await this.press(button);
    const mimeType = name.endsWith('.png') ? 'image/png' : 'application/pdf';
    await (await dialog).setFiles({ name, mimeType, buffer });
  }

  /** The newest code that was sent to this number. A second time it is typed anew. */
  async typeCode(phone: string): Promise<void> {
    const field = this.page.getByTestId('otp-base-input').last();
    await this.repeatWhileLoading((timeout) => field.waitFor({ timeout }));
    const code = await this.journey.codeFor(phone);
    await field.fill('', { timeout: this.limit });
    await field.fill(code, { timeout: this.limit });
  }

  /** From now on, pays as soon as a checkout asks for it. */
  async payWhenAsked(): Promise<void> {
    await this.page.evaluate(() => {
      const pay = ({ target }: Event) => (target as HTMLIFrameElement).contentDocument?.getElementById('pay')?.click();
      const look = (changes: MutationRecord[]) => {
        for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
          if (node instanceof HTMLIFrameElement && node.title === 'Secure payment') node.addEventListener('load', pay);
        }
      };
      (window as unknown as { payer?: MutationObserver }).payer ??= new MutationObserver(look);
      (window as unknown as { payer: MutationObserver }).payer.observe(document.body, { childList: true });
    });
  }

  async sees(text: string | RegExp): Promise<void> {
    await this.repeatWhileLoading((timeout) => this.page.getByText(text).last().waitFor({ timeout }));
  }

  // What the driver does beside.

  /** On a busy machine a screen takes its time: only where nothing more comes on view has a wait been long enough. */
  private async repeatWhileLoading(step: (timeout: number) => Promise<void>): Promise<void> {
    const end = Date.now() + LONGEST;
    for (;;) {
      const seen = this.lines.length;
      try {
        return await step(this.limit);
      } catch (error) {
        const isComing = this.lines.length > seen || this.openRequests.size > this.held;
        if (!(error instanceof errors.TimeoutError) || !isComing || Date.now() > end) throw error;
      }
    }
  }

  /** Whether the step could be taken: the app may hold it back for good reasons. */
  async tries(step: () => Promise<unknown>): Promise<boolean> {
    this.limit = SHORT;
    try {
      // What was still on its way may bring it.
      if (await succeeds(step)) return true;
      await this.waitForRequests();
      return await succeeds(step);
    } finally {
      this.limit = LONG;
    }
  }

  home(): Locator {
    return this.page.getByRole('tab', { name: 'Home' }).filter({ visible: true });
  }

  /** What leads past the first steps: visitors have them, and whoever has proved no phone number. */
  private skip(): Locator {
    return this.page.getByRole('button', { name: /^Skip( now)?$/ }).filter({ visible: true });
  }

  /** After a start: Home is there. */
  async waitForHome(): Promise<void> {
    await this.home().or(this.skip()).first().waitFor();
    if (!(await this.home().isVisible())) await this.skip().click();
    await this.home().waitFor();
  }

  /** The open screens by route and key, the one on view last. */
  screens(): Promise<string[]> {
    return this.page
      .locator('[data-testid^="screen "]')
      .evaluateAll((all) => all.map((screen) => screen.getAttribute('data-testid')!.slice('screen '.length)));
  }

  async screen(): Promise<string> {
    return (await this.screens()).at(-1) ?? '';
  }

  async goBack(): Promise<void> {
    await this.page.goBack();
  }

  /** Whether a step brings anything else on view: a question that is being answered holds still. */
  async changesScreen(step: () => Promise<void>): Promise<boolean> {
    const before = await this.snapshot();
    await step();
    return (
      expect
        .poll(async () => (await this.snapshot()) !== before, { timeout: SHORT, intervals: [20, 50] })
        .toBe(true)
        .then(() => true)
        .catch(() => this.waitForRequests())
        // On a busy machine the step may have been drawn only now.
        .then(async () => (await this.snapshot()) !== before)
    );
  }

  /** Something on view still turns; what lies below the fold may load when it is scrolled to, and a sheet covers the rest. */
  isLoading(): Promise<boolean> {
    return this.page.getByLabel('Loading').evaluateAll((all) =>
      all.some((waiting) => {
        const { top, left, width, height } = waiting.getBoundingClientRect();
        const above = document.elementFromPoint(left + width / 2, top + height / 2);
        const isCovered = above !== null && !above.contains(waiting) && !waiting.contains(above);
        return height > 0 && top < window.innerHeight && !isCovered;
      }),
    );
  }

  /** Everything that is on its way has come, or has been given up. */
  async waitForLoading(): Promise<void> {
    for (let passed = 0; passed < LONGEST_LOADING; passed += 1) {
      await this.waitForRequests();
      await this.advance(1);
      await this.waitForRequests();
      if (!(await this.isLoading())) return;
    }
  }

  /** A wait may hold its user for as long as it says, a minute at most. */
  private async loadingEnds(): Promise<boolean> {
    if (!(await this.isLoading())) return false;
    await this.waitForLoading();
    return !(await this.isLoading());
  }

  /** Whether this stands on the screen. */
  async shows(text: string | RegExp): Promise<boolean> {
    return (await this.page.getByText(text, { exact: true }).count()) > 0;
  }

  /** The same for what ought to stand there: between two requests nothing tells that more will come. */
  willShow(text: string | RegExp): Promise<boolean> {
    const found = this.page.getByText(text, { exact: true }).first();
    return succeeds(() => found.waitFor({ state: 'attached', timeout: SHORT }));
  }

  /** The beginning of what stands on the screen, for whoever reads what broke. */
  async summary(): Promise<string> {
    return (await this.visibleText()).replace(/\s+/g, ' ').trim().slice(0, 120);
  }

  /** The open screens and what stands there: the same as long as nothing has come or gone. */
  async snapshot(): Promise<string> {
    return (await this.screens()).join() + (await this.visibleText());
  }

  /** What stands on the screen. */
  visibleText(): Promise<string> {
    return this.page.locator('body').innerText();
  }

  /** Back to Home, whatever is open; throws what can't be left. */
  async goHome(): Promise<void> {
    for (let presses = 0; presses < 15; presses += 1) {
      const screens = await this.screens();
      if (screens.length <= 1) {
        // The screen above may be gone before this one is drawn; a sheet over it stays.
        await succeeds(() => this.home().or(this.skip()).first().waitFor({ timeout: SHORT }));
        if (await this.home().isVisible()) return;
        // Back would close the app.
        if (await this.skip().isVisible()) return this.waitForHome();
      }
      const hasLeft = await this.changesScreen(() => this.goBack());
      // The screen that was left has moved out.
      await this.advance(1);
      // A question that comes up asks whether to leave; a button at the end of a form would send it.
      const isForm = (await this.page.getByRole('textbox').filter({ visible: true }).count()) > 0;
      const question = this.page.getByRole('dialog').filter({ visible: true });
      const within = (place: Pick<Page, 'getByRole'>) =>
        place.getByRole('button', { name: hasLeft ? LEAVING : ENDING, disabled: false }).filter({ visible: true });
      // Of two sheets one counts as the dialog, and the other may lie on top.
      const way = hasLeft || (await within(question).count()) > 0 ? within(question) : within(this.page);
      // A sheet that holds its user keeps them off what lies below.
      const isAnswered =
        (hasLeft || !isForm) && (await way.count()) > 0 && (await succeeds(() => way.last().click({ timeout: SHORT })));
      if (!isAnswered && !hasLeft && !(await this.loadingEnds())) {
        throw new Stuck(`${await this.screen()} can't be left: "${await this.summary()}"`);
      }
    }
    throw new Stuck(`Home is out of reach from ${await this.screen()}: "${await this.summary()}"`);
  }

  /** The session ends, and somebody else signs in. */
  async switchUser(): Promise<PersonKey> {
    const next = this.person === 'vikram' ? 'arjun' : 'vikram';
    await endSession(this.page, this.journey, this.person);
    await signIn(this.page, next);
    return next;
  }

  async goOffline(): Promise<void> {
    await this.page.route(
      ({ pathname }) => !pathname.startsWith('/__control/'),
      (route) => route.abort(),
    );
    await this.journey.device({ online: false });
  }

  async goOnline(): Promise<void> {
    await this.page.unrouteAll();
    await this.journey.device({ online: true });
  }

  /** Every request is answered, but for those that the server holds. */
  async waitForRequests(): Promise<void> {
    await expect
      .poll(() => this.openRequests.size, { timeout: 15_000, intervals: [5, 10, 20, 50] })
      .toBeLessThanOrEqual(this.held);
    await this.recordLines();
  }

  /** Takes note of what stands there now. */
  private recordLines(): Promise<void> {
    return this.page.evaluate(() => (window as unknown as { look: () => void }).look());
  }

  /** Time passes, for the page as for the server. */
  async advance(seconds: number): Promise<void> {
    await this.journey.sandbox.ask('advance', { seconds });
    await this.page.clock.runFor(seconds * 1000);
    await this.recordLines();
  }
}
