/** The phone's back button. In a browser it is the Escape key and the browser's own back button. */
export interface BackButton {
  /**
   * The newest listener is called first; a listener that returns true has handled the press. If none does, the app
   * closes.
   */
  onPress(listener: () => boolean): () => void;
  /** Passes a press on to the listeners, for a closing sheet that has received it. */
  press(): void;
  /** Leaves the app. A browser page cannot close itself: it becomes a blank one. */
  exitApp(): void;
}
