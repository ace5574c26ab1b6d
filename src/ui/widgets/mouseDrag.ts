import { swallowClick } from './swallowClick';

/** What a finger does by itself in a browser, done for the mouse. */

/** Shorter moves are presses. */
const PRESS_SLACK = 8;

/** Fields, and whatever keeps a finger's sideways move for itself. */
function handlesDrag(target: EventTarget | null, within: HTMLElement): boolean {
  for (let node = target as HTMLElement | null; node && node !== within; node = node.parentElement) {
    if (node.matches('input, textarea') || /^(none|pan-y)$/.test(getComputedStyle(node).touchAction)) return true;
  }
  return false;
}

/** Of scrollers within each other the inner one moves, while it can still go that way. */
let activeScroller: HTMLElement | undefined;

export interface MouseDrag {
  onStart: () => void;
  /** How far the mouse has gone: to the left is below 0. */
  onEnd: (distance: number) => void;
}

/** Moves a sideways scroller with the mouse; the answer ends that. */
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
