export interface VideoProps {
  /** The player's page for one video. */
  address: string;
  /** What the video shows, for those who do not see it. */
  title?: string;
  width: number;
  height: number;
  /** Once it is covered, it pauses. */
  isOnView: boolean;
  /** Each time the video has played to its end. */
  onEnded?: () => void;
}

const ENDED = 0;

/** Whether a text that the player's page has posted says that the video ended. Pages post all kinds of texts. */
export function saysEnded(message: unknown): boolean {
  try {
    const { event, info } = JSON.parse(String(message));
    return event === 'onStateChange' && info === ENDED;
  } catch {
    return false;
  }
}

/** What a page has to say before the player reports to it. */
export const LISTENING = JSON.stringify({ event: 'listening' });

/** Has the player pause. */
export const PAUSE = JSON.stringify({ event: 'command', func: 'pauseVideo', args: [] });
