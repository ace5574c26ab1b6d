/** Does not wait on phones, where scrolling does not depend on JavaScript. */
export const afterInteractions = async (): Promise<void> => undefined;
