const CONTROL = 'a, button, input, textarea, [tabindex]';
/** A pointer that has moved further was dragging. */
const MAX_MOVE = 10;

const controlOf = (target: EventTarget | null) => (target instanceof Element ? target.closest(CONTROL) : null);

let pressStart: { control: Element | null; x: number; y: number } | undefined;

function begin({ target, clientX: x, clientY: y }: PointerEvent) {
  pressStart = { control: controlOf(target), x, y };
}

function end(click: MouseEvent) {
  const press = pressStart;
  pressStart = undefined;
  // A press by key or by script begins nowhere.
  if (!press?.control || !click.isTrusted || press.control === controlOf(click.target)) return;
  if (Math.hypot(click.clientX - press.x, click.clientY - press.y) > MAX_MOVE) return;
  click.preventDefault();
  click.stopImmediatePropagation();
  if (press.control.isConnected) press.control.dispatchEvent(new MouseEvent('click', click));
}

/**
 * A press belongs to what it began on, as on phones. A browser gives it to whatever lies there at its end: where a sheet
 * still slides in or a page grows under the finger, it was lost, or met something else.
 */
export function fixClickTargets(): void {
  window.addEventListener('pointerdown', begin, true);
  window.addEventListener('click', end, true);
}
