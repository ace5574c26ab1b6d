/** Long enough to leave the app before the prompt is up. */
const OPENING_MS = 200;

/** The system's prompt for the phone's lock: one at a time, and only above an app that is in front. */
export class Lock {
  state: 'closed' | 'asked' | 'up' = 'closed';
  private answer = (_: { success: boolean; error?: string }) => {};

  constructor(private readonly isInFront: () => boolean) {}

  readonly ask = () =>
    new Promise((resolve) => {
      if (this.state !== 'closed') return resolve({ success: false, error: 'app_cancel' });
      this.state = 'asked';
      this.answer = resolve;
      // Otherwise the system shows nothing, and nobody hears of it.
      setTimeout(() => {
        if (this.state === 'asked' && this.isInFront()) this.state = 'up';
      }, OPENING_MS);
    });

  /** The app takes back what it asked. */
  readonly cancel = async () => this.end(false);

  /** With the user's finger or without. */
  end(success: boolean): void {
    if (this.state === 'closed') return;
    this.state = 'closed';
    this.answer(success ? { success } : { success, error: 'user_cancel' });
  }
}
