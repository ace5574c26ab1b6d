/** What a sentence on the screen says about something that the user has decided. */
export type Outcome = 'done' | 'failed' | 'unknown';

/** What the server says when it refuses by request of the driver. */
export const REFUSAL = 'The server has its own reason to say no today.';

/** The app's own phrases, in the order in which they are tried. A flow adds the word that it ends with. */
const PHRASES: [Outcome, RegExp][] = [
  [
    'unknown',
    /still (being )?check|could ?n[o'’]t (find out|confirm)|do(es)? ?n[o'’]t know|not known yet|checking your|may (not )?(have|be) /i,
  ],
  [
    'failed',
    /could ?n[o'’]t|cannot|can ?n[o'’]t|unable|fail(ed|ure)|went wrong|wrong happened|try again|wasn['’]t|expired|wrong otp/i,
  ],
  ['failed', /unstable internet|was not|were not|not (placed|saved|sent|done|paid)|has not been|nothing was/i],
  [
    'done',
    /success(ful(ly)?)?\b|(?<!being )\b(placed|submitted|deleted|removed|saved|updated|modified|requested|received)\b/i,
  ],
];

/** Something can't be shown, which says nothing of what was decided. */
const UNREADABLE = /could ?n[o'’]t (be )?(load|read)|could not be (loaded|read)|unable to connect to the server/i;

/** Says that there is nothing, which nobody can know without a connection. */
export const NOTHING_THERE = /^(no|you have no|you don['’]t have) .*(found|yet|accounts?|holdings?|sips?|orders?)\b/i;

export function outcomeOf(sentence: string): Outcome | undefined {
  if (sentence.includes(REFUSAL)) return 'failed';
  if (UNREADABLE.test(sentence)) return undefined;
  return PHRASES.find(([, phrase]) => phrase.test(sentence))?.[0];
}
