import { keepRecord } from '@/platform/recorded';

/** Leaves an empty page behind, as a closed app would. */
export const exitApp = () => {
  keepRecord('device', 'exit', null);
  window.location.replace('about:blank');
};
