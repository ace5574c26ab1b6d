import type { BackButton } from './types';

let listeners: (() => boolean)[] = [];

function exitApp() {
  window.location.replace('about:blank');
}

/** An open sheet covers the screens: it hears the press first, as the Escape key, and keeps it in any case. */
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
  // A field keeps its keys to itself. On a phone the first press only puts the keyboard away; so does this one.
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
  // A sheet that this very press has opened must not close as the key comes up.
  const endPress = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && isHandled) event.stopImmediatePropagation();
    isHandled = false;
  };
  window.addEventListener('keyup', endPress, true);
  // Only a key that no sheet took comes this far: one that is just opening does not listen yet, and is told again.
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
