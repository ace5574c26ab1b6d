import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { readAndroidProject } from './androidProject';
import { answersOf, LINK_EVENT } from './answers';
import { bridge, unanswered } from './bridge';
import { Device, hostOf, type Network, SANDBOX_OF_PHONES } from './device';
import { Engine, type Value } from './engine';
import { isTextField, Keyboard } from './keyboard';
import { Lock } from './lock';
import { readNativeCode } from './nativeCode';
import { textOf, type ViewNode } from './viewNode';
import { Views } from './views';

const ANDROID_PROJECT = '.cache/android';
const NATIVE_CODE = readNativeCode();
/** Links that only the attribution service can resolve begin with this. */
const SERVICE_LINKS = `${SANDBOX_OF_PHONES}/links`;

const sleep = (time: number) => new Promise((done) => setTimeout(done, time));

/** Videos use this view, too, but without an address. */
const isWebPage = ({ name, props }: ViewNode) => name === 'RNCWebView' && Boolean(props.newSource?.uri);

/** The complete text or label, or a pattern for it. */
type Label = string | RegExp;

interface Options {
  /** The bundle of the Android build. */
  scripts: string;
  /** Address of the sandbox. */
  sandbox: string;
  device?: Device;
  /** Android restores the window of an app that it had ended, as it does from the list of recent apps. */
  isShownAgain?: boolean;
}

/** One run of the app, from its start until `close`. A test fails if `problems` has an entry at its end. */
export class Phone {
  readonly device: Device;
  readonly problems: string[] = [];
  readonly log: string[] = [];
  readonly lock = new Lock(() => this.appState === 'active');
  private readonly callable = new Map<string, () => Value>();
  private readonly engine: Engine;
  readonly views: Views;
  readonly network: Network;
  private readonly scripts: string;
  readonly keyboard: Keyboard;
  private readonly project = readAndroidProject(ANDROID_PROJECT);
  private readonly faces = new Set<string>();
  private appState: 'active' | 'background' = 'active';
  private isCheckoutOpen = false;
  /** Expo's picker for photos opens only from the window that it was registered for. */
  private hasPhotoPicker = true;
  /** Number of the app's current window. */
  private rootTag = 1;

  constructor({ scripts, sandbox, device = new Device(), isShownAgain = false }: Options) {
    this.device = device;
    this.scripts = scripts;
    if (isShownAgain && this.project.forgetsOldIntents) device.openBy({});
    const reportProblem = (text: string) => void this.problems.push(text);
    this.views = new Views(
      (task) => this.engine.later(task),
      (name, props) => {
        const fontFamily = props?.fontFamily;
        if (!fontFamily || this.faces.has(fontFamily) || !name.endsWith('Text')) return;
        reportProblem(`A text is drawn before its face ${fontFamily} is there, and keeps the system's.`);
      },
    );
    this.keyboard = new Keyboard(this.views, (event, payload) => this.emit(event, payload));
    this.engine = new Engine({
      RN$Bridgeless: true,
      RN$registerCallableModule: (name: string, make: () => Value) => void this.callable.set(name, make),
      // `console.error` arrives here too, as a non-fatal error.
      RN$handleException: (error: Value, isFatal: boolean) => {
        (isFatal ? this.problems : this.log).push(String(error?.stack ?? error));
        return true;
      },
      nativePerformanceNow: () => performance.now(),
      nativeLoggingHook: (text: string) => void this.log.push(text),
      __nativeComponentRegistry__hasComponent: () => true,
      nativeFabricUIManager: this.views.manager,
    });
    this.network = { sandbox, allowsHttp: this.project.allowsHttp, running: 0 };
    const host = hostOf(device, this.network, this.engine.carry);
    const { implemented, ...expo } = this.engine.run(readFileSync(join(__dirname, 'expoModules.js'), 'utf8'))(host);
    const answers = answersOf({
      device,
      network: this.network,
      project: this.project,
      views: this.views,
      faces: this.faces,
      appState: () => this.appState,
      lock: this.lock,
      openCheckout: this.openCheckout,
      hasPhotoPicker: () => this.hasPhotoPicker,
      engine: () => this.engine,
      emit: this.emit,
    });
    const modules = bridge(NATIVE_CODE, answers, this.engine, reportProblem, expo.NativeModule);
    const seeUncovered = (isExpo: boolean) =>
      new Proxy({}, { get: (_, name) => implemented[name] ?? modules.find(String(name), isExpo) });
    this.engine.global.nativeModuleProxy = seeUncovered(false);
    this.engine.global.expo = { ...expo, modules: seeUncovered(true) };
    this.engine.run(scripts, 'app.js');
    this.showWindow();
    if (device.tapped && !isShownAgain) this.tapNotification(device.tapped);
  }

