import type { Value } from './engine';
import { SCREEN, type ViewNode, type Views } from './views';

const HEIGHT = 300;

/** The phone's keyboard: it opens when a field gets the focus, and covers the bottom of the app. */
export class Keyboard {
  private field: ViewNode | undefined;

  constructor(
    private readonly views: Views,
    private readonly emit: (event: string, payload: Value) => void,
  ) {
    views.onCommand = (node, name) => {
      if (name === 'focus') this.open(node);
      if (name === 'blur' && node.tag === this.field?.tag) this.close();
    };
    views.onDrawn = () => {
      if (this.field && !views.find(this.field.tag)) this.close();
    };
  }

  open(field: ViewNode): void {
    if (this.field?.tag === field.tag) return;
    const isUp = this.field !== undefined;
    if (this.field) this.views.emit(this.field, 'topBlur');
    this.field = field;
    this.views.emit(field, 'topFocus');
    if (!isUp) this.emit('keyboardDidShow', this.frame(HEIGHT));
  }

  close(): void {
    const left = this.field;
    if (!left) return;
    this.field = undefined;
    if (this.views.find(left.tag)) this.views.emit(left, 'topBlur');
    this.emit('keyboardDidHide', this.frame(0));
  }

  /** Whether the keyboard may cover the view: nothing around the view leaves room for it. */
  covers(node: ViewNode): boolean {
    return this.field !== undefined && !this.views.above(node.tag).some(({ props }) => props.paddingBottom >= HEIGHT);
  }

  private frame(height: number) {
    const endCoordinates = { screenX: 0, screenY: SCREEN.height - height, width: SCREEN.width, height };
    return { endCoordinates, easing: 'keyboard', duration: 0 };
  }
}
