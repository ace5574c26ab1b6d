/** The place of the downloaded splash animation in the app's cache folder. */
export const SPLASH_FOLDER = 'lottie_network_cache';
export const SPLASH_NAME = 'vontra_splash';
