/** Phones send nothing after a drag. */
export function swallowClick(): void {}
