import type { Person } from './people';
import { escapeHtml, htmlPage } from './site';
import type { SentMessage, World } from './world';

const SCRIPT = `<script>
document.addEventListener('click', async ({ target }) => {
  const { command, input, then } = target.dataset;
  if (!command) return;
  const answer = await fetch('/__control/' + command, { method: 'POST', body: input });
  if (!answer.ok) alert((await answer.json()).error);
  else if (then) location.href = then;
  else location.reload();
});
</script>`;

function button(label: string, command: string, input: object, then = ''): string {
  return `<button data-command="${command}" data-input="${escapeHtml(JSON.stringify(input))}" data-then="${then}">${label}</button>`;
}

function table(heads: string[], rows: string[][]): string {
  const line = (cells: string[], tag: string) => `<tr>${cells.map((cell) => `<${tag}>${cell}</${tag}>`).join('')}</tr>`;
  const body = `${line(heads, 'th')}${rows.map((row) => line(row, 'td')).join('')}`;
  return `<div style="overflow-x:auto"><table style="white-space:nowrap">${body}</table></div>`;
}

function personRow({ key, fullName, email, phone, stage, filing }: Person): string[] {
  return [
    escapeHtml(fullName || key),
    escapeHtml(email),
    phone ?? '',
    stage,
    filing,
    button('Open the app', 'be', { person: key }, '/'),
  ];
}

function messageRow({ at, by, to, text, link }: SentMessage): string[] {
  const open = link ? ` ${button('Open in the app', 'link', { url: link }, '/')}` : '';
  return [at.slice(11, 19), by, escapeHtml(to), escapeHtml(text) + open];
}

/** For whoever develops: the mails and codes that were sent, and the people to be. */
export function developerPage(world: World): Response {
  const messages = [...world.sent].reverse().map(messageRow);
  return htmlPage(
    'Sandbox',
    `<p>It is ${world.clock.now().toISOString().slice(0, 16).replace('T', ' ')} here.
${button('One day later', 'advance', { days: 1 })} ${button('Start over', 'reset', {})}<br>
<small>Only the sandbox moves on. The app keeps to the clock of this device: what it says of days, such as “a month ago”, falls behind.</small></p>
<h2>Mails and codes</h2>${messages.length ? table(['At', 'By', 'To', 'Text'], messages) : '<p>Nothing was sent yet.</p>'}
<h2>People</h2><p>All sign in with the password <code>sandbox-pass</code>.</p>
${table(['Name', 'E-mail', 'Phone', 'Stage', 'Tax return', ''], world.people.map(personRow))}${SCRIPT}`,
  );
}
