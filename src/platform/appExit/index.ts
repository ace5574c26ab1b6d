import { BackHandler } from 'react-native';

/** Leaves the app. iOS gives no app this right, and there it does nothing. */
export const exitApp = () => BackHandler.exitApp();
