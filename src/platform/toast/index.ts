import type { ToastOptions } from './types';

export interface ShownToast extends ToastOptions {
  id: number;
  toldAt: number;
  /** The piece of the screen whose press it answers. */
  answers?: unknown;
}

type CloseReason = Parameters<NonNullable<ToastOptions['onClose']>>[0];

/** So long every toast may be read before another one takes its place; a longer text has more time. */
const READING_MS = 2000;
const READING_MS_PER_LETTER = 40;
const SHOWN_MS = 4000;
const MOST_WAITING = 3;

let shown: ShownToast | null = null;
/** Whether the one that is shown has had its time. */
let isRead = false;
/** The user is in another app. */
let isAside = false;
/** What was told meanwhile, in order. */
let waiting: ShownToast[] = [];
let count = 0;
/** What is being pressed at this very moment. */
let pressed: unknown;
let timers: ReturnType<typeof setTimeout>[] = [];
const listeners = new Set<() => void>();

/** Its time runs while there is somebody to read it. */
function beginTime() {
  for (const timer of timers) clearTimeout(timer);
  timers = [];
  if (!shown || isAside) return;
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
  beginTime();
  for (const listener of [...listeners]) listener();
}

/** Closes the one that is shown; the next one comes. */
function close(reason: CloseReason) {
  const closed = shown;
  if (!closed) return;
  showNext();
  closed.onClose?.(reason);
}

function dropWaiting(isMeant: (toast: ShownToast) => boolean) {
  const dropped = waiting.filter(isMeant);
  waiting = waiting.filter((one) => !dropped.includes(one));
  for (const { onClose } of dropped) onClose?.('functionCall');
}

/** Shows one toast at a time; the host at the app's root draws it. */
export const toast = {
  /** At once, unless another one with other words has only just come. */
  show(options: ToastOptions) {
    const isRepeated = shown?.text === options.text && waiting.length === 0;
    dropWaiting(({ text }) => text === options.text);
    count += 1;
    waiting.push({ ...options, id: count, toldAt: Date.now(), answers: pressed });
    // Whoever has pressed on waits for this answer, not for the one before.
    const isPast = pressed !== undefined && shown?.answers !== undefined;
    if (!shown) showNext();
    else if (isRead || isRepeated || isPast) close('functionCall');
    else if (waiting.length > MOST_WAITING) dropWaiting((one) => one === waiting[0]);
  },
  close,
  /** Takes back what is no longer true, be it shown or waiting; everything, unless told which. */
  dismiss(isMeant: (toast: ShownToast) => boolean = () => true) {
    dropWaiting(isMeant);
    if (shown && isMeant(shown)) close('functionCall');
  },
  /** Whatever is told right while `act` runs answers the press of that piece. */
  answering(piece: unknown, act: () => void) {
    pressed = piece;
    try {
      act();
    } finally {
      pressed = undefined;
    }
  },
  /** What was told while the user was away, or just before, has all its time once they are back. */
  setAside(next: boolean) {
    if (next === isAside) return;
    isAside = next;
    if (!isAside) toast.dismiss(({ toldAt, validFor = Infinity }) => Date.now() - toldAt > validFor);
    if (!isRead) beginTime();
  },
  current: () => shown,
  /** Whatever is told from now on has a higher one. */
  latestId: () => count,
  /** Whether such a one is shown, or waits for its turn. */
  holds: (isMeant: (toast: ShownToast) => boolean) => [...waiting, ...(shown ? [shown] : [])].some(isMeant),
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};
