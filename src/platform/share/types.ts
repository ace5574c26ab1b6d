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
   * The system's share sheet. Resolves with the chosen app as the system names it, if it does, and rejects when the
   * sheet is dismissed. Android tells neither: there it resolves once the sheet was shown, without the picture if the
   * phone has no room for it.
   */
  open(content: ShareContent): Promise<string | undefined>;
  /** Android only: whether the app of this package id is on the phone. */
  isInstalled(packageId: string): Promise<boolean>;
  /** Android only: shares into this one app, without the sheet. */
  shareTo(packageId: string, content: ShareContent): Promise<void>;
}
