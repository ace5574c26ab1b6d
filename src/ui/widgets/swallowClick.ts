/** Phones send no click after a drag. */
export function swallowClick(): void {}