  private showWindow(): void {
    const parameters = this.engine.carry({ rootTag: this.rootTag, initialProps: {}, fabric: true });
    this.engine.later(() => this.engine.global.RN$AppRegistry.runApplication('main', parameters));
  }

  private setAppState(appState: 'active' | 'background'): void {
    this.appState = appState;
    this.emit('appStateDidChange', { app_state: appState });
  }

  /** Android closes the window, and opens another a moment later, while the scripts keep running. */
  async replaceWindow(): Promise<void> {
    this.leave();
    this.engine.guard(() => this.engine.global.RN$stopSurface(this.rootTag), []);
    await sleep(300);
    this.hasPhotoPicker = this.project.reportsClosedWindows;
    this.rootTag += 10;
    this.showWindow();
    this.setAppState('active');
  }

  /** The user leaves by the back button, which closes a window that a link had opened. The next link opens another. */
  async backOutAndFollow(link: string): Promise<void> {
    this.device.openBy({ link });
    await this.replaceWindow();
  }

  /** Native code reports every tapped notification in a headless task, also the one that started the app. */
  tapNotification(notification: NonNullable<Device['tapped']>): void {
    const event = this.engine.carry({ type: 1, detail: { notification } });
    const start = () => this.engine.global.RN$AppRegistry.startHeadlessTask(1, 'app.notifee.notification-event', event);
    this.engine.later(start);
  }

  private readonly openCheckout = (options: Record<string, unknown>): void => {
    this.device.checkouts.push(options);
    this.isCheckoutOpen = true;
    this.setAppState('background');
  };

  /** The user presses the home button. */
  leave(): void {
    // With a checkout open, the app is in the background already.
    if (this.appState === 'active') this.setAppState('background');
  }

  /** The user taps the app's icon. */
  comeBack(): void {
    // The icon closes a checkout without any event in a `singleTask` app. In others the checkout stays in front.
    if (this.isCheckoutOpen && !this.project.isSingleTask) return;
    this.isCheckoutOpen = false;
    // Leaving the app closed its open lock prompt, but the app only learns of it on return.
    if (this.lock.state === 'up') this.lock.end(false);
    this.setAppState('active');
    this.emitLink();
  }

  leaveAndComeBack(): void {
    this.leave();
    this.comeBack();
  }

  /** A text message that was written for this app arrives. */
  receive(message: string): void {
    if (!this.device.awaitsMessage) return;
    this.device.awaitsMessage = false;
    this.emit('com.faizalshap.otpVerify:otpReceived', message);
  }

  private emitLink(): void {
    const { link } = this.device;
    const params = link?.startsWith(SERVICE_LINKS)
      ? { '+clicked_branch_link': true, '~referring_link': link, $deeplink_path: link.slice(SERVICE_LINKS.length) }
      : { '+clicked_branch_link': false, '+non_branch_link': link ?? undefined };
    this.emit(LINK_EVENT, { params, error: null, uri: null });
  }

  /** The navigation of the app, which can open any screen. */
  get navigation(): {
    push(route: string, params: object): void;
    popTop(): void;
    current(): { key: string } | undefined;
  } {
    const [, module] = /exports, "rootNavigation"[\s\S]*?\n *\},(\d+),\[/.exec(this.scripts)!;
    return this.engine.global.__r(Number(module)).rootNavigation;
  }

  /** Sends an event to the scripts, as native code does. */
  readonly emit = (event: string, payload: Value): void =>
    this.engine.guard(() => this.callable.get('RCTDeviceEventEmitter')?.().emit(event, this.engine.carry(payload)), []);

  /** All texts on the screen, a line for each, and the content of fields. */
  text(): string {
    return this.views
      .all()
      .filter((node) => node.name === 'RCTText' || isTextField(node))
      .map(textOf)
      .join('\n');
  }

