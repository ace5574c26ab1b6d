import { httpFetch } from '@/platform/http';
import { settings } from '../../services/settings';

/** Options of the player: with controls, but without suggestions, annotations and full screen. */
const PLAYER = new URLSearchParams({
  enablejsapi: '1',
  playsinline: '1',
  controls: '1',
  loop: '0',
  fs: '0',
  rel: '0',
  modestbranding: '0',
  color: 'red',
  iv_load_policy: '3',
  cc_load_policy: '0',
});

/** The URL of the player for a video. */
export const playerAddress = (videoId: string): string =>
  `${settings.VIDEO_HOST}/embed/${encodeURIComponent(videoId)}?${PLAYER}`;

/** The original width and height of a video; undefined if the video service does not name them. */
export async function videoSize(videoId: string): Promise<{ width: number; height: number } | undefined> {
  const watched = `${settings.VIDEO_HOST}/watch?v=${encodeURIComponent(videoId)}`;
  const answer = await httpFetch(
    `${settings.VIDEO_HOST}/oembed?${new URLSearchParams({ format: 'json', url: watched })}`,
  );
  if (!answer.ok) return undefined;
  const { width, height } = (await answer.json()) as { width?: unknown; height?: unknown };
  return Number(width) > 0 && Number(height) > 0 ? { width: Number(width), height: Number(height) } : undefined;
}
