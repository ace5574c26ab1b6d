export interface HomeShortcut {
  title: string;
  /** Name of an image in the native project. */
  icon: string;
  url: string;
}

/** The entries that a long press on the app's icon shows. */
export interface HomeShortcuts {
  /** Replaces all earlier ones. */
  set(shortcuts: HomeShortcut[]): Promise<void>;
  /** Calls back with the address of each chosen entry, starting with the one that opened the app. */
  onChosen(listener: (url: string) => void): () => void;
}
