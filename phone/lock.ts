/** Gives a test time to leave the app before the prompt is up. */
const OPENING_MS = 200;

/** The system's prompt for the phone's lock. Only one is open at a time, and only while the app is in front. */
export class Lock {
  state: 'closed' | 'asked' | 'up' = 'closed';
  private answer = (_: { success: boolean; error?: string }) => {};

  constructor(private readonly isInFront: () => boolean) {}

  readonly ask = () =>
    new Promise((resolve) => {
      if (this.state !== 'closed') return resolve({ success: false, error: 'app_cancel' });
      this.state = 'asked';
      this.answer = resolve;
      // If the app is in the background by then, the system shows no prompt and reports nothing.
      setTimeout(() => {
        if (this.state === 'asked' && this.isInFront()) this.state = 'up';
      }, OPENING_MS);
    });

  /** The app closes its prompt. */
  readonly cancel = async () => this.end(false);

  /** The user unlocks the phone, or dismisses the prompt. */
  end(success: boolean): void {
    if (this.state === 'closed') return;
    this.state = 'closed';
    this.answer(success ? { success } : { success, error: 'user_cancel' });
  }
}
