import { moveDate } from './clock';
import { taxpayerOf } from './filing/taxpayer';
import type { FilingStage, Person, Stage } from './people';
import { escapeHtml, htmlPage } from './site';
import type { SentMessage, World } from './world';

/** A window with room for the phone and the lists beside it, unlike a phone in landscape. */
const WIDE = '(min-width:700px) and (min-height:500px)';

const HEAD = `<style>
h1,h2{margin:0}h2{margin:1rem 0 .3rem;font-size:1.05rem}p{margin:.3rem 0}
ul{list-style:none;margin:0;padding:0}li{display:flex;flex-wrap:wrap;align-items:center;gap:.2rem .8rem;padding:.3rem 0;border-top:1px solid var(--line);line-height:1.3;overflow-wrap:anywhere}
li>div{flex:1 1 11rem}li>button{flex:0 0 10rem}#sent{height:6.5rem;overflow:auto}#sent li{align-items:start}
button{min-height:0;padding:.3rem .7rem;border-radius:.6rem;font-weight:400}
aside{display:none;overflow:hidden;color:#1f1b17;background:currentcolor;border:.6rem solid;border-radius:2.4rem}iframe{width:100%;height:100%;border:0}
@media ${WIDE}{body{max-width:42rem;padding-left:calc(390px + 5rem)}
aside{display:block;position:fixed;inset:0 auto;margin:auto 0 auto calc(-390px - 3.5rem);width:390px;height:min(844px,100vh - 4rem)}}
@media(prefers-color-scheme:dark){aside{color:#0b0a09;box-shadow:0 0 0 1px #57534e}}</style>`;

const SCRIPT = `<script>
const phone = document.querySelector('aside');
const app = phone.firstChild;
document.addEventListener('click', async ({ target }) => {
  const { command, input, then } = target.dataset;
  if (!command || !app.isConnected) return;
  // Sent as a command, the link would open in another tab that shows the app.
  if (command === 'link' && !phone.clientWidth) return location.assign(then);
  // The running app must not receive the session that is meant for its next start.
  if (command === 'be' || command === 'reset') app.remove();
  try {
    const answer = await fetch('/__control/' + command, { method: 'POST', body: input });
    if (!answer.ok) alert((await answer.json()).error);
    else if (then && !phone.clientWidth) location.href = then;
    else if (command === 'advance') layAside(app.contentDocument);
  } finally {
    if (!app.isConnected) phone.append(app);
  }
});
// Hides the app and shows it again, so that it refetches its data.
function layAside(page) {
  for (const value of ['hidden', 'visible']) {
    Object.defineProperty(page, 'visibilityState', { value, configurable: true });
    page.dispatchEvent(new Event('visibilitychange'));
  }
  delete page.visibilityState;
}
// The app gets the keyboard focus, which may scroll this page, so scroll back up to the codes.
app.onload = () => {
  app.contentWindow.focus();
  scrollTo(0, 0);
};
// Replaces only what has changed, so that selected text stays selected.
async function follow() {
  const latest = new DOMParser().parseFromString(await (await fetch(location)).text(), 'text/html');
  for (const part of document.querySelectorAll('[id]')) {
    const { innerHTML } = latest.getElementById(part.id);
    if (part.innerHTML !== innerHTML) part.innerHTML = innerHTML;
  }
}
setInterval(() => follow().catch(console.debug), 1000);
</script>`;

const STAGES: Record<Stage, string> = {
  signedUp: 'Has just signed up',
  phoneVerified: 'Has proved the phone number',
  detailsGiven: 'Can place a first order',
  firstOrder: 'Has paid a first order',
  kycUnderReview: 'Waits for the identity check',
  investor: 'Holds funds',
  sipInvestor: 'Invests every month',
  veteran: 'Has invested and sold for years',
};

