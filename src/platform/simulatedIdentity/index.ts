/**
 * An account that the developer has chosen. It replaces the account choosers of Google and Apple, which the browser
 * build does not have.
 */
export interface SimulatedIdentity {
  email: string;
  name: string;
  /** The sandbox's server knows to whom it belongs. */
  token: string;
  /** The account has never been used to sign in to the app with this service. */
  isFirstTime: boolean;
}

interface Person {
  email: string;
  fullName: string;
}

const STYLE = `border:0;border-radius:16px;padding:20px;width:min(320px,85vw);max-height:80vh;box-sizing:border-box;
font:15px/1.5 system-ui,sans-serif;color:#1f1b17;background:#fff`;
const ROW = `display:block;width:100%;box-sizing:border-box;margin:4px 0;padding:10px 12px;border:1px solid #e3dfd5;
border-radius:8px;background:#fff;color:inherit;font:inherit;text-align:left`;

function element<K extends keyof HTMLElementTagNameMap>(tag: K, style: string, text = ''): HTMLElementTagNameMap[K] {
  const made = document.createElement(tag);
  made.style.cssText = style;
  made.textContent = text;
  return made;
}

/** The chosen address and name, or null if the developer closes the dialog. */
function ask(service: string, people: Person[]): Promise<Person | null> {
  return new Promise((resolve) => {
    const dialog = element('dialog', STYLE);
    dialog.setAttribute('aria-label', `Choose an account for ${service}`);
    const close = (chosen: Person | null) => {
      dialog.remove();
      resolve(chosen);
    };
    const button = (text: string, onPress: () => void) => {
      const made = element('button', ROW, text);
      made.type = 'button';
      made.onclick = onPress;
      return made;
    };
    const another = element('form', 'margin:12px 0 0');
    const address = element('input', ROW);
    address.type = 'email';
    address.required = true;
    address.placeholder = 'Another address';
    another.append(address, element('button', ROW, 'Use this address'));
    another.onsubmit = (event) => {
      event.preventDefault();
      const [name = ''] = address.value.split('@');
      close({ email: address.value, fullName: name.charAt(0).toUpperCase() + name.slice(1) });
    };
    dialog.oncancel = () => close(null);
    dialog.append(
      element('strong', 'display:block;margin-bottom:8px', `Sandbox: who signs in by ${service}?`),
      ...people.map((person) => button(person.email, () => close(person))),
      another,
      button('Cancel', () => close(null)),
    );
    document.body.append(dialog);
    dialog.showModal();
  });
}

async function control<T>(name: string, input?: object): Promise<T> {
  const answer = await fetch(`/__control/${name}`, input && { method: 'POST', body: JSON.stringify(input) });
  if (!answer.ok) throw new Error(`The sandbox gave no ${name}.`);
  return answer.json() as Promise<T>;
}

export async function chooseIdentity(service: 'Google' | 'Apple'): Promise<SimulatedIdentity | null> {
  const chosen = await ask(service, await control<Person[]>('people'));
  return chosen && control<SimulatedIdentity>('identity', { service, email: chosen.email, name: chosen.fullName });
}
