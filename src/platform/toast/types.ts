/** `validFor` of a message about a state that may change within the hour, such as "We will call you". */
export const STATUS_VALID_MS = 60 * 60_000;

/** Toasts are drawn above all screens, so a toast outlives its screen and can be shown from outside components. */
export interface ToastOptions {
  text: string;
  /**
   * Any value that stands for the thing the toast is about, such as a record or an order. A new toast about the same
   * thing replaces this one, and `toast.dismiss` removes it.
   */
  about?: unknown;
  type?: 'success' | 'danger' | 'warning';
  /** A colour value; wins over the type's. */
  backgroundColor?: string;
  position?: 'top' | 'bottom';
  /** Milliseconds; by default 4000, or more for a text that takes longer to read. */
  duration?: number;
  /** Milliseconds for which the text is true: a user who comes back to the app later than that does not see it. */
  validFor?: number;
  buttonText?: string;
  /** Space kept free below the toast. */
  bottomOffset?: number;
  /** "user": its button was pressed; "timeout": its time ran out; "functionCall": it was replaced or dismissed. */
  onClose?: (reason: 'user' | 'timeout' | 'functionCall') => void;
}
