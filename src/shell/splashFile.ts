/** Where the downloaded splash animation lies within the app's caches. */
export const SPLASH_FOLDER = 'lottie_network_cache';
export const SPLASH_NAME = 'vontra_splash';
