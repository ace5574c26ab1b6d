let navigations = 0;

/** Called whenever the user opens another screen or another tab. */
export function noteNavigation(): void {
  navigations += 1;
}

/** `useStayCheck` for code outside of screens, such as links. */
export function stayCheck(): () => boolean {
  const before = navigations;
  return () => before === navigations;
}
