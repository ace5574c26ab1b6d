import { useState } from 'react';
import { useReadOnFocus } from './useReadOnFocus';

/** Now, as of when the user last came to this screen: a form may lie open overnight. */
export function useToday(): Date {
  const [today, setToday] = useState(() => new Date());
  useReadOnFocus(() => setToday(new Date()));
  return today;
}
