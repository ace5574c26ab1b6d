import { setTimeout as sleep } from 'node:timers/promises';
import type { Value } from './engine';
import { TextField } from './textField';
import type { ViewNode } from './viewNode';
import { SCREEN, type Views } from './views';

const HEIGHT = 300;

export const isTextField = ({ name }: ViewNode) => name === 'AndroidTextInput';

/**
 * The phone's keyboard: it opens when a field gets the focus, and covers the bottom of the app. If the user hides it, the
 * field keeps the focus.
 */
export class Keyboard {
  private readonly fields = new Map<number, TextField>();
  private focused: ViewNode | undefined;
  private isUp = false;
  /** How many milliseconds later a field shows what the app has drawn: on a slow phone, the user types on meanwhile. */
  lag = 0;

  constructor(
    private readonly views: Views,
    private readonly emit: (event: string, payload: Value) => void,
  ) {
    views.onCommand = (node, name, args) => {
      if (name === 'focus') this.open(node);
      if (name === 'blur' && node.tag === this.focused?.tag) this.close();
      if (name === 'setTextAndSelection') this.afterLag(() => this.fieldOf(node).set(args));
    };
    views.onDrawn = () => {
      for (const node of views.all().filter(isTextField)) {
        const isNew = !this.fields.has(node.tag);
        const field = this.fieldOf(node);
        const { text = '', mostRecentEventCount } = node.props;
        this.afterLag(() => field.draw(text, mostRecentEventCount));
        if (isNew && node.props.autoFocus) this.open(node);
      }
      if (this.focused && !views.find(this.focused.tag)) this.close();
    };
  }

  private afterLag(task: () => void): void {
    if (this.lag) setTimeout(task, this.lag);
    else task();
  }

  private fieldOf({ tag }: ViewNode): TextField {
    const emit = (event: string, payload?: object) => {
      const node = this.views.find(tag);
      if (node) this.views.emit(node, event, payload);
    };
    if (!this.fields.has(tag)) this.fields.set(tag, new TextField(emit));
    return this.fields.get(tag)!;
  }

  open(node: ViewNode, isTapped = false): void {
    if (this.focused && this.focused.tag !== node.tag) this.fieldOf(this.focused).blur();
    this.focused = node;
    this.fieldOf(node).focus(isTapped, node.props.selectTextOnFocus);
    if (!this.isUp) this.emit('keyboardDidShow', this.frame(HEIGHT));
    this.isUp = true;
  }

  /** Types into the field that has the focus, key by key. Words are composed, as by keyboards that ignore `autoCorrect`. */
  async type(text: string): Promise<void> {
    for (const key of text) {
      const { keyboardType, secureTextEntry } = this.focused!.props;
      this.fieldOf(this.focused!).enter(key, !secureTextEntry && !/numeric|pad/.test(keyboardType));
      await sleep(10);
    }
  }

  /** The user presses the keyboard's action button. */
  submit(): void {
    this.fieldOf(this.focused!).submit();
    if (this.focused?.props.submitBehavior !== 'submit') this.close();
  }

  /** The user hides the keyboard with the phone's back button. */
  hide(): void {
    if (this.isUp) this.emit('keyboardDidHide', this.frame(0));
    this.isUp = false;
  }

  private close(): void {
    if (this.focused) this.fieldOf(this.focused).blur();
    this.focused = undefined;
    this.hide();
  }

  /** Whether the keyboard may cover the view: nothing around it in its window leaves room for the keyboard. */
  covers(node: ViewNode): boolean {
    const around = this.views.above(node.tag);
    const inWindow = around.slice(around.findLastIndex(({ name }) => name === 'RCTModalHostView') + 1);
    return this.isUp && !inWindow.some(({ props }) => props.paddingBottom >= HEIGHT);
  }

  private frame(height: number) {
    const endCoordinates = { screenX: 0, screenY: SCREEN.height - height, width: SCREEN.width, height };
    return { endCoordinates, easing: 'keyboard', duration: 0 };
  }
}
