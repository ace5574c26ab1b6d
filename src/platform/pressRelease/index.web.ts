let isDown = false;
const note = ({ type }: Event) => {
  isDown = type === 'mousedown';
};
if (typeof window !== 'undefined')
  for (const type of ['mousedown', 'mouseup']) window.addEventListener(type, note, true);

/**
 * A browser takes the focus from a field as soon as a press begins. What then moves the page, as a message below the
 * field does, waits until the press has reached what it was meant for.
 */
export function afterPressRelease(act: () => void): void {
  if (isDown) window.addEventListener('mouseup', () => setTimeout(act), { once: true, capture: true });
  else act();
}
