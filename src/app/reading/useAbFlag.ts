import { useEffect, useState } from 'react';
import { AbFlagsEvent, AbTestingUtils } from '@/services/abTesting';

/** Whether a flag is set. False until it is loaded. */
export function useAbFlag(flag: string): boolean {
  const [isOn, setOn] = useState(() => Boolean(AbTestingUtils.knownValue(flag)));
  useEffect(() => {
    const read = () =>
      void AbTestingUtils.getAbValueForKey(flag)
        .then((value) => setOn(Boolean(value)))
        .catch(console.warn);
    read();
    // A link may open a screen before the flags are loaded.
    return AbFlagsEvent.onChanged(read);
  }, [flag]);
  return isOn;
}
