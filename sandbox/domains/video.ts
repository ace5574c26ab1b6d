import type { Domain } from '../domain';

const SIZE = { width: 480, height: 270 };

/** A player without a video. It can be started and ended, and sends the same messages as the service's player. */
const player = (
  id: string,
) => `<!doctype html><html lang="en"><title>Video ${JSON.stringify(id).replaceAll('<', '&lt;')}</title>
<style>body{margin:0;height:100vh;background:#1f2862;color:#fff;font:14px system-ui;display:flex;flex-direction:column;align-items:center;justify-content:center;gap:14px}
button{font:inherit;color:inherit;border:0;border-radius:32px;height:56px;min-width:56px;background:#12121599}</style>
<button id="play" aria-label="Play">▶</button><span id="state"></span>
<script>
let listener;
const say = (info) => listener?.source.postMessage(JSON.stringify({ event: 'onStateChange', info }), listener.origin);
addEventListener('message', (event) => {
  if (event.data.includes('listening')) listener = event;
  if (event.data.includes('pauseVideo') && state.textContent === 'Playing') [state.textContent, play.textContent] = ['Paused', '▶'];
});
play.onclick = () => {
  const isPlaying = state.textContent === 'Playing';
  play.textContent = isPlaying ? '▶' : 'Skip to the end';
  state.textContent = isPlaying ? 'The end' : 'Playing';
  say(isPlaying ? 0 : 1);
};
</script></html>`;

/** Simulates the video service, whose player the feeds show. */
export const domain: Domain = {
  name: 'video',
  routes: {
    'GET /video/embed/:id': (_request, _context, { id = '' }) =>
      new Response(player(id), { headers: { 'content-type': 'text/html; charset=utf-8' } }),
    'GET /video/oembed': () => ({ type: 'video', ...SIZE }),
  },
};
