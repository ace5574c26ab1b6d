const CONTROL = 'a, button, input, textarea, [tabindex]';
/** A pointer that has moved further, in pixels, was dragging. */
const MAX_MOVE = 10;

const controlOf = (target: EventTarget | null) => (target instanceof Element ? target.closest(CONTROL) : null);

let pressStart: { control: Element | null; x: number; y: number } | undefined;

function begin({ target, clientX: x, clientY: y }: PointerEvent) {
  pressStart = { control: controlOf(target), x, y };
}

function end(click: MouseEvent) {
  const press = pressStart;
  pressStart = undefined;
  // A click by keyboard or script has no start.
  if (!press?.control || !click.isTrusted || press.control === controlOf(click.target)) return;
  if (Math.hypot(click.clientX - press.x, click.clientY - press.y) > MAX_MOVE) return;
  click.preventDefault();
  click.stopImmediatePropagation();
  if (press.control.isConnected) press.control.dispatchEvent(new MouseEvent('click', click));
}

/**
 * Sends each click to the control on which the press started, as phones do. A browser sends it to what is below the
 * pointer at the end. If a sheet slides in or the page moves during the press, the click would be lost or press
 * something else.
 */
export function fixClickTargets(): void {
  window.addEventListener('pointerdown', begin, true);
  window.addEventListener('click', end, true);
}
