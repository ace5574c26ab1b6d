import type { Domain } from '../domain';

const SIZE = { width: 480, height: 270 };

/** A player whose film is one page, read line by line. It sends the same messages as the service's player. */
const player = (
  id: string,
) => `<!doctype html><html lang="en"><title>Video ${JSON.stringify(id).replaceAll('<', '&lt;')}</title>
<style>body{margin:0;height:100vh;background:#1f2862;color:#fff;font:14px system-ui;display:flex;flex-direction:column;align-items:center;justify-content:center;gap:4px}
button{font:inherit;color:inherit;border:0;border-radius:18px;height:36px;width:36px;background:#12121599}
div{position:relative;overflow:hidden;padding:0 12px;font-size:13px;line-height:22px}
i{position:absolute;inset:0 0 auto;height:22px;border-radius:4px;background:#fff3;animation:read 12s steps(4) both paused}
@keyframes read{to{transform:translateY(400%)}}</style>
<b>Form 16</b><div><i></i>Your employer and its TAN<br>What you were paid<br>What is free of tax<br>The tax that was kept back</div>
<button id="play" aria-label="Play">▶</button><small id="state"></small>
<script>
let listener;
const [film] = document.getAnimations();
const show = (text, info) => {
  state.textContent = text;
  play.textContent = text === 'Playing' ? '❚❚' : '▶';
  listener?.source.postMessage(JSON.stringify({ event: 'onStateChange', info }), listener.origin);
};
const pause = () => {
  film.pause();
  show('Paused', 2);
};
addEventListener('message', (event) => {
  if (event.data.includes('listening')) listener = event;
  if (event.data.includes('pauseVideo') && film.playState === 'running') pause();
});
play.onclick = () => {
  if (film.playState === 'running') return pause();
  film.play();
  show('Playing', 1);
};
film.onfinish = () => show('The end', 0);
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
