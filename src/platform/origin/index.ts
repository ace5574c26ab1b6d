/**
 * The address of the sandbox. The default is the developer's machine as an Android emulator sees it. For a phone set
 * the variable, without a slash at the end.
 */
export const sandboxOrigin = process.env.EXPO_PUBLIC_SANDBOX || 'http://10.0.2.2:4000';
