/** The extension of a path or address, in lower case and without a query behind it. */
export function getFileExtension(address: string): string {
  const afterLastDot = address.slice(address.lastIndexOf('.') + 1);
  return afterLastDot.replace(/[#?].*$/s, '').toLowerCase();
}

export function isSvg(address: string): boolean {
  return getFileExtension(address) === 'svg';
}
