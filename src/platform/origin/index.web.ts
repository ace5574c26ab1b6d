/** The browser build is served by the sandbox itself. */
export const sandboxOrigin = window.location.origin;
