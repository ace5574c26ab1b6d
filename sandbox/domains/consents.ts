import { ConsentType } from '@/names/enums';
import type { Domain } from '../domain';
import { signedIn } from '../domain';
import { perPerson, perWorld, type World } from '../world';

interface Consent {
  created_at: string;
  consentType: string;
  consentVersion: string;
  consentText: string;
}

const TITLES: Record<ConsentType, string> = {
  [ConsentType.TermsAndConditions]: 'Terms and Conditions for investing',
  [ConsentType.PrivacyPolicy]: 'Privacy Policy for investing',
  [ConsentType.TermsAndConditionsITR]: 'Terms and Conditions for tax filing',
  [ConsentType.PrivacyPolicyITR]: 'Privacy Policy for tax filing',
  [ConsentType.TermsAndConditionsERI]: 'Terms and Conditions of the e-return intermediary',
  [ConsentType.PrivacyPolicyERI]: 'Privacy Policy of the e-return intermediary',
};

const TERMS = [
  'You answer for the particulars that you enter, and correct them as soon as they change.',
  'Orders and returns are passed on under your name once you have confirmed them, and not before.',
  'Mutual fund investments are subject to market risks. Read all scheme related documents carefully.',
  'What you read here is information, not advice. The decision is yours.',
  'You pay only fees that you have seen before.',
  'Keep your password and your codes to yourself, and tell us at once if somebody else knows them.',
];
const PRIVACY = [
  'We use what you tell us only to carry out what you ask for.',
  'Fund houses, your bank and the tax office receive what they need for it. Nobody else receives anything.',
  'We keep your PAN, your bank accounts and your documents encrypted.',
  'We keep records for as long as the law asks for them, and no longer.',
  'You can ask for a copy of your data, and for its deletion, at any time.',
  'You can take back a permission, such as the one to read a mailbox, whenever you like.',
];
const IN_BOTH = [
  'Complaints go to <a href="mailto:care@example.in">care@example.in</a> and are answered within seven days.',
  'A change of these texts is shown to you before it counts.',
];

const areTerms = (consentType: string) => consentType.startsWith('Terms_And_Conditions');

/** Links to the related text and to the regulator's page. */
const seeAlso = (consentType: string) => {
  const [from, to] = areTerms(consentType)
    ? ['Terms_And_Conditions', 'Privacy_Policy']
    : ['Privacy_Policy', 'Terms_And_Conditions'];
  const other = consentType.replace(from, to) as ConsentType;
  const link = `<a href="https://texts.example.in/${other.toLowerCase()}">${TITLES[other]}</a>`;
  return `<p>Read this together with the ${link}, and see <a href="https://www.example.in/rules">the rules</a>.</p>`;
};

const textOf = (consentType: string, title: string) => {
  const clauses = [...(areTerms(consentType) ? TERMS : PRIVACY), ...IN_BOTH];
  return `<h3>${title}</h3>${seeAlso(consentType)}<ol>${clauses.map((clause) => `<li>${clause}</li>`).join('')}</ol>`;
};

/** The current texts. */
const consentsIn = perWorld<Consent[]>((world) =>
  Object.entries(TITLES).map(([consentType, title]) => ({
    created_at: world.clock.now().toISOString(),
    consentType,
    consentVersion: '1.0',
    consentText: textOf(consentType, title),
  })),
);

/** The version of each text that the person has accepted. The ready-made people have accepted all of them. */
const agreedBy = perPerson<Map<string, string>>(
  (person, world) =>
    new Map(
      person.key === person.email ? [] : consentsIn(world).map((text) => [text.consentType, text.consentVersion]),
    ),
);

/** People who must accept the terms again. */
const mustAgreeAgain = perWorld(() => new Set<string>());

function publishVersion(world: World, consentType: unknown, consentVersion: unknown) {
  const consent = consentsIn(world).find((text) => text.consentType === consentType);
  if (!consent || typeof consentVersion !== 'string') throw new Error('Give the "consentType" and its new "version".');
  consent.consentVersion = consentVersion;
  return consent;
}

interface Accepting {
  consentRequests?: { consentType?: string; consentVersion?: string }[] | null;
}

export const domain: Domain = {
  name: 'consents',
  resolvers: {
    Query: {
      consents: (_source, _args, { world }) => consentsIn(world),
      userConsent: (_source, _args, { person, world }) =>
        person && [...agreedBy(person, world)].map(([consentType, version]) => ({ consentType, version })),
      isOldUser: (_source, _args, { person, world }) => !!person && mustAgreeAgain(world).has(person.key),
    },
    Mutation: {
      addOrUpdateConsents(_source, { consentRequests }: Accepting, context) {
        const person = signedIn(context);
        const inForce = new Set(consentsIn(context.world).map((text) => `${text.consentType} ${text.consentVersion}`));
        const accepted = consentRequests ?? [];
        if (!consentRequests || accepted.some((one) => !inForce.has(`${one.consentType} ${one.consentVersion}`))) {
          return { success: false, message: 'Only the texts in force can be accepted.' };
        }
        for (const { consentType = '', consentVersion = '' } of accepted) {
          agreedBy(person, context.world).set(consentType, consentVersion);
        }
        mustAgreeAgain(context.world).delete(person.key);
        return { success: true, message: null };
      },
    },
  },
  controls: {
    /** Publishes a new version of a text. */
    newConsent: (world, { consentType, version }) => publishVersion(world, consentType, version),
    /** Marks a person as a user who has accepted older terms only. */
    oldUser(world, { person }) {
      mustAgreeAgain(world).add(world.person(String(person)).key);
    },
  },
};
