import { useState } from 'react';
import { useOnReturn } from '@/api/onReturn';

/** The current date, renewed when the user comes back to this screen: a form may stay open overnight. */
export function useToday(): Date {
  const [today, setToday] = useState(() => new Date());
  useOnReturn(() => setToday(new Date()));
  return today;
}
