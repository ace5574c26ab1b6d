import { useState } from 'react';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';

/** Lists calls of callbacks on the page, a line for each, so that journeys can read them. */
export function useCalls() {
  const [calls, setCalls] = useState<string[]>([]);
  const logCall = (callback: string) => (value: unknown) => setCalls((before) => [...before, `${callback} ${value}`]);
  const list = (
    <TextView color={Color.Text4} testID="calls" type={TextType.Tag3}>
      {calls.join('\n')}
    </TextView>
  );
  return { logCall, list };
}
