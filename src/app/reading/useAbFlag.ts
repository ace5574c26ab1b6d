import { useEffect, useState } from 'react';
import { AbFlagsEvent, AbTestingUtils } from '@/services/abTesting';

/** Whether a flag is set; false until it has been read. */
export function useAbFlag(flag: string): boolean {
  const [isOn, setOn] = useState(() => Boolean(AbTestingUtils.knownValue(flag)));
  useEffect(() => {
    const read = () =>
      void AbTestingUtils.getAbValueForKey(flag)
        .then((value) => setOn(Boolean(value)))
        .catch(console.warn);
    read();
    // A link may lead to a screen before the first flags have come.
    return AbFlagsEvent.onChanged(read);
  }, [flag]);
  return isOn;
}
