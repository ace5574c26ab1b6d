/** A browser always runs the scripts it was served. */
export async function installedUpdateLabel(): Promise<string | null> {
  return null;
}
