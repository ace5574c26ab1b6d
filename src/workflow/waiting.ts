/** Lets others wait until something is true. */
export class Waiting {
  private readonly waiting = new Set<() => void>();

  /** Resolves once this is true. It is tested now, and again at each `wake`. */
  async until(isTrue: () => boolean): Promise<void> {
    while (!isTrue()) await new Promise<void>((done) => this.waiting.add(done));
  }

  wake(): void {
    const waiting = [...this.waiting];
    this.waiting.clear();
    for (const done of waiting) done();
  }
}
