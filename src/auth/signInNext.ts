let isWanted = false;

/** The next start for a visitor goes on to signing in, as after a password was reset. */
export function openSignInNext(): void {
  isWanted = true;
}

export function takeSignInNext(): boolean {
  const was = isWanted;
  isWanted = false;
  return was;
}
