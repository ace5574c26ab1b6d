const longestWait = 15_000;
const underWay = new Set<Promise<unknown>>();

/** Waits for the answers to all saves sent so far, but never for ever. */
export async function savesAnswered(): Promise<void> {
  if (underWay.size === 0) return;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise((done) => {
    timer = setTimeout(done, longestWait);
  });
  await Promise.race([Promise.allSettled([...underWay]), limit]);
  clearTimeout(timer);
}

/** Saves travel one after the other, so that an older one never overwrites a newer one. */
export function inTurn<T>(save: () => Promise<T>): Promise<T> {
  const own = savesAnswered().then(save);
  underWay.add(own);
  const end = () => underWay.delete(own);
  own.then(end, end);
  return own;
}
