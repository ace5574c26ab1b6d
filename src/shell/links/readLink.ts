/** The parts of a link that the rules look at: the last segments of its path and its query, never its host. */
export interface Link {
  path: string;
  query: string;
  segments: readonly string[];
  last: string;
  secondLast: string | undefined;
  /** Number of "&"-separated pieces of the query. */
  pieces: number;
  value(key: string): string | undefined;
}

export function getQueryVariable(query: string, key: string): string | undefined {
  for (const piece of query ? query.split('&') : []) {
    const [name = '', value] = piece.split('=');
    if (decodeURIComponent(name) === key) return value === undefined ? undefined : decodeURIComponent(value);
  }
  return undefined;
}

export function readLink(text: string): Link {
  const hasQuery = text.indexOf('?') > 0;
  const [path = '', query = ''] = hasQuery ? text.split('?') : [text];
  const segments = path.split('/');
  return {
    path,
    query,
    segments,
    last: segments.at(-1) ?? '',
    secondLast: segments.at(-2),
    pieces: query ? query.split('&').length : 0,
    value: (key) => getQueryVariable(query, key),
  };
}
