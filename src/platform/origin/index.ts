/** Where the sandbox is found from this device: an Android emulator reaches the developer's machine under this address. */
export const sandboxOrigin = 'http://10.0.2.2:4000';
