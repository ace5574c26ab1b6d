import { type Filters, readFilters, valuesAt } from './filters';

export type SearchRecord = { objectID: string } & Record<string, unknown>;

/** The records of an index, in the order of the results. */
export interface SearchIndex {
  readonly records: readonly SearchRecord[];
  /** Attributes in which the user's text is searched. */
  readonly searched: readonly string[];
  /** `distinct` keeps the first few records of each value of this attribute. */
  readonly distinctBy?: string;
}

export interface SearchRequest {
  query?: string;
  facetFilters?: Filters;
  numericFilters?: Filters;
  /** Counted from 0. */
  page?: number;
  hitsPerPage?: number;
  distinct?: number | boolean;
  restrictSearchableAttributes?: readonly string[];
  attributesToRetrieve?: readonly string[];
  typoTolerance?: boolean;
}

const words = (text: string): string[] => text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? [];

type Comparison = (typed: string, word: string) => boolean;

const isBeginning: Comparison = (typed, word) => word.startsWith(typed);

/** Whether one letter or digit was mistyped. */
const isMistyped: Comparison = (typed, word) =>
  typed.length > 3 && typed.length === word.length && [...typed].filter((sign, at) => sign !== word[at]).length === 1;

/** Whether each typed word stands for a word in the record. */
function hasWords(record: SearchRecord, typed: readonly string[], attributes: readonly string[], is: Comparison) {
  const known = attributes.flatMap((path) => valuesAt(record, path)).flatMap((value) => words(String(value)));
  return typed.every((word) => known.some((other) => is(word, other)));
}

function keepFew(records: SearchRecord[], attribute: string, few: number): SearchRecord[] {
  const counts = new Map<unknown, number>();
  return records.filter((record) => {
    const [value] = valuesAt(record, attribute);
    const count = (counts.get(value) ?? 0) + 1;
    counts.set(value, count);
    return count <= few;
  });
}

function retrieved(record: SearchRecord, attributes: readonly string[] | undefined): SearchRecord {
  if (!attributes || attributes.includes('*')) return record;
  return { objectID: record.objectID, ...Object.fromEntries(attributes.map((name) => [name, record[name]])) };
}

export function search(index: SearchIndex, request: SearchRequest) {
  const { page = 0, hitsPerPage = 20, distinct } = request;
  const typed = words(request.query ?? '');
  const matches = readFilters(request.facetFilters, request.numericFilters);
  const attributes = request.restrictSearchableAttributes ?? index.searched;
  const find = (is: Comparison) =>
    index.records.filter((record) => matches(record) && hasWords(record, typed, attributes, is));
  const exact = find(isBeginning);
  // The service corrects what was mistyped, unless the request forbids it.
  const found =
    exact.length > 0 || request.typoTolerance === false
      ? exact
      : find((word, other) => isBeginning(word, other) || isMistyped(word, other));
  const kept = distinct && index.distinctBy ? keepFew(found, index.distinctBy, Number(distinct)) : found;
  const hits = kept.slice(page * hitsPerPage, (page + 1) * hitsPerPage);
  return {
    hits: hits.map((record) => retrieved(record, request.attributesToRetrieve)),
    nbHits: kept.length,
    page,
    nbPages: Math.ceil(kept.length / hitsPerPage),
    hitsPerPage,
    query: request.query ?? '',
    params: '',
    exhaustiveNbHits: true,
    processingTimeMS: 1,
  };
}
