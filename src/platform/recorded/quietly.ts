const warned = new Set<string>();

/** Runs a call into a service's package. Where its native part is not set up, says so once and stays quiet. */
export function quietly<T>(service: string, call: () => T): T | undefined {
  try {
    return call();
  } catch (error) {
    if (!warned.has(service)) {
      warned.add(service);
      console.warn(`${service} is not available in this build.`, error);
    }
    return undefined;
  }
}
