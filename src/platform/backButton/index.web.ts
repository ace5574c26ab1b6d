import type { BackButton } from './types';

const listeners: (() => boolean)[] = [];

const press = () => [...listeners].reverse().some((listener) => listener());

/** An entry of our own in the browser's history, so that its back button reaches the app before it leaves the page. */
const catchNextBack = () => window.history.pushState('back-button', '');

let isListening = false;
function listen() {
  if (isListening) return;
  isListening = true;
  catchNextBack();
  window.addEventListener('popstate', () => {
    if (press()) catchNextBack();
    else window.history.back();
  });
  window.addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && !event.defaultPrevented) press();
  });
}

export const backButton: BackButton = {
  addListener(listener) {
    listen();
    listeners.push(listener);
    return () => {
      const index = listeners.lastIndexOf(listener);
      if (index >= 0) listeners.splice(index, 1);
    };
  },
};
