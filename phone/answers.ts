import type { AndroidProject } from './androidProject';
import type { Answers } from './bridge';
import { type Device, type Network, send } from './device';
import type { Engine, Value } from './engine';
import { SCALE } from './layout';
import type { Lock } from './lock';
import { SCREEN, type Views } from './views';

const PIXELS = {
  width: SCREEN.width * SCALE,
  height: SCREEN.height * SCALE,
  scale: SCALE,
  fontScale: 1,
  densityDpi: 160 * SCALE,
};

type Emit = (event: string, payload: Value) => void;

/** React Native's own network module, which some libraries use instead of Expo's. */
function networking(network: Network, emit: Emit): Answers[string] {
  return {
    sendRequest(method: string, address: string, id: number, headers: [string, string][], data: Value) {
      send(network, address, { method, headers }, data?.string ?? null)
        .then(({ status, url, headers, body }) => {
          emit('didReceiveNetworkResponse', [id, status, Object.fromEntries(headers), url]);
          emit('didReceiveNetworkData', [id, new TextDecoder().decode(body)]);
          emit('didCompleteNetworkResponse', [id, '', false]);
        })
        .catch((error) => emit('didCompleteNetworkResponse', [id, String(error), false]));
    },
  };
}

/** The system copies the chosen file into the app's cache, under a new name. */
function chooseDocument({ document, files }: Device) {
  if (!document) return { canceled: true, assets: null };
  const content = new TextEncoder().encode(document.content);
  const uri = 'file:///app/cache/DocumentPicker/5f3c1a';
  files.set(uri, content);
  return { canceled: false, assets: [{ uri, name: document.name, mimeType: document.type, size: content.length }] };
}

function choosePhoto({ photo, files }: Device) {
  if (!photo) return { canceled: true, assets: null };
  const uri = 'file:///app/cache/ImagePicker/5f3c1b.jpeg';
  files.set(uri, new Uint8Array(100));
  return { canceled: false, assets: [{ uri, fileName: photo, mimeType: 'image/jpeg', fileSize: 100 }] };
}

/** The package stores a picture in one of the app's folders, but Android only lets it share files from the cache. */
function openShareSheet({ files, shared, hasRoom }: Device, options: Record<string, Value>) {
  const isPicture = options.url?.startsWith('data:');
  if (isPicture && !(options.useInternalStorage && hasRoom)) {
    throw new Error("Attempt to invoke virtual method 'String android.net.Uri.getScheme()' on a null object reference");
  }
  if (isPicture) files.set(`file:///app/cache/Download/${shared.length}.png`, new Uint8Array());
  shared.push({ message: options.message, hasPicture: Boolean(isPicture) });
  return { success: false, message: 'CANCELED' };
}

/** Native animations finish at once. */
const animated: Answers[string] = {
  startAnimatingNode: (_animation: number, _node: number, _config: Value, end: Value) =>
    void setTimeout(() => end({ finished: true }), 5),
};

/** With this event the attribution service reports the latest link, each time the user comes to the app. */
export const LINK_EVENT = 'RNBranch.initSessionSuccess';

interface Simulation {
  device: Device;
  network: Network;
  project: AndroidProject;
  views: Views;
  /** Fonts that are loaded. */
  faces: Set<string>;
  appState: () => 'active' | 'background';
  lock: Lock;
  openCheckout: (options: Record<string, unknown>) => void;
  hasPhotoPicker: () => boolean;
  engine: () => Engine;
  emit: Emit;
}

