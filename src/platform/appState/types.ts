/** In a browser a hidden page is in the background. */
export interface AppStateMonitor {
  onChange(listener: (state: 'foreground' | 'background') => void): () => void;
}
