let isDown = false;
const note = ({ type }: Event) => {
  isDown = type === 'mousedown';
};
if (typeof window !== 'undefined')
  for (const type of ['mousedown', 'mouseup']) window.addEventListener(type, note, true);

/**
 * Calls `act` once the current mouse press has ended. A browser takes the focus from a field as soon as a press starts.
 * If the page then moved, as when an error appears below the field, the press would miss its target.
 */
export function afterPressRelease(act: () => void): void {
  if (isDown) window.addEventListener('mouseup', () => setTimeout(act), { once: true, capture: true });
  else act();
}
