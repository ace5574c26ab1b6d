interface KeyPress {
  key: string;
  preventDefault(): void;
}

/** The browser build presses with the space bar only what has the role of a button: boxes and switches need it too. */
export const spaceKey = (press: () => void): object => ({
  onKeyDownCapture: (event: KeyPress) => event.key === ' ' && event.preventDefault(),
  onKeyUp: (event: KeyPress) => event.key === ' ' && press(),
});
