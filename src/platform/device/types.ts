/** What the device says of itself. The browser build reports "android" unless told "ios". */
export interface DeviceInformation {
  readonly os: 'android' | 'ios';
  /** Application id; ends in "debug" or "staging" in such builds. */
  readonly bundleId: string;
  version: string;
  buildNumber: string;
  installerPackage: string;
  osVersion: string;
  brand: string;
  model: string;
  uniqueId(): Promise<string>;
}
