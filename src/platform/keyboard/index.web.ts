/** A text field with suggestions has the role "combobox", too, but needs its keys for typing. */
const PRESSABLE = ['checkbox', 'radio', 'switch', 'tab', 'menuitem', 'combobox']
  .map((role) => `[role=${role}]:not(input, textarea)`)
  .join();
const GROUP = '[role=radiogroup],[role=tablist],[role=menu]';
const STEPS: Record<string, 1 | -1> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

function press(event: KeyboardEvent) {
  const control = event.target;
  if (!(control instanceof HTMLElement) || !control.matches(PRESSABLE)) return;
  if (event.key === ' ') {
    event.preventDefault();
    if (!event.repeat) control.click();
  }
  const step = STEPS[event.key];
  const group = step && control.closest(GROUP);
  if (!group) return;
  event.preventDefault();
  const members = [...group.querySelectorAll<HTMLElement>(PRESSABLE)];
  members[(members.indexOf(control) + step + members.length) % members.length]?.focus();
}

/**
 * In the browser build the space bar only presses controls with the role "button". This adds checkboxes, switches, tabs
 * and choices, and lets the arrow keys move within a group of them.
 */
export function watchKeyboard(): void {
  document.addEventListener('keydown', press);
}

export const FIELDS_HAVE_OWN_TEXT = false;