/** Results of the native functions that the app waits for. A call of any other function never resolves. */
export function answersOf(simulation: Simulation): Answers {
  const { device, network, project, views, faces, appState, lock, openCheckout, hasPhotoPicker, engine, emit } =
    simulation;
  return {
    Networking: networking(network, emit),
    NativeAnimatedModule: animated,
    NativeAnimatedTurboModule: animated,
    NativeMicrotasksCxx: { queueMicrotask: (task: Value) => queueMicrotask(() => engine().guard(task, [])) },
    NativeDOMCxx: views.measuring,
    NativePerformanceCxx: { now: () => performance.now(), timeOrigin: () => performance.timeOrigin },
    PlatformConstants: {
      getConstants: () => ({
        Version: device.androidVersion,
        Release: '14',
        Brand: 'Played',
        Manufacturer: 'Played',
        Model: 'Phone',
        isTesting: false,
        reactNativeVersion: { major: 0, minor: 86, patch: 3 },
      }),
    },
    DeviceInfo: {
      getConstants: () => ({
        isEdgeToEdge: project.isEdgeToEdge,
        Dimensions: { windowPhysicalPixels: PIXELS, screenPhysicalPixels: PIXELS },
      }),
    },
    SourceCode: { getConstants: () => ({ scriptURL: 'http://localhost:8081/index.bundle' }) },
    NativeModulesProxy: { exportedMethods: {}, modulesConstants: {} },
    RNDeviceInfo: {
      getConstants: () => ({
        bundleId: 'in.vontra.app',
        appVersion: '1.0.0',
        buildNumber: '1',
        brand: 'Played',
        model: 'Phone',
        systemVersion: '14',
      }),
      getInstallerPackageNameSync: () => 'com.android.vending',
      getUniqueId: async () => 'played-phone',
    },
    RNCNetInfo: {
      getCurrentState: async () => ({ type: 'wifi', isConnected: true, isInternetReachable: true, details: {} }),
    },
    Appearance: {
      getColorScheme: () => device.theme,
      setColorScheme: (theme: Device['theme']) => {
        device.theme = theme;
      },
    },
    AppState: {
      getConstants: () => ({ initialAppState: appState() }),
      getCurrentAppState: (tell: Value) => tell({ app_state: appState() }),
    },
    IntentAndroid: {
      getInitialURL: async () => device.link,
      canOpenURL: async (address: string) => project.sees(address),
      openURL: async (address: string) => void device.handedOver.push(address),
    },
    CookieManager: {
      async clearAll() {
        device.cookies.clear();
        return true;
      },
      async setCookie(address: string, { value }: Value) {
        device.cookies.set(address, value);
        return true;
      },
    },
    NotifeeApiModule: {
      getInitialNotification: async () => device.tapped && { notification: device.tapped },
      cancelDisplayedNotifications: async () => null,
      async requestPermission() {
        device.hasAskedToNotify = true;
        return { authorizationStatus: 1, android: {} };
      },
    },
    OtpVerify: {
      async getOtp() {
        device.awaitsMessage = true;
        return true;
      },
    },
    RNGoogleSignin: {
      async revokeAccess() {
        throw new Error('There is no connection.');
      },
      async signOut() {
        device.hasGoogleAccount = false;
        return null;
      },
    },
    RNBranch: { getConstants: () => ({ INIT_SESSION_SUCCESS: LINK_EVENT }), redeemInitSessionResult: async () => null },
    RNShare: {
      isBase64File: async (address: string) => address.startsWith('data:'),
      open: async (options: Record<string, Value>) => openShareSheet(device, options),
    },
    RNViewShot: {
      async captureRef() {
        if (!device.hasMemory) throw new Error('Failed to capture view snapshot');
        return 'data:image/png;base64,iVBORw0KGgo=';
      },
    },
    PermissionsAndroid: { checkPermission: async () => false },
    RazorpayCustomui: { open: openCheckout },
    ReactNativeBlobUtil: {
      async copyToMediaStore({ name }: Value) {
        device.downloads.push(name);
        return `content://media/external/downloads/${name}`;
      },
    },
    ExpoDocumentPicker: { getDocumentAsync: async () => chooseDocument(device) },
    ExponentImagePicker: {
      async launchImageLibraryAsync() {
        if (!hasPhotoPicker()) throw new Error('Attempting to launch an unregistered ActivityResultLauncher');
        return choosePhoto(device);
      },
    },
    ExpoLocalAuthentication: {
      getEnrolledLevelAsync: async () => (device.hasLock ? 1 : 0),
      authenticateAsync: lock.ask,
      cancelAuthenticate: lock.cancel,
    },
    ExpoFontLoader: { getLoadedFonts: () => [...faces], loadAsync: async (name: string) => void faces.add(name) },
    ExpoAsset: { downloadAsync: async (address: string) => address },
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => device.secrets.get(key) ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => void device.secrets.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void device.secrets.delete(key),
    },
  };
}
