let moves = 0;

/** The user has gone elsewhere: to another screen, or to another tab of the main one. */
export function noteMove(): void {
  moves += 1;
}

/**
 * `useStay` for a step that belongs to no screen, such as what a link opens: call it when the user asks, and what it
 * gives when the answer is there.
 */
export function stay(): () => boolean {
  const own = moves;
  return () => own === moves;
}
