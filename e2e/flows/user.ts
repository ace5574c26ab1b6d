import { errors, type Locator, type Page, type Route } from '@playwright/test';
import type { RouteName } from '../../src/names/routes';
import { expect, isAbout, type Journey } from '../journey';
import { readLines } from '../lines';
import { endSession, signIn } from '../signIn';

export type PersonKey = 'nina' | 'vikram' | 'meera' | 'rohan' | 'farah' | 'arjun' | 'asha' | 'kabir';

/** The time that a busy machine may take to open a screen. */
const LONG = 20_000;
/** The limit while something is still loading. */
const LONGEST = 60_000;
/** For what may not be there at all, once nothing is loading any more. */
const SHORT = 1500;

/** Seconds after which every loading has ended or failed. */
const LONGEST_LOADING = 60;

const ROLES = ['button', 'menuitem', 'radio', 'tab', 'link', 'checkbox'] as const;

/** Buttons that answer the question whether to leave, and buttons that close a page with an outcome. */
const LEAVING = /^(yes|leave|discard|exit(?! load)|go back)\b/i;
const ENDING = /^(done|close|cancel|go back|go to|ok|okay|back)\b/i;

/** The user can't leave a screen. */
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

/** The user of the app: presses, types and reads, and moves the time of app and server. */
export class User {
  /** Every line that has appeared, in order. */
  readonly lines: string[] = [];
  /** The last input, with the name of its field. */
  typed: { field: string; text: string } | undefined;
  private readonly openRequests = new Set<unknown>();
  private limit = LONG;
  /** The number of requests whose answers the server holds back. */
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

  // Methods for the rows of flows.

  /** Opens a screen as a link does, and waits for it. */
  async open(route: RouteName, params: object = {}): Promise<void> {
    await this.journey.open(route, params);
    await this.waitForControl();
    await this.page.locator(`[data-testid^="screen ${route}-"]`).last().waitFor({ timeout: LONG });
    // A screen of the same route may have been open, so wait until the transition has ended.
    await this.advance(1);
  }

  /** The app has received the control messages once a request of its own comes back. */
  private async waitForControl(): Promise<void> {
    await this.page.evaluate(() => fetch('/__control/now').then((answer) => answer.text()));
  }

  /** The topmost element with this name that can be pressed. */
  control(name: string | RegExp): Locator {
    const by = { name, exact: true };
    const found = ROLES.map((role) => this.page.getByRole(role, by)).reduce((all, one) => all.or(one));
    return found
      .or(this.page.getByText(name, { exact: true }))
      .filter({ visible: true })
      .last();
  }

