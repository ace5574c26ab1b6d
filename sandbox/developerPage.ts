import type { FilingStage, Person, Stage } from './people';
import { escapeHtml, htmlPage } from './site';
import type { SentMessage, World } from './world';

/** A window with room for the phone and the lists beside it, unlike a phone in landscape. */
const WIDE = '(min-width:700px) and (min-height:500px)';

const HEAD = `<style>
h1,h2{margin:0;font-size:1.3rem}h2{margin:1rem 0 .3rem;font-size:1.05rem}p{margin:.3rem 0}small{color:#56504a}
ul{list-style:none;margin:0;padding:0}li{display:flex;flex-wrap:wrap;align-items:center;gap:.2rem .8rem;padding:.3rem 0;border-top:1px solid #e3dfd5;line-height:1.3}
li>div{flex:1 1 11rem;overflow-wrap:anywhere}li>button{flex:0 0 10rem}#sent{height:6.5rem;overflow:auto}
button{color:#233faa;background:#fff;border:1px solid #cdd6f9;border-radius:.6rem;cursor:pointer}
aside{display:none;overflow:hidden;color:#1f1b17;background:currentcolor;border:.6rem solid;border-radius:2.4rem}iframe{width:100%;height:100%;border:0}
@media ${WIDE}{body{max-width:42rem;padding-left:calc(390px + 5rem)}
aside{display:block;position:fixed;inset:0 auto;margin:auto 0 auto calc(-390px - 3.5rem);width:390px;height:min(844px,100vh - 4rem)}}
@media(prefers-color-scheme:dark){small{color:#c1bdb6}li{border-color:#393632}button{color:#96a9f7;background:#1e1b18;border-color:#3d4a85}
aside{color:#0b0a09;box-shadow:0 0 0 1px #57534e}}</style>`;

const SCRIPT = `<script>
const phone = document.querySelector('aside');
const app = phone.firstChild;
document.addEventListener('click', async ({ target }) => {
  const { command, input, then } = target.dataset;
  if (!command || !app.isConnected) return;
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
  return `<button data-command="${command}" data-input="${escapeHtml(JSON.stringify(input))}" data-then="${then}">${escapeHtml(label)}</button>`;
}

function personItem({ key, fullName, email, phone, stage, filing }: Person): string {
  return `<li>${button(fullName || key, 'be', { person: key }, '/')}
<div>${STAGES[stage]}, ${RETURNS[filing]}<br><small>${escapeHtml(email)} ${phone ?? ''}</small></div></li>`;
}

function messageItem({ at, by, to, text, link }: SentMessage): string {
  const open = link ? button('Open in the app', 'link', { url: link }, '/') : '';
  const time = new Date(at).toLocaleTimeString('en-IN', { timeStyle: 'short' });
  return `<li><div>${escapeHtml(text)}<br><small>${time}, ${by} to ${escapeHtml(to)}</small></div>${open}</li>`;
}

/** The page at `/__control/`: mails and codes, people to sign in as and, in a wide window, the app on a phone. */
export function developerPage(world: World): Response {
  const messages = [...world.sent].reverse().map(messageItem);
  const now = world.clock.now().toLocaleString('en-IN', { dateStyle: 'medium', timeStyle: 'short' });
  return htmlPage(
    'Vontra on a sandbox',
    `<aside><iframe src="/" title="The app" loading="lazy"></iframe></aside>
<p>It is <span id="now">${now}</span> here. ${button('One day later', 'advance', { days: 1 })} ${button('Start over', 'reset', {})}<br>
<small>The app keeps to the clock of this device: what it says of days, such as “a month ago”, falls behind.</small></p>
<h2>Mails and codes</h2><ul id="sent">${messages.join('') || '<li>Nothing was sent yet.</li>'}</ul>
<h2>People</h2><p>Press a name to be that person. All sign in with the password <code>sandbox-pass</code>.</p>
<ul id="people">${world.people.map(personItem).join('')}</ul>${SCRIPT}`,
    HEAD,
  );
}

/** The app's page. Wide windows are redirected to the page with the phone, as the app looks broken when stretched. */
export async function redirectingToPhone(appPage: Response): Promise<Response> {
  const script = `<script>if(self===top&&matchMedia('${WIDE}').matches){stop();location.replace('/__control/')}</script>`;
  return new Response((await appPage.text()).replace('</head>', `${script}$&`), appPage);
}
