interface Mail {
  to: string;
  subject?: string;
  body?: string;
}

/** Every value is encoded, so that no text can cut the mail short or add fields to it. */
export function mailtoLink({ to, ...fields }: Mail): string {
  const query = Object.entries(fields)
    .filter(([, value]) => value)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');
  const address = encodeURIComponent(to).replaceAll('%40', '@');
  return `mailto:${address}${query && `?${query}`}`;
}