  /** Waits until an element can be pressed. Another screen may slide over the first match, so it is looked up again. */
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
    await (await this.findReachable(() => this.control(name))).click({ timeout: this.limit });
  }

  /** Of several buttons with the same name, presses the one next to this text. */
  async pressBeside(text: string, name: string): Promise<void> {
    const beside = this.page.getByText(text, { exact: true }).last().locator('..');
    await beside.getByRole('button', { name, exact: true }).click({ timeout: this.limit });
  }

  /** Two presses before anything can be rendered in between. */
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
    // `fill` also works below a sheet, where a user can't tap the field.
    await (await this.findReachable(() => this.field(field))).fill(text);
    this.typed = { field, text };
  }

  /** Picks a file in the dialog that a press opens. */
  async pickFile(button: string, name: string, buffer: Buffer): Promise<void> {
    const dialog = this.page.waitForEvent('filechooser', { timeout: this.limit });
    // If nothing can be pressed, report that, not the missing dialog.
    dialog.catch(() => undefined);
    await this.press(button);
    const mimeType = name.endsWith('.png') ? 'image/png' : 'application/pdf';
    await (await dialog).setFiles({ name, mimeType, buffer });
  }

  /** Types the newest code that was sent to this number. A second time, the field has to be cleared first. */
  async typeCode(phone: string): Promise<void> {
    const field = this.page.getByTestId('otp-base-input').last();
    await this.repeatWhileLoading((timeout) => field.waitFor({ timeout }));
    const code = await this.journey.codeFor(phone);
    await field.fill('', { timeout: this.limit });
    await field.fill(code, { timeout: this.limit });
  }

  /** From now on, pays as soon as a checkout opens. */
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

  /** Waits until a checkout that has opened is paid. On a busy machine its page loads slowly. */
  async waitForCheckout(): Promise<void> {
    await this.waitForRequests();
    // It opens a moment after the last response.
    await this.advance(1);
    await expect(this.page.getByTitle('Secure payment')).toHaveCount(0, { timeout: LONGEST });
  }

  async sees(text: string | RegExp): Promise<void> {
    await this.repeatWhileLoading((timeout) => this.page.getByText(text).last().waitFor({ timeout }));
  }

  // Methods for playing and judging.

  /** A busy machine takes its time over a screen: repeats the step as long as something is still loading. */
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

  /** Whether the step was possible. The app may prevent it for good reasons. */
  async tries(step: () => Promise<unknown>): Promise<boolean> {
    this.limit = SHORT;
    try {
      // A pending request may make it possible.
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

  /** The button that skips the first steps, for visitors and for users without a verified number. */
  private skip(): Locator {
    return this.page.getByRole('button', { name: /^Skip( now)?$/ }).filter({ visible: true });
  }

  /** Waits for Home after a start. */
  async waitForHome(): Promise<void> {
    await this.home().or(this.skip()).first().waitFor();
    if (!(await this.home().isVisible())) await this.skip().click();
    await this.home().waitFor();
  }

  /** The open screens by route and key, the visible one last. */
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

  /** Whether a step changes what is visible. A question that is being answered does not close. */
  async changesScreen(step: () => Promise<void>): Promise<boolean> {
    const before = await this.snapshot();
    await step();
    return (
      expect
        .poll(async () => (await this.snapshot()) !== before, { timeout: SHORT, intervals: [20, 50] })
        .toBe(true)
        .then(() => true)
        .catch(() => this.waitForRequests())
        // A busy machine may only have rendered the step by now.
        .then(async () => (await this.snapshot()) !== before)
    );
  }

  /**
   * Whether something visible is loading. What is further down may only load when it is scrolled to, and a sheet covers
   * the rest.
   */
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

  /** Waits until everything has loaded or failed. */
  async waitForLoading(): Promise<void> {
    for (let passed = 0; passed < LONGEST_LOADING; passed += 1) {
      await this.waitForRequests();
      await this.advance(1);
      await this.waitForRequests();
      if (!(await this.isLoading())) return;
    }
  }

  /** A loading page may hold the user for a minute at most. */
  private async loadingEnds(): Promise<boolean> {
    if (!(await this.isLoading())) return false;
    await this.waitForLoading();
    return !(await this.isLoading());
  }

  /** Whether the screen has this text. */
  async shows(text: string | RegExp): Promise<boolean> {
    return (await this.page.getByText(text, { exact: true }).count()) > 0;
  }

  /** The same for a text that should be there: between two requests nothing says that more will load. */
  willShow(text: string | RegExp): Promise<boolean> {
    const found = this.page.getByText(text, { exact: true }).first();
    return succeeds(() => found.waitFor({ state: 'attached', timeout: SHORT }));
  }

  /** The beginning of the visible text, for messages. */
  async summary(): Promise<string> {
    return (await this.visibleText()).replace(/\s+/g, ' ').trim().slice(0, 120);
  }

  /** The open screens and the visible text, to notice changes. */
  async snapshot(): Promise<string> {
    return (await this.screens()).join() + (await this.visibleText());
  }

  /** The visible text. */
  visibleText(): Promise<string> {
    return this.page.locator('body').innerText();
  }

  /** Goes back to Home from any screen. Throws if a screen can't be left. */
  async goHome(): Promise<void> {
    for (let presses = 0; presses < 15; presses += 1) {
      const screens = await this.screens();
      if (screens.length <= 1) {
        // The screen above may close before this one is rendered; a sheet over it stays.
        await succeeds(() => this.home().or(this.skip()).first().waitFor({ timeout: SHORT }));
        if (await this.home().isVisible()) return;
        // Going back would close the app.
        if (await this.skip().isVisible()) return this.waitForHome();
      }
      const hasLeft = await this.changesScreen(() => this.goBack());
      // Wait until the transition has ended.
      await this.advance(1);
      // A question that has opened asks whether to leave. A button at the end of a form would send the form.
      const isForm = (await this.page.getByRole('textbox').filter({ visible: true }).count()) > 0;
      const question = this.page.getByRole('dialog').filter({ visible: true });
      const within = (place: Pick<Page, 'getByRole'>) =>
        place.getByRole('button', { name: hasLeft ? LEAVING : ENDING, disabled: false }).filter({ visible: true });
      // Of two sheets only one counts as the dialog, and the other one may be on top.
      const way = hasLeft || (await within(question).count()) > 0 ? within(question) : within(this.page);
      // A sheet that can't be closed also covers the buttons below it.
      const isAnswered =
        (hasLeft || !isForm) && (await way.count()) > 0 && (await succeeds(() => way.last().click({ timeout: SHORT })));
      if (!isAnswered && !hasLeft && !(await this.loadingEnds())) {
        throw new Stuck(`${await this.screen()} can't be left: "${await this.summary()}"`);
      }
    }
    throw new Stuck(`Home is out of reach from ${await this.screen()}: "${await this.summary()}"`);
  }

  /** The session ends, and another user signs in. */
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

  /**
   * Nothing comes through any more, though the phone still reports a connection. With `last`, the line dies during that
   * request: the server carries it out, and all later ones fail at once. Without it, they wait in vain. Returns the
   * function that mends the line.
   */
  async loseLine(last?: string): Promise<() => Promise<void>> {
    let isDead = !last;
    let mend = () => {};
    const mended = new Promise<void>((resolve) => {
      mend = resolve;
    });
    if (last) await this.journey.next(last, { kind: 'lose' });
    else this.held = Number.POSITIVE_INFINITY;
    const isOfApp = ({ pathname }: URL) => !pathname.startsWith('/__control/');
    const answer = async (route: Route) => {
      // On a phone, the app's own files are there.
      if (!['fetch', 'xhr', 'document'].includes(route.request().resourceType())) return route.fallback();
      if (isDead) {
        if (!last) await mended;
        // The app may have given up by itself.
        return route.abort().catch(() => undefined);
      }
      isDead = isAbout(route.request(), last!);
      return route.fallback();
    };
    await this.page.route(isOfApp, answer);
    return async () => {
      mend();
      this.held = 0;
      await this.page.unroute(isOfApp, answer);
    };
  }

  /** Waits until every request is answered, except for those that the server holds. */
  async waitForRequests(): Promise<void> {
    await expect
      .poll(() => this.openRequests.size, { timeout: 15_000, intervals: [5, 10, 20, 50] })
      .toBeLessThanOrEqual(this.held);
    await this.recordLines();
  }

  /** Records the lines that are visible now. */
  private recordLines(): Promise<void> {
    return this.page.evaluate(() => (window as unknown as { look: () => void }).look());
  }

  /** Moves the time of the page and the server. */
  async advance(seconds: number): Promise<void> {
    await this.journey.sandbox.ask('advance', { seconds });
    await this.page.clock.runFor(seconds * 1000);
    await this.recordLines();
  }
}
