/** The phone's back button. The last listener is asked first; one that answers true has dealt with the press. */
export interface BackButton {
  addListener(listener: () => boolean): () => void;
}
