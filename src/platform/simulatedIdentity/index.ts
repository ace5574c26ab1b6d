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

const STYLE = `border:0;border-radius:16px;padding:20px 0 8px;width:min(340px,90vw);max-height:90vh;box-sizing:border-box;
font:16px/1.4 Nunito-Regular;color:light-dark(#1f1b17,#f1eee9);background:light-dark(#fff,#24211d)`;
const ROW = `display:block;width:100%;box-sizing:border-box;padding:8px 20px;border:0;border-top:1px solid #8883;
background:none;color:inherit;font:inherit;text-align:left`;
const ACTION = `${ROW};padding:12px 20px;font-family:Nunito-Bold;color:light-dark(#233faa,#96a9f7)`;

function element<K extends keyof HTMLElementTagNameMap>(tag: K, style: string, text = ''): HTMLElementTagNameMap[K] {
  const made = document.createElement(tag);
  made.style.cssText = style;
  made.textContent = text;
  return made;
}

/** "Ravi Kumar" for "ravi.kumar99@…": the app accepts only letters in a name. */
const nameOf = (email: string) =>
  (email.split('@')[0]?.match(/[a-z]+/gi) ?? []).map((word) => word.charAt(0).toUpperCase() + word.slice(1)).join(' ');

/** The chosen address and name, or null if the developer closes the dialog. */
function ask(service: string, people: Person[]): Promise<Person | null> {
  return new Promise((resolve) => {
    const dialog = element('dialog', STYLE);
    dialog.setAttribute('aria-label', `Choose an account for ${service}`);
    const close = (chosen: Person | null) => {
      dialog.remove();
      resolve(chosen);
    };
    const row = (person: Person) => {
      const made = element('button', ROW);
      made.append(element('div', 'font-family:Nunito-Bold', person.fullName), person.email);
      made.onclick = () => close(person);
      return made;
    };
    const another = element('form', 'margin:0');
    const address = element('input', `${ROW};padding:12px 20px`);
    address.type = 'email';
    address.required = true;
    address.placeholder = 'Another address';
    another.append(address, element('button', ACTION, 'Use this address'));
    another.onsubmit = (event) => {
      event.preventDefault();
      close({ email: address.value, fullName: nameOf(address.value) });
    };
    dialog.oncancel = () => close(null);
    const cancel = element('button', ACTION, 'Cancel');
    cancel.onclick = () => close(null);
    const title = element('div', 'padding:0 20px 12px;font:20px Nunito-Bold', 'Choose an account');
    dialog.append(title, ...people.map(row), another, cancel);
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
