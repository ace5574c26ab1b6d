import { useState } from 'react';

/** Whether newer data are on their way because the user asked for them. */
export function useRefreshing(read: () => Promise<unknown>) {
  const [isRefreshing, setRefreshing] = useState(false);
  return {
    isRefreshing,
    refresh() {
      if (isRefreshing) return;
      setRefreshing(true);
      read()
        .catch(console.debug)
        .finally(() => setRefreshing(false));
    },
  };
}
