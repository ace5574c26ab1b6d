import type { BackButton } from './types';

let listeners: (() => boolean)[] = [];

function exitApp() {
  window.location.replace('about:blank');
}

/** An open sheet covers the screens, so the press is for the sheet, as an Escape key, and never for the screens. */
function isForSheet(): boolean {
  return document.querySelector('[aria-modal=true]') !== null;
}

function sendToSheet() {
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
}

function press() {
  const consumed = [...listeners].reverse().some((listener) => listener());
  if (!consumed) exitApp();
}

/** An entry of the same address on top of the history, so that the browser's back button stays within the app. */
const guardHistory = () => window.history.pushState(null, '');

let isStarted = false;
function start() {
  if (isStarted) return;
  isStarted = true;
  guardHistory();
  window.addEventListener('popstate', () => {
    guardHistory();
    if (isForSheet()) sendToSheet();
    else press();
  });
  // Text fields do not pass the Escape key on. On a phone the first press of the back button only closes the keyboard,
  // so here it only takes the focus from the field.
  const leaveField = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && event.target instanceof HTMLInputElement) event.target.blur();
  };
  window.addEventListener('keydown', leaveField, true);
  let isHandled = false;
  window.addEventListener('keydown', (event) => {
    if (event.key !== 'Escape' || event.defaultPrevented || event.repeat) return;
    isHandled = !isForSheet();
    if (isHandled) press();
  });
  // A sheet that this key press has opened must not close when the key is released.
  const endPress = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && isHandled) event.stopImmediatePropagation();
    isHandled = false;
  };
  window.addEventListener('keyup', endPress, true);
  // An open sheet keeps the key from getting here. A sheet that is just opening does not listen yet, so it gets the key
  // in the next frame.
  window.addEventListener('keyup', (event) => {
    if (event.key === 'Escape' && isForSheet()) requestAnimationFrame(sendToSheet);
  });
}

export const backButton: BackButton = {
  onPress(listener) {
    start();
    listeners.push(listener);
    return () => {
      listeners = listeners.filter((other) => other !== listener);
    };
  },
  press,
  exitApp,
};
