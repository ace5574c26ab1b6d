export interface ShareContent {
  message?: string;
  title?: string;
  subject?: string;
  /** A web address, or a picture as a data address. */
  url?: string;
  filename?: string;
}

export interface Share {
  /**
   * Opens the system's share sheet. Resolves with the system's name of the chosen app, if there is one, and rejects if
   * the user closes the sheet. Android reports neither: there it resolves once the sheet was shown, without the picture
   * if the phone has no room for it.
   */
  open(content: ShareContent): Promise<string | undefined>;
  /** Android only: whether the app of this package id is on the phone. */
  isInstalled(packageId: string): Promise<boolean>;
  /** Android only: shares with this app, without the sheet. */
  shareTo(packageId: string, content: ShareContent): Promise<void>;
}
