import { useState } from 'react';

/** Starts a refresh that the user asked for, and tells whether it is running. */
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
