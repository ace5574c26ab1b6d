import { useState } from 'react';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';

/** Writes down what a caller is told, one line for each call. */
export function useCalls() {
  const [calls, setCalls] = useState<string[]>([]);
  const told = (who: string) => (what: unknown) => setCalls((before) => [...before, `${who} ${what}`]);
  const list = (
    <TextView color={Color.Text4} testID="calls" type={TextType.Tag3}>
      {calls.join('\n')}
    </TextView>
  );
  return { told, list };
}
