/** Facts about the device and the build. The browser build reports "android" unless the sandbox says "ios". */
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
