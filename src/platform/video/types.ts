export interface VideoProps {
  /** The player's page for one video. */
  address: string;
  /** Screen-reader label: what the video shows. */
  title?: string;
  width: number;
  height: number;
  /** When it becomes false, the video pauses. */
  isOnView: boolean;
  /** Called each time the video has played to its end. */
  onEnded?: () => void;
}

const ENDED = 0;

/** Whether a message from the player's page says that the video has ended. Pages send all kinds of messages. */
export function saysEnded(message: unknown): boolean {
  try {
    const { event, info } = JSON.parse(String(message));
    return event === 'onStateChange' && info === ENDED;
  } catch {
    return false;
  }
}

/** The player only reports to a page that has sent this message. */
export const LISTENING = JSON.stringify({ event: 'listening' });

/** The message that pauses the player. */
export const PAUSE = JSON.stringify({ event: 'command', func: 'pauseVideo', args: [] });
