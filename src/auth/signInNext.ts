let isWanted = false;

/** Makes the next start without a session open the sign-in screen, as after a password was reset. */
export function openSignInNext(): void {
  isWanted = true;
}

export function takeSignInNext(): boolean {
  const was = isWanted;
  isWanted = false;
  return was;
}
