/** What a sentence on the screen says about something that the user has decided. */
export type Outcome = 'done' | 'failed' | 'unknown';

/** The reason that the sandbox gives when a journey makes it refuse. */
export const REFUSAL = 'The server has its own reason to say no today.';

/** The app's own phrases. The first one that matches counts. A flow adds the message that it ends with. */
const PHRASES: [Outcome, RegExp][] = [
  [
    'unknown',
    /still (being )?check|to find out whether|nothing is lost|could ?n[o'’]t (find out|confirm)|do(es)? ?n[o'’]t know|not known yet|checking your|may (not )?(have|be) /i,
  ],
  [
    'failed',
    /could ?n[o'’]t|cannot|can ?n[o'’]t|unable|fail(ed|ure)|went wrong|wrong happened|try again|wasn['’]t|expired|wrong otp/i,
  ],
  [
    'failed',
    /unstable internet|was not|were not|not (placed|saved|sent|done|paid|verified yet)|has not been|nothing was|no account was/i,
  ],
  [
    'done',
    /success(ful(ly)?)?\b|(?<!being )\b(placed|submitted|deleted|removed|saved|updated|modified|requested|received|begun)\b/i,
  ],
];

/** Something can't be shown, which says nothing about the decision. */
const UNREADABLE =
  /could ?n[o'’]t (be )?(load|read)|could not check your account|could not be (loaded|read)|unable to connect to the server/i;

/** Says that there is nothing, which the app can't know without a connection. */
export const NOTHING_THERE = /^(no|you have no|you don['’]t have) .*(found|yet|accounts?|holdings?|sips?|orders?)\b/i;

/** A page that says this has to tell the outcome, also to a user who has left it. */
export const PROMISE = /still checking/i;

export function outcomeOf(sentence: string): Outcome | undefined {
  if (sentence.includes(REFUSAL)) return 'failed';
  // A page that could not be loaded.
  if (/^(something went wrong\.|(please )?try again\.?)$/i.test(sentence)) return undefined;
  if (UNREADABLE.test(sentence)) return undefined;
  return PHRASES.find(([, phrase]) => phrase.test(sentence))?.[0];
}
