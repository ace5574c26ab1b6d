import NetInfo from '@react-native-community/netinfo';
import { createMonitor } from './monitor';

export const network = createMonitor((report) => {
  NetInfo.addEventListener((state) => report(state.isConnected));
});
