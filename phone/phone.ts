import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { answersOf } from './answers';
import { bridge, unanswered } from './bridge';
import { Device, hostOf } from './device';
import { Engine, type Value } from './engine';
import { readNativeCode } from './nativeCode';
import { type ViewNode, Views } from './views';

const TEXT_FIELDS = ['AndroidTextInput', 'RCTSinglelineTextInputView'];

const sleep = (time: number) => new Promise((done) => setTimeout(done, time));

function words({ props, children }: ViewNode): string {
  return props.text ?? children.map(words).join('');
}

/** A whole text or label, or how it looks. */
type Label = string | RegExp;

interface Options {
  /** The scripts as they go into the Android app. */
  scripts: string;
  /** Address of the sandbox. */
  sandbox: string;
  device?: Device;
}

/** The app as it runs on a phone, from its start to its end. What it asks of native code that is not there is a complaint. */
export class Phone {
  readonly device: Device;
  readonly complaints: string[] = [];
  readonly log: string[] = [];
  private readonly callable = new Map<string, () => Value>();
  private readonly engine: Engine;
  private readonly views: Views;
  private keystrokes = 0;

  constructor({ scripts, sandbox, device = new Device() }: Options) {
    this.device = device;
    const complain = (text: string) => void this.complaints.push(text);
    this.views = new Views((task) => this.engine.later(task));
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
    const host = hostOf(device, sandbox, this.engine.carry);
    const { own, ...expo } = this.engine.run(readFileSync(join(__dirname, 'expoModules.js'), 'utf8'))(host);
    const answers = answersOf({ device, sandbox, engine: () => this.engine, emit: this.emit });
    const modules = bridge(readNativeCode(), answers, this.engine, complain, expo.NativeModule);
    const reach = (isExpo: boolean) =>
      new Proxy({}, { get: (_, name) => own[name] ?? modules.find(String(name), isExpo) });
    this.engine.global.nativeModuleProxy = reach(false);
    this.engine.global.expo = { ...expo, modules: reach(true) };
    this.engine.run(scripts, 'app.js');
    const asked = this.engine.carry({ rootTag: 1, initialProps: {}, fabric: true });
    this.engine.later(() => this.engine.global.RN$AppRegistry.runApplication('main', asked));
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

  private find(label: Label): ViewNode | undefined {
    // What was drawn last lies on top.
    return this.views.all().findLast((node) => {
      const name = node.props.accessibilityLabel ?? node.props.testID ?? (node.name === 'RCTText' ? words(node) : '');
      return typeof label === 'string' ? name === label : label.test(name);
    });
  }

  /** Waits for a piece of text, or for the label of a control or field. */
  async see(label: Label): Promise<ViewNode> {
    for (let wait = 0; wait < 15_000; wait += 20) {
      const found = this.find(label);
      if (found) return found;
      await sleep(20);
    }
    throw new Error(
      `"${label}" is not on the screen:\n${this.text()}\n\n${this.complaints.join('\n')}\nNever answered: ${[...unanswered].join(', ')}`,
    );
  }

  async tap(label: Label): Promise<void> {
    const node = await this.see(label);
    const touch = { identifier: 0, pageX: 10, pageY: 10, locationX: 10, locationY: 10, target: node.tag };
    const event = () => {
      const now = { ...touch, timestamp: performance.now() };
      return this.engine.carry({ ...now, touches: [now], changedTouches: [now] });
    };
    this.views.emit(node, 'topTouchStart', event());
    await sleep(30);
    this.views.emit(node, 'topTouchEnd', { ...event(), touches: this.engine.carry([]) });
    await sleep(30);
  }

  /** Types into a field in one go, and presses the keyboard's own button when asked to. */
  async type(label: Label, text: string, { submit = false } = {}): Promise<void> {
    const field = await this.see(label);
    this.views.emit(field, 'topFocus');
    this.keystrokes += 1;
    this.views.emit(field, 'topChange', { text, eventCount: this.keystrokes });
    await sleep(30);
    if (submit) this.views.emit(field, 'topSubmitEditing', { text });
    await sleep(30);
  }

  close(): void {
    this.engine.stop();
  }
}
