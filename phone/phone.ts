import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { readAndroidProject } from './androidProject';
import { answersOf, LINK_EVENT } from './answers';
import { bridge, unanswered } from './bridge';
import { Device, hostOf } from './device';
import { Engine, type Value } from './engine';
import { Keyboard } from './keyboard';
import { Lock } from './lock';
import { readNativeCode } from './nativeCode';
import { type ViewNode, Views } from './views';

const ANDROID_PROJECT = '.cache/android';

const TEXT_FIELDS = ['AndroidTextInput', 'RCTSinglelineTextInputView'];

const sleep = (time: number) => new Promise((done) => setTimeout(done, time));

function words({ props, children }: ViewNode): string {
  return props.text ?? children.map(words).join('');
}

/** Videos play in such a view as well, but have no address of their own. */
const isWebPage = ({ name, props }: ViewNode) => name === 'RNCWebView' && Boolean(props.newSource?.uri);

/** A whole text or label, or how it looks. */
type Label = string | RegExp;

interface Options {
  /** The scripts as they go into the Android app. */
  scripts: string;
  /** Address of the sandbox. */
  sandbox: string;
  device?: Device;
  /** Android had ended the app and shows its window again, as it does from the list of recent apps. */
  isShownAgain?: boolean;
}

/** The app as it runs on a phone, from its start to its end. What it asks of native code that is not there is a complaint. */
export class Phone {
  readonly device: Device;
  readonly complaints: string[] = [];
  readonly log: string[] = [];
  readonly lock = new Lock(() => this.appState === 'active');
  private readonly callable = new Map<string, () => Value>();
  private readonly engine: Engine;
  private readonly views: Views;
  private readonly keyboard: Keyboard;
  private readonly project = readAndroidProject(ANDROID_PROJECT);
  private readonly faces = new Set<string>();
  private appState: 'active' | 'background' = 'active';
  private isCheckoutOpen = false;
  /** The app's window; each has a number of its own. */
  private rootTag = 1;
  private keystrokes = 0;

  constructor({ scripts, sandbox, device = new Device(), isShownAgain = false }: Options) {
    this.device = device;
    if (isShownAgain && this.project.forgetsOldIntents) device.openBy({});
    const complain = (text: string) => void this.complaints.push(text);
    this.views = new Views(
      (task) => this.engine.later(task),
      (name, props) => {
        const fontFamily = props?.fontFamily;
        if (!fontFamily || this.faces.has(fontFamily) || !name.endsWith('Text')) return;
        complain(`A text is drawn before its face ${fontFamily} is there, and keeps the system's.`);
      },
    );
    this.keyboard = new Keyboard(this.views, (event, payload) => this.emit(event, payload));
    this.engine = new Engine({
      RN$Bridgeless: true,
      RN$registerCallableModule: (name: string, make: () => Value) => void this.callable.set(name, make),
      // What is only written to the console as an error comes here too, as no fatal one.
      RN$handleException: (error: Value, isFatal: boolean) => {
        (isFatal ? this.complaints : this.log).push(String(error?.stack ?? error));
        return true;
      },
      nativePerformanceNow: () => performance.now(),
      nativeLoggingHook: (text: string) => void this.log.push(text),
      __nativeComponentRegistry__hasComponent: () => true,
      nativeFabricUIManager: this.views.manager,
    });
    const network = { sandbox, allowsHttp: this.project.allowsHttp };
    const host = hostOf(device, network, this.engine.carry);
    const { own, ...expo } = this.engine.run(readFileSync(join(__dirname, 'expoModules.js'), 'utf8'))(host);
    const answers = answersOf({
      device,
      network,
      project: this.project,
      faces: this.faces,
      appState: () => this.appState,
      lock: this.lock,
      openCheckout: this.openCheckout,
      engine: () => this.engine,
      emit: this.emit,
    });
    const modules = bridge(readNativeCode(), answers, this.engine, complain, expo.NativeModule);
    const reach = (isExpo: boolean) =>
      new Proxy({}, { get: (_, name) => own[name] ?? modules.find(String(name), isExpo) });
    this.engine.global.nativeModuleProxy = reach(false);
    this.engine.global.expo = { ...expo, modules: reach(true) };
    this.engine.run(scripts, 'app.js');
    this.showWindow();
    if (device.tapped && !isShownAgain) this.tapNotification(device.tapped);
  }

  private showWindow(): void {
    const asked = this.engine.carry({ rootTag: this.rootTag, initialProps: {}, fabric: true });
    this.engine.later(() => this.engine.global.RN$AppRegistry.runApplication('main', asked));
  }

  private turn(appState: 'active' | 'background'): void {
    this.appState = appState;
    this.emit('appStateDidChange', { app_state: appState });
  }

  /** The back button on the first screen closes a window that a link had opened; the next link opens another one. */
  backOutAndFollow(link: string): void {
    this.engine.guard(() => this.engine.global.RN$stopSurface(this.rootTag), []);
    this.turn('background');
    this.device.openBy({ link });
    this.rootTag += 10;
    this.showWindow();
    this.turn('active');
  }

  /** Any tap is an event, for which native code starts a task of its own; so is the one that starts the app. */
  tapNotification(notification: NonNullable<Device['tapped']>): void {
    const event = this.engine.carry({ type: 1, detail: { notification } });
    const start = () => this.engine.global.RN$AppRegistry.startHeadlessTask(1, 'app.notifee.notification-event', event);
    this.engine.later(start);
  }

