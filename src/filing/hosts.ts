/** Addresses that a canvas may lead to. Canvases are plain data, so they get them from whoever carries them. */
export interface Hosts {
  /** Base of the maker's web API and pages. */
  webApi: string;
  webSite: string;
}
