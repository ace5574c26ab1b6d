/**
 * Where the sandbox is found from this device. An Android emulator reaches the developer's machine under this address;
 * a phone needs one of its own, without a slash at the end.
 */
export const sandboxOrigin = process.env.EXPO_PUBLIC_SANDBOX || 'http://10.0.2.2:4000';
