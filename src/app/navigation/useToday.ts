import { useState } from 'react';
import { useOnReturn } from '@/api/onReturn';

/** Now, as of when the user last came to this screen: a form may lie open overnight. */
export function useToday(): Date {
  const [today, setToday] = useState(() => new Date());
  useOnReturn(() => setToday(new Date()));
  return today;
}
