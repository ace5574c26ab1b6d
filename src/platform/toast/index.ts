import type { ToastOptions } from './types';

export interface ShownToast extends ToastOptions {
  id: number;
  createdAt: number;
}

type CloseReason = Parameters<NonNullable<ToastOptions['onClose']>>[0];

/** How long a toast can be read before another one takes its place; a longer text has more time. */
const READING_MS = 2000;
const READING_MS_PER_LETTER = 40;
const SHOWN_MS = 4000;
const MOST_WAITING = 3;

let shown: ShownToast | null = null;
/** Whether `shown` has been on view for its reading time. */
let isRead = false;
/** Whether the user is in another app. */
let isAway = false;
/** Toasts that wait until `shown` has been read, in order. */
let waiting: ShownToast[] = [];
let count = 0;
/** The `about` of toasts that are shown without one. */
let defaultAbout: unknown;
let timers: ReturnType<typeof setTimeout>[] = [];
/** Steps that wait until the user is back in the app. */
const onReturn: (() => void)[] = [];
const listeners = new Set<() => void>();

/** The time of a toast runs only while the user is in the app. */
function startTimers() {
  for (const timer of timers) clearTimeout(timer);
  timers = [];
  if (!shown || isAway) return;
  const reading = Math.max(READING_MS, shown.text.length * READING_MS_PER_LETTER);
  const { duration = Math.max(SHOWN_MS, reading) } = shown;
  timers = [
    setTimeout(
      () => {
        isRead = true;
        if (waiting.length > 0) close('functionCall');
      },
      Math.min(duration, reading),
    ),
    setTimeout(() => close('timeout'), duration),
  ];
}

function showNext() {
  shown = waiting.shift() ?? null;
  isRead = false;
  startTimers();
  for (const listener of [...listeners]) listener();
}

/** Closes the toast that is shown, and shows the next one. */
function close(reason: CloseReason) {
  const closed = shown;
  if (!closed) return;
  showNext();
  closed.onClose?.(reason);
}

const isMeant = (one: ShownToast | null, thing: unknown) =>
  thing !== undefined && (one === thing || one?.about === thing);

function removeWaiting(test: (toast: ShownToast) => boolean) {
  const removed = waiting.filter(test);
  waiting = waiting.filter((one) => !removed.includes(one));
  for (const { onClose } of removed) onClose?.('functionCall');
}

function remove(test: (toast: ShownToast) => boolean) {
  removeWaiting(test);
  if (shown && test(shown)) close('functionCall');
}

/** Shows one toast at a time; `ToastHost` draws it. */
export const toast = {
  /**
   * Shows the toast at once, unless the user is still reading another one. Replaces a toast about the same thing or
   * with the same text.
   */
  show(options: ToastOptions): ShownToast {
    count += 1;
    const { text, about } = options;
    const added = { ...options, about: about ?? defaultAbout, id: count, createdAt: Date.now() };
    const isRepeated = shown?.text === text && waiting.length === 0;
    removeWaiting((one) => one.text === text || isMeant(one, about));
    waiting.push(added);
    if (!shown) showNext();
    else if (isRead || isRepeated || isMeant(shown, about)) close('functionCall');
    else if (waiting.length > MOST_WAITING) removeWaiting((one) => one === waiting[0]);
    return added;
  },
  close,
  /** Removes a toast, whether it is shown or waits. `thing`: the toast itself, or what it is about. */
  dismiss: (thing: unknown) => remove((one) => isMeant(one, thing)),
  dismissAll: () => remove(() => true),
  /** Whether such a toast is shown or waits. */
  holds: (thing: unknown) => [shown, ...waiting].some((one) => isMeant(one, thing)),
  /**
   * Until the next timer runs, toasts that are shown without `about` get this one. It may be the wrong one if two
   * outcomes arrive together, so such a toast can be dismissed by it, but does not replace another one.
   */
  setDefaultAbout(about: unknown) {
    defaultAbout = about;
    setTimeout(() => {
      defaultAbout = undefined;
    });
  },
  /** A toast that the user has not finished reading starts its time again once they are back in the app. */
  setAway(next: boolean) {
    if (next === isAway) return;
    isAway = next;
    if (!isAway) remove(({ createdAt, validFor = Infinity }) => Date.now() - createdAt > validFor);
    if (!isRead) startTimers();
    if (!isAway) for (const step of onReturn.splice(0)) step();
  },
  /** Calls `step` once the user is in the app, where they can read what it says. */
  whenBack(step: () => void) {
    if (isAway) onReturn.push(step);
    else step();
  },
  current: () => shown,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};
