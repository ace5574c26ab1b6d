export interface HomeShortcut {
  title: string;
  /** Name of a picture in the app's own native part. */
  icon: string;
  url: string;
}

/** The entries that a long press on the app's icon shows. */
export interface HomeShortcuts {
  /** Replaces all earlier ones. */
  set(shortcuts: HomeShortcut[]): Promise<void>;
  /** The address of each chosen entry, beginning with the one that opened the app. */
  onChosen(listener: (url: string) => void): () => void;
}
