/** In a browser a hidden page is in the background. */
export interface AppStateMonitor {
  isInFront(): boolean;
  onChange(listener: (state: 'foreground' | 'background') => void): () => void;
}