  /** Waits until the screen shows this text, or a control or field with this label. */
  see(label: Label): Promise<ViewNode> {
    return this.waitFor(`"${label}"`, (node) => {
      const name = node.props.accessibilityLabel ?? node.props.testID ?? (node.name === 'RCTText' ? textOf(node) : '');
      return typeof label === 'string' ? name === label : label.test(name);
    });
  }

  private async waitFor(what: string, isIt: (node: ViewNode) => boolean): Promise<ViewNode> {
    for (let wait = 0; wait < 15_000; wait += 20) {
      // What was drawn last lies on top.
      const found = this.views.all().findLast(isIt);
      if (found) return found;
      await sleep(20);
    }
    throw new Error(
      `${what} is not on the screen:\n${this.text()}\n\n${this.problems.join('\n')}\nNever answered: ${[...unanswered].join(', ')}`,
    );
  }

  /** Like `see`, and reports a problem if the keyboard covers it. */
  private async reach(label: Label): Promise<ViewNode> {
    const node = await this.see(label);
    // A page makes room a moment after the keyboard has opened.
    if (this.keyboard.covers(node)) await sleep(100);
    if (this.project.isEdgeToEdge && this.keyboard.covers(node)) this.problems.push(`The keyboard covers "${label}".`);
    return node;
  }

  /** Starts a touch. The returned function ends it. */
  private async touch(label: Label): Promise<(how: 'topTouchEnd' | 'topTouchCancel') => Promise<void>> {
    const node = await this.reach(label);
    // Each view gets its own position, since two taps at the same position count as a double tap.
    const touch = { identifier: 0, pageX: 10, pageY: 100 * node.tag, locationX: 10, locationY: 10, target: node.tag };
    const event = () => {
      const now = { ...touch, timestamp: performance.now() };
      return this.engine.carry({ ...now, touches: [now], changedTouches: [now] });
    };
    this.views.emit(node, 'topTouchStart', event());
    return async (how) => {
      this.views.emit(node, how, { ...event(), touches: this.engine.carry([]) });
      if (how === 'topTouchEnd' && isTextField(node)) this.keyboard.open(node, true);
      await sleep(30);
    };
  }

  async tap(label: Label): Promise<void> {
    const leave = await this.touch(label);
    await sleep(30);
    await leave('topTouchEnd');
  }

  /** Tells how a control looks while it is touched. The touch is cancelled, so it does not count as a tap. */
  async press(label: Label): Promise<{ ripples: boolean; dims: boolean }> {
    const { tag } = await this.see(label);
    const leave = await this.touch(label);
    await sleep(150);
    const around = [...this.views.above(tag), this.views.find(tag)];
    // Only a ripple in the foreground counts. The control's own background would hide one behind it.
    const ripples = around.some((node) => node?.props.nativeForegroundAndroid);
    const dims = around.some((node) => node?.props.filter?.length > 0);
    await leave('topTouchCancel');
    return { ripples, dims };
  }

  /** Follows a link on the open web page. */
  async followInPage(address: string): Promise<void> {
    const page = await this.waitFor('A web page', isWebPage);
    this.views.emit(page, 'topShouldStartLoadWithRequest', { url: address, lockIdentifier: 1 });
    await sleep(30);
  }

  /** The open web page, or one at another address that it has led to, posts a text to the app. */
  async postFromPage(data: string, address?: string): Promise<void> {
    const page = await this.waitFor('A web page', isWebPage);
    this.views.emit(page, 'topMessage', { data, url: address ?? page.props.newSource.uri });
    await sleep(30);
  }

  /** Android ends the process of the open web page, as it may in the background. Only a new view loads it again. */
  async loseWebPage(): Promise<void> {
    const page = await this.waitFor('A web page', isWebPage);
    this.views.emit(page, 'topRenderProcessGone', { didCrash: false });
    await this.waitFor('A new web page', (node) => isWebPage(node) && node.tag !== page.tag);
  }

  /** Types at the end of a field. With `submit`, it then presses the keyboard's action button. */
  async type(label: Label, text: string, { submit = false } = {}): Promise<void> {
    this.keyboard.open(await this.see(label), true);
    await sleep(30);
    await this.reach(label);
    await this.keyboard.type(text);
    if (submit) this.keyboard.submit();
    await sleep(30);
  }

  close(): void {
    this.engine.stop();
  }
}