  private readonly openCheckout = (options: Record<string, unknown>): void => {
    this.device.checkouts.push(options);
    this.isCheckoutOpen = true;
    this.turn('background');
  };

  /** Home button. */
  leave(): void {
    // An open checkout covers the app already.
    if (this.appState === 'active') this.turn('background');
  }

  /** The app's icon. */
  comeBack(): void {
    // What lies above the first activity is closed, and tells nobody; otherwise it is still in front.
    if (this.isCheckoutOpen && !this.project.isSingleTask) return;
    this.isCheckoutOpen = false;
    // A prompt that was up ended as the user left, and the app hears of it only now.
    if (this.lock.state === 'up') this.lock.end(false);
    this.turn('active');
    this.tellOfLink();
  }

  leaveAndComeBack(): void {
    this.leave();
    this.comeBack();
  }

  private tellOfLink(): void {
    const params = { '+clicked_branch_link': false, '+non_branch_link': this.device.link ?? undefined };
    this.emit(LINK_EVENT, { params, error: null, uri: null });
  }

  /** Sends an event to the scripts, as native code does. */
  readonly emit = (event: string, payload: Value): void =>
    this.engine.guard(() => this.callable.get('RCTDeviceEventEmitter')?.().emit(event, this.engine.carry(payload)), []);

  /** The screen as text, a line for each piece; a field shows what stands in it. */
  text(): string {
    return this.views
      .all()
      .filter(({ name }) => name === 'RCTText' || TEXT_FIELDS.includes(name))
      .map(words)
      .join('\n');
  }

  /** Waits for a piece of text, or for the label of a control or field. */
  see(label: Label): Promise<ViewNode> {
    return this.await(`"${label}"`, (node) => {
      const name = node.props.accessibilityLabel ?? node.props.testID ?? (node.name === 'RCTText' ? words(node) : '');
      return typeof label === 'string' ? name === label : label.test(name);
    });
  }

  private async await(what: string, isIt: (node: ViewNode) => boolean): Promise<ViewNode> {
    for (let wait = 0; wait < 15_000; wait += 20) {
      // What was drawn last lies on top.
      const found = this.views.all().findLast(isIt);
      if (found) return found;
      await sleep(20);
    }
    throw new Error(
      `${what} is not on the screen:\n${this.text()}\n\n${this.complaints.join('\n')}\nNever answered: ${[...unanswered].join(', ')}`,
    );
  }

  /** Waits for something that a finger can reach. */
  private async reach(label: Label): Promise<ViewNode> {
    const node = await this.see(label);
    if (this.project.isEdgeToEdge && this.keyboard.covers(node))
      this.complaints.push(`The keyboard covers "${label}".`);
    return node;
  }

  /** Puts a finger on something; the answer takes it away. */
  private async touch(label: Label): Promise<(how: 'topTouchEnd' | 'topTouchCancel') => Promise<void>> {
    const node = await this.reach(label);
    // Each thing has a place of its own: two taps on one place are a double tap.
    const touch = { identifier: 0, pageX: 10, pageY: 100 * node.tag, locationX: 10, locationY: 10, target: node.tag };
    const event = () => {
      const now = { ...touch, timestamp: performance.now() };
      return this.engine.carry({ ...now, touches: [now], changedTouches: [now] });
    };
    this.views.emit(node, 'topTouchStart', event());
    return async (how) => {
      this.views.emit(node, how, { ...event(), touches: this.engine.carry([]) });
      await sleep(30);
    };
  }

  async tap(label: Label): Promise<void> {
    const leave = await this.touch(label);
    await sleep(30);
    await leave('topTouchEnd');
  }

  /** How the piece around this looks while a finger rests on it, which then moves away. */
  async press(label: Label): Promise<{ ripples: boolean; dims: boolean }> {
    const { tag } = await this.see(label);
    const leave = await this.touch(label);
    await sleep(150);
    const around = [...this.views.above(tag), this.views.find(tag)];
    // A ripple behind a piece lies under the piece's own fill.
    const ripples = around.some((node) => node?.props.nativeForegroundAndroid);
    const dims = around.some((node) => node?.props.filter?.length > 0);
    await leave('topTouchCancel');
    return { ripples, dims };
  }

  /** Follows a link of the web page on view. */
  async followInPage(address: string): Promise<void> {
    const page = await this.await('A web page', isWebPage);
    this.views.emit(page, 'topShouldStartLoadWithRequest', { url: address, lockIdentifier: 1 });
    await sleep(30);
  }

  /** Android ends the process of the web page on view, as it may while another app is open. Only a new view loads again. */
  async loseWebPage(): Promise<void> {
    const page = await this.await('A web page', isWebPage);
    this.views.emit(page, 'topRenderProcessGone', { didCrash: false });
    await this.await('A new web page', (node) => isWebPage(node) && node.tag !== page.tag);
  }

  /** Types into a field in one go, and presses the keyboard's own button when asked to. */
  async type(label: Label, text: string, { submit = false } = {}): Promise<void> {
    this.keyboard.open(await this.see(label));
    await sleep(30);
    const field = await this.reach(label);
    this.keystrokes += 1;
    this.views.emit(field, 'topChange', { text, eventCount: this.keystrokes });
    await sleep(30);
    if (submit) this.views.emit(field, 'topSubmitEditing', { text });
    if (submit && field.props.submitBehavior !== 'submit') this.keyboard.close();
    await sleep(30);
  }

  close(): void {
    this.engine.stop();
  }
}
