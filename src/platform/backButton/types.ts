/** The phone's back button. In a browser it is the Escape key and the browser's own back button. */
export interface BackButton {
  /** The newest listener is asked first; one that returns true has dealt with the press. If none does, the app exits. */
  onPress(listener: () => boolean): () => void;
  /** For a press that came to a window which is on its way out. */
  press(): void;
  /** Leaves the app. A browser page cannot close itself: it becomes a blank one. */
  exitApp(): void;
}
