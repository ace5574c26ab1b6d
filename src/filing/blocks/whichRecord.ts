import type { Component, Key, TextComponent } from '@/workflow/types';
import { type SummaryRow, text } from './cards';

type Mark = [label: string, field: string, more?: Pick<SummaryRow, 'rupee' | 'date' | 'enumKey' | 'labels'>];

/** How people know a record of a list, the surest way first. */
export interface Marks {
  list: Key;
  /** What the question itself says of it. */
  said?: string;
  marks: Mark[];
}

/** A question about the record that a canvas edits. Where there are others in its list, it says which one is meant. */
export function aboutRecord(question: TextComponent, { list, said, marks }: Marks): Component {
  const mark = ([label, field, { rupee, date, enumKey, labels } = {}]: Mark): Component => {
    const tells = `${list}.${field}`;
    const value = text('MACRO', 'subtitle', {
      macros: [{ name: 'MACRO', dataKey: tells, ...(enumKey ? { enumKey } : null) }],
      attributes: { formatRupee: rupee ?? false, formatDate: date ?? false },
      ...(labels ? { staticValueLookUp: labels } : null),
    });
    return text('', 'subtitle', { tells, subTexts: [text(`${label}: `, 'subtitle'), value] });
  };
  return {
    componentType: 'View',
    style: { gap: 8 },
    components: [
      question,
      {
        componentType: 'View',
        ofRecord: { list, ...(said ? { said: `${list}.${said}` } : null) },
        style: { gap: 4 },
        components: marks.map(mark),
      },
    ],
  };
}
