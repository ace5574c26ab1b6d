/** The answer, or a failure once it has taken too long. What was asked goes on; only nobody waits for it any more. */
export function withTimeout<T>(answer: Promise<T>, milliseconds: number): Promise<T> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new Error('No answer in time')), milliseconds);
  });
  return Promise.race([answer, limit]).finally(() => clearTimeout(timer));
}
