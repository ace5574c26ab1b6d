const warned = new Set<string>();

/** Calls the package of a service. If its native part is not set up, this warns once and returns undefined. */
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
