import type { Component, Key, TextComponent } from '@/workflow/types';
import { type SummaryRow, text } from './cards';

type Detail = [label: string, field: string, more?: Pick<SummaryRow, 'rupee' | 'date' | 'enumKey' | 'labels'>];

/** Fields by which the user recognises a record of a list, the clearest first. */
export interface RecordDetails {
  list: Key;
  /** Field that the question itself contains. */
  inQuestion?: string;
  details: Detail[];
}

/**
 * A question about the record that a canvas edits. If the list has other records, details that identify this one
 * follow.
 */
export function questionAboutRecord(question: TextComponent, { list, inQuestion, details }: RecordDetails): Component {
  const detailText = ([label, field, { rupee, date, enumKey, labels } = {}]: Detail): Component => {
    const node = `${list}.${field}`;
    const value = text('MACRO', 'subtitle', {
      macros: [{ name: 'MACRO', dataKey: node, ...(enumKey ? { enumKey } : null) }],
      attributes: { formatRupee: rupee ?? false, formatDate: date ?? false },
      ...(labels ? { staticValueLookUp: labels } : null),
    });
    return text('', 'subtitle', { tells: node, subTexts: [text(`${label}: `, 'subtitle'), value] });
  };
  return {
    componentType: 'View',
    style: { gap: 8 },
    components: [
      question,
      {
        componentType: 'View',
        ofRecord: { list, ...(inQuestion ? { said: `${list}.${inQuestion}` } : null) },
        style: { gap: 4 },
        components: details.map(detailText),
      },
    ],
  };
}
