let moves = 0;

/** The user has gone elsewhere: to another screen, or to another tab of the main one. */
export function noteNavigation(): void {
  moves += 1;
}

/**
 * `useStayCheck` for a step that belongs to no screen, such as what a link opens: call it when the user asks, and what it
 * gives when the answer is there.
 */
export function stayCheck(): () => boolean {
  const own = moves;
  return () => own === moves;
}
