import { swallowClick } from './swallowClick';

/** Scrolling by dragging, which browsers do only for touch. */

/** Shorter moves are presses. */
const PRESS_SLACK = 8;

/** Whether the drag is for the pressed element: a text field, or one that handles sideways touches itself. */
function handlesDrag(target: EventTarget | null, within: HTMLElement): boolean {
  for (let node = target as HTMLElement | null; node && node !== within; node = node.parentElement) {
    if (node.matches('input, textarea') || /^(none|pan-y)$/.test(getComputedStyle(node).touchAction)) return true;
  }
  return false;
}

/**
 * The scroller that the mouse is dragging. Of nested ones it is the inner one, if it can still move in that direction.
 */
let activeScroller: HTMLElement | undefined;

export interface MouseDrag {
  onStart: () => void;
  /** Called with how far the mouse has moved; negative to the left. */
  onEnd: (distance: number) => void;
}

/** Lets the mouse drag a horizontal scroller. Returns a function that ends this. */
export function dragWithMouse(scroller: HTMLElement, { onStart, onEnd }: MouseDrag): () => void {
  let end = () => {};
  const press = (down: PointerEvent) => {
    if (down.pointerType !== 'mouse' || down.button !== 0 || handlesDrag(down.target, scroller)) return;
    const from = scroller.scrollLeft;
    const mayGo = (distance: number) =>
      distance < 0 ? from < scroller.scrollWidth - scroller.clientWidth - 1 : from > 1;

    const move = ({ clientX, clientY }: PointerEvent) => {
      const distance = clientX - down.clientX;
      const height = Math.abs(clientY - down.clientY);
      if (activeScroller !== scroller) {
        if (Math.max(Math.abs(distance), height) < PRESS_SLACK) return;
        if (activeScroller || height > Math.abs(distance) || !mayGo(distance)) return end();
        activeScroller = scroller;
        getSelection()?.removeAllRanges();
        scroller.style.userSelect = 'none';
        scroller.style.scrollSnapType = 'none';
        onStart();
      }
      scroller.scrollLeft = from - distance;
    };
    const release = ({ clientX }: PointerEvent) => {
      const wasHeld = activeScroller === scroller;
      end();
      if (!wasHeld) return;
      swallowClick();
      onEnd(clientX - down.clientX);
    };
    end = () => {
      if (activeScroller === scroller) activeScroller = undefined;
      scroller.style.userSelect = '';
      window.removeEventListener('pointermove', move);
      window.removeEventListener('pointerup', release);
    };
    window.addEventListener('pointermove', move);
    window.addEventListener('pointerup', release);
  };
  const keepPictures = (event: Event) => event.preventDefault();
  scroller.addEventListener('pointerdown', press);
  scroller.addEventListener('dragstart', keepPictures);
  return () => {
    end();
    scroller.removeEventListener('pointerdown', press);
    scroller.removeEventListener('dragstart', keepPictures);
  };
}