const RETURNS: Record<FilingStage, string> = {
  none: 'no tax return',
  begun: 'tax return begun',
  taxDue: 'tax return complete, tax to pay',
  refund: 'tax return ready to file, with a refund',
  paywall: 'tax return ready to file, once a plan is paid',
  failed: 'tax return refused by the tax office',
  filed: 'tax return filed, not yet verified',
  revised: 'tax return filed twice, not yet verified',
  verified: 'tax return filed and verified',
};

/** `then`: the address to open if the window does not show the app beside the page. */
function button(label: string, command: string, input: object, then = ''): string {
  return `<button data-command="${command}" data-input="${escapeHtml(JSON.stringify(input))}" data-then="${escapeHtml(then)}">${escapeHtml(label)}</button>`;
}

function personItem({ key, fullName, email, phone, pan, dateOfBirth, stage, filing }: Person): string {
  const born = dateOfBirth?.split('-').reverse().join('-');
  const details = [email, phone ?? 'no phone', pan && `PAN ${pan}`, born && `born ${born}`].filter(Boolean).join(', ');
  return `<li>${button(fullName || key, 'be', { person: key }, '/')}
<div>${STAGES[stage]}, ${RETURNS[filing]}<br><small>${escapeHtml(details)}</small></div></li>`;
}

function messageItem({ at, by, to, text, link }: SentMessage): string {
  const open = link ? button('Open in the app', 'link', { url: link }, link) : '';
  const time = new Date(at).toLocaleString('en-IN', { dateStyle: 'medium', timeStyle: 'short' });
  return `<li><div>${escapeHtml(text)}<br><small>${time}, ${by} to ${escapeHtml(to)}</small></div>${open}</li>`;
}

/** The page at `/__control/`: mails and codes, people to sign in as and, in a wide window, the app on a phone. */
export function developerPage(world: World): Response {
  const messages = [...world.sent].reverse().map(messageItem);
  const now = world.clock.now().toLocaleString('en-IN', { dateStyle: 'medium', timeStyle: 'short' });
  return htmlPage(
    'Vontra on a sandbox',
    `<aside><iframe src="/" title="The app" loading="lazy"></iframe></aside>
<p>It is <span id="now">${now}</span> here. ${button('One day later', 'advance', { days: 1 })} ${button('Start over', 'reset', {})}</p>
<h2>Mails and codes</h2><ul id="sent">${messages.join('') || '<li>Nothing was sent yet.</li>'}</ul>
<h2>People</h2><p>Press a name to be that person. All began as described, with the password <code>sandbox-pass</code>.</p>
<ul id="people">${world.people.map((person) => personItem(taxpayerOf(person, world))).join('')}</ul>
<p>Any picture or PDF will do where the app asks for a document.</p>${SCRIPT}`,
    HEAD,
  );
}

/** Wide windows are redirected to the page with the phone, as the app looks broken when stretched. */
const REDIRECT = `if(self===top&&matchMedia('${WIDE}').matches){stop();location.replace('/__control/')}`;

/**
 * The app takes the day from the sandbox when it starts and when the user comes back to it, as after "One day later". It
 * waits for the response, since it reads the clock right after. tsx adds calls of `__name` to the text of functions.
 */
const FOLLOW_CLOCK = `const __name = (made) => made;
${moveDate}
function followClock() {
  if (document.visibilityState === 'hidden') return;
  const request = new XMLHttpRequest();
  request.open('GET', '/__control/now', false);
  request.send();
  const ahead = new Date(JSON.parse(request.response).now) - Date.now();
  if (Math.abs(ahead) > 60_000) moveDate(ahead);
}
followClock();
document.addEventListener('visibilitychange', followClock);`;

/** The app's page. `npm run dev` shows it without the frame of a phone. */
export async function appPage(page: Response, isFramed: boolean): Promise<Response> {
  const script = `<script>${isFramed ? REDIRECT : ''}\n${FOLLOW_CLOCK}</script>`;
  return new Response((await page.text()).replace('</head>', `${script}$&`), page);
}
