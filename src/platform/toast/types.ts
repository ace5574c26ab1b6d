/** How long a promise holds, such as a call or a check to come: whoever comes back later may have it kept already. */
export const PROMISE_VALID_MS = 60 * 60_000;

/** Toasts have one host at the root, so a toast outlives its screen and can be shown from outside components. */
export interface ToastOptions {
  text: string;
  type?: 'success' | 'danger' | 'warning';
  /** A colour value; wins over the type's. */
  backgroundColor?: string;
  position?: 'top' | 'bottom';
  /** Milliseconds; unless told otherwise 4000, or more for a text that takes longer to read. */
  duration?: number;
  /** Milliseconds for which it holds: whoever comes back to the phone later than that is not told any more. */
  validFor?: number;
  buttonText?: string;
  /** Space kept free below the toast. */
  bottomOffset?: number;
  /** "user" when the button was pressed, "timeout" when its time ran out, "functionCall" when another toast took its place or it was taken back. */
  onClose?: (reason: 'user' | 'timeout' | 'functionCall') => void;
}
