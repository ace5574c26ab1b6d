/** The system's prompt for the phone's lock: one at a time, and only above an app that is in front. */
export class Lock {
  private isAsking = false;
  private answer: ((given: { success: boolean; error?: string }) => void) | undefined;

  constructor(private readonly isInFront: () => boolean) {}

  readonly ask = () =>
    new Promise((resolve) => {
      if (this.isAsking) return resolve({ success: false, error: 'app_cancel' });
      this.isAsking = true;
      // Otherwise the system shows nothing, and nobody hears of it.
      if (this.isInFront()) this.answer = resolve;
    });

  isUp(): boolean {
    return this.answer !== undefined;
  }

  /** With the user's finger or without: whoever leaves the app ends the prompt. */
  end(success: boolean): void {
    if (!this.answer) return;
    this.answer(success ? { success } : { success, error: 'user_cancel' });
    this.answer = undefined;
    this.isAsking = false;
  }
}
