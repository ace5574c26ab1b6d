/** Phones move what is scrolled without this code, so nothing here holds it up. */
export const afterInteractions = async (): Promise<void> => undefined;
